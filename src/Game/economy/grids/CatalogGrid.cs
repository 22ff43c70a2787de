namespace Sevens.Economy;

/// <summary>A grid with one card for each record of a list in "content/IconsData".</summary>
public abstract partial class CatalogGrid<TRecord, TCard> : ToolHandler where TRecord : class where TCard : Component
{
    /// <summary>Template of a card.</summary>
    public RectTransform instantiateObject = null!;

    /// <summary>Such as "IconsData/hair".</summary>
    public string resourcesJsonURL = "";

    /// <summary>One entry for each position; null is an empty slot.</summary>
    public List<TRecord?> icons = [];

    public List<TCard> items = [];

    /// <summary>The list is padded with empty slots to so many positions.</summary>
    public int emptySlots;

    /// <summary>Template of an empty slot.</summary>
    public RectTransform emptyObject = null!;

    // Subclasses build when they have loaded their records.
    protected override void OnFirstFrame() { }

    public override int GetButtonsLength() => icons.Count;

    public override RectTransform HandleInstantiate(int i)
    {
        if (icons[i] is not { } record)
            return Copy(emptyObject);
        var copy = Copy(instantiateObject);
        var card = copy.Object.Get<TCard>()!;
        Fill(card, record, i);
        if (card is StoreCard { itemID: not "" } named)
            copy.Object.Name = named.itemID;
        items.Add(card);
        return copy;
    }

    public override void SetScale(RectTransform rec, int i) => rec.LocalScale = new Vector3(icons[i] == null ? 1 : itemScale);

    /// <summary>Shows a record on its new card.</summary>
    protected abstract void Fill(TCard card, TRecord record, int i);

    /// <summary>Removes the cards and reads the list again. <see cref="ToolHandler.Start"/> then builds the new cards.</summary>
    /// <param name="filter">Keeps only some records. Those it drops do not become empty slots.</param>
    protected void Load(Func<TRecord, bool>? filter = null)
    {
        Clear();
        var records = UtilsTools.ReadItems<TRecord>(resourcesJsonURL);
        icons.AddRange(records.Where(record => filter?.Invoke(record) ?? true));
        icons.AddRange(new TRecord?[Math.Max(0, emptySlots - records.Count)]);
    }

    protected void Clear()
    {
        ClearAll();
        items.Clear();
        buttons.Clear();
        icons.Clear();
    }

    /// <summary>Sets the scroll offset used when the focus jumps to this card, as a fraction of the list's length.</summary>
    protected static void SetFocusLead(TCard card, float lead)
    {
        var button = card.Object.GetBelow<Button>(hidden: true)!.Object;
        (button.Get<ScrolleableSelectable>() ?? button.Add<ScrolleableSelectable>()).offset = lead;
    }

    /// <summary>Links each card to the one before and after it, across rows. The first and the last lead to themselves.</summary>
    protected void ChainLeftAndRight(Func<TCard, Button> buttonOf)
    {
        for (int i = 0; i < items.Count; i++)
        {
            var links = buttonOf(items[i]).Object.Add<NavigateSelectable>();
            links.left = buttonOf(items[Math.Max(0, i - 1)]);
            links.right = buttonOf(items[Math.Min(items.Count - 1, i + 1)]);
        }
    }
}
