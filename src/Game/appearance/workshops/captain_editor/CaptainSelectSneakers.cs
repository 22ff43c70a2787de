namespace Sevens.Appearance;

/// <summary>The captain editor's tab for sneakers.</summary>
public sealed class CaptainSelectSneakers : CaptainCustomizeSection
{
    protected override void Choose(int item) => SetSneaker(item);

    public void SetSneaker(int item) => Dress().AssignItem(0, "snicker", item, -1, "", save: -1);
}
