namespace Sevens.Economy;

/// <summary>Gives the captain the skin tone or hair colour under the marker.</summary>
public sealed class GetTargetUIIconTone : MarkerReader
{
    /// <summary>"colorSkin" or "colorHair"; cells of the other kind are ignored.</summary>
    public string type = "";

    protected override bool Reads(SceneObject cell) => cell.Get<IconToneItemHandler>() is { } tone && ItemId.Kind(tone.itemID) == type;

    protected override void Mark(SceneObject cell, bool isChosen) => cell.Get<IconToneItemHandler>()!.SetBackground(isChosen ? 1 : -1);

    protected override void Choose(SceneObject cell) => cell.Get<IconToneItemHandler>()!.OnSelect();
}
