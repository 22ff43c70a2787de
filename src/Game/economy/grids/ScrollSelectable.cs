namespace Sevens.Economy;

/// <summary>
/// A list that has a button of its own around its grid. While it is closed the focus stops on that button; a press opens it on the entry in use.
/// "Back", up and down close it again.
/// </summary>
public sealed class ScrollSelectable : Component
{
    /// <summary>It is open: its entries may have the focus.</summary>
    public bool selected;

    public Button Own => Object.Get<Button>()!;

    protected override void OnDisabled() => selected = false;

    public void Select()
    {
        if (EntryInUse()?.button is not { } entry)
            return;
        selected = true;
        NavigableButttonManager.Instance.FindAndSelect(entry, "child", 0);
    }

    /// <summary>The answer to "Back": closes the first open list and gives its button the focus.</summary>
    /// <returns>False if no list is open.</returns>
    public static bool CloseFirstOpen()
    {
        if (Scenes.FindAll<ScrollSelectable>().Find(static list => list.selected) is not { } open)
            return false;
        NavigableButttonManager.Instance.FindAndSelect(open.Own, "back", 0);
        open.selected = false;
        return true;
    }

    private StoreCard? EntryInUse()
    {
        var settings = matchData.Instance;
        if (Object.GetBelow<ManagItemCreator>() is not { } grid)
            return Object.GetBelow<FormationsItemCreator>()?.items.Find(card => ItemId.Number(card.itemID) == OwnTeam.Formation);
        int number = grid.type switch
        {
            ManagItemCreator.Country => OwnTeam.Country.ID,
            ManagItemCreator.Stadium => settings.items[0].stadium,
            _ => settings.items[0].Ball,
        };
        return grid.items.Find(card => ItemId.Number(card.itemID) == number);
    }
}
