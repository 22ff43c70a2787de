namespace Sevens.Appearance;

/// <summary>The captain editor's tab for hats and other things worn on the head.</summary>
public sealed class CaptainSelectAccessories : CaptainCustomizeSection
{
    protected override void Choose(int item) => SetAccessory(item);

    public void SetAccessory(int item) => Dress().AssignItem(0, "head", item, -1, "", save: -1);
}
