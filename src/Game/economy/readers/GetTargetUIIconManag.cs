namespace Sevens.Economy;

/// <summary>Makes the country under the marker the player's own.</summary>
public sealed class GetTargetUIIconManag : MarkerReader
{
    /// <summary>Without it the reader does nothing.</summary>
    public bool selectItemsWhenScroll;

    protected override bool Reads(SceneObject cell) => selectItemsWhenScroll && cell.Get<IconManagementHandler>() != null;

    protected override void Mark(SceneObject cell, bool isChosen) =>
        cell.Get<IconManagementHandler>()!.SetBackground(isChosen ? IconManagementHandler.ChosenBackground : -1);

    protected override void Choose(SceneObject cell) => cell.Get<IconManagementHandler>()!.Equip();
}
