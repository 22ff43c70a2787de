namespace Sevens.Economy;

/// <summary>A grid of things that the captain can wear, of one kind or of all. It dresses its own figure and opens on what he wears.</summary>
public sealed class ToolItemCreator : CatalogGrid<IconCustomization, IconItemHandler>
{
    // Scroll offsets by item kind (see SetFocusLead): they go from From at the first card to To at card number Last.
    private static readonly Dictionary<string, (float Last, float From, float To)> leads = new()
    {
        ["hair1"] = (31, -0.1f, 0.1f), ["hair2"] = (31, -0.1f, 0.1f), ["snicker"] = (29, -0.1f, 0.1f), ["head"] = (60, -0.075f, 0.1f),
        ["torso"] = (41, -0.1f, 0.1f), ["hands"] = (19, -0.1f, 0.1f), ["legs"] = (35, -0.1f, 0.1f), ["cheer"] = (23, -0.1f, 0.1f), ["coins"] = (7, -0.2f, 0.2f),
    };

    /// <summary>The kind that it shows; empty for all.</summary>
    public string initialOptions = "";

    public PlayerRotations? playerRotations;

    /// <summary>Turn the figure to the part that is changed, with the shown <see cref="PlayerRotations"/>.</summary>
    public bool usePlayerRotations = true;

    /// <summary>The <see cref="ToolHandler.offset"/> for these kinds.</summary>
    public float torsoOffset = -20, headOffset = -30, handsOffset = -30, legsOffset = -30;

    /// <summary>The item last pressed; empty after a load.</summary>
    public string selectedItem = "";

    /// <summary>Finds the figure that it dresses.</summary>
    public Func<FigureView?> findFigure = Scenes.Find<FigureView>;

    /// <summary>Optional: the focused item's name, and its place such as "5 of 34".</summary>
    public Label? nameText, countText;

    /// <summary>The screen's focus begins in this grid.</summary>
    public bool takesFirstFocus;

    private bool isPreviewing, isCheering;
    private int named = -1;

    public FigureView? Figure => findFigure() is { Object.Shown: true } figure ? figure : null;

    /// <summary>Where the focus enters: the item last pressed, else the first that he wears, else the first.</summary>
    public int EntryIndex => Math.Max(0, items.FindIndex(card => selectedItem != "" ? card.itemID == selectedItem : card.state == IconItemHandler.state_type.equipped));

    /// <summary>Puts a grid into the list "cards" of a screen, and fills its labels "item name" and "item count" if it has them.</summary>
    /// <param name="turns">See <see cref="usePlayerRotations"/>.</param>
    public static ToolItemCreator AddTo(SceneObject screen, string list, string kind, Func<FigureView?>? figure = null, bool turns = false) =>
        AddTo<ToolItemCreator>(screen, "cards", grid =>
        {
            grid.resourcesJsonURL = list;
            grid.initialOptions = kind;
            grid.usePlayerRotations = turns;
            grid.findFigure = figure ?? grid.findFigure;
            grid.nameText = StoreCard.Part(screen, "item name")?.Get<Label>();
            grid.countText = StoreCard.Part(screen, "item count")?.Get<Label>();
            grid.instantiateObject = StoreCard.Template<IconItemHandler>(grid.window!.Card);
        });

    protected override void OnEnabled()
    {
        Reload();
        EventManager.StartListening(GameEvents.PopUpClosed, OnPopUpClosed);
    }

    protected override void OnDisabled()
    {
        EventManager.StopListening(GameEvents.PopUpClosed, OnPopUpClosed);
        if (isPreviewing || isCheering)
            PutBack();
    }

    protected override void OnFrame()
    {
        // The figure's piece may be shown later than the grid's.
        if (usePlayerRotations && playerRotations is not { Object.Shown: true } && Scenes.Find<PlayerRotations>() is { } found)
        {
            playerRotations = found;
            items.ForEach(card => card.SetRotations(found));
        }

        if (scroller?.Focused is >= 0 and var focused)
            Name(focused);
    }

    // ---- cards

    /// <summary>Builds the cards again, of the same kind.</summary>
    public void Reload() => OnAccessoryClick(initialOptions);

    /// <param name="ID">The kind to show from now on; empty for all.</param>
    public void OnAccessoryClick(string ID)
    {
        if (isPreviewing || isCheering)
            PutBack();
        initialOptions = ID;
        selectedItem = "";
        named = -1;
        Load(item => ItemId.IsOf(item.itemID, ID));
        offset = ID switch { "torso" => torsoOffset, "head" => headOffset, "legs" => legsOffset, "hands" => handsOffset, _ => offset };
        Start();

        // The cards now show what a pack has changed.
        foreach (string kind in items.Select(static card => ItemId.Kind(card.itemID)).Distinct())
            GlobalFlags.UnSetFlag(GlobalFlags.flagtype.accessoryChanged, kind);
        scroller?.BeginAt(EntryIndex, takesFirstFocus);
        Name(EntryIndex);
    }

    protected override void Fill(IconItemHandler card, IconCustomization record, int i)
    {
        card.SetID(record.itemID);
        card.SetDescription(record.description);
        card.SetImage(ItemId.Picture(record.itemID));
        card.SetRotations(playerRotations);
        card.ShowState(IconItemHandler.StateOf(record.itemID), record.coins, record.coinIcon);
        card.SetExtraState(record.extraState);
        if (leads.TryGetValue(ItemId.Kind(record.itemID), out var lead))
            SetFocusLead(card, float.Lerp(lead.From, lead.To, MathF.Min(1, i / lead.Last)));
    }

    private void Name(int index)
    {
        if (index == named || icons.ElementAtOrDefault(index) is not { } record)
            return;
        named = index;
        StoreCard.ShowText(nameText, record.description);
        countText?.Say("captain/count", (index + 1).ToString(), items.Count.ToString());
    }

    // ---- the figure

    /// <summary>Previews an item on the figure, owned or not.</summary>
    public void TryOn(string id)
    {
        string[] parts = id.Split('_');
        int type = parts[0] is "legs" or "torso" or "hands" ? (parts is [_, _, "o", ..] ? 1 : 0) : -1;
        string extraHair = parts[0] == "hair1" ? string.Join('_', parts.Skip(2).Take(3)) : "";
        Figure?.dresser.AssignItem(0, parts[0], ItemId.Number(id), type, extraHair, IconItemHandler.Preview);
        isPreviewing = Wardrobe.StateOf(id) != PlayerSaveData.state_type.equiped;
        isCheering |= parts[0] == "cheer";
    }

    /// <summary>Dresses the figure in what he really wears, and ends a cheer.</summary>
    public void PutBack()
    {
        if (Figure is { } figure)
        {
            figure.dresser.SetIntialItems(0);
            if (isCheering || ItemId.Kind(selectedItem) == "cheer")
                figure.Play(figure.pose);
        }

        isPreviewing = isCheering = false;
    }

    // Also on "yes": the pop-up closes first, and the purchase then puts the item on for good.
    private void OnPopUpClosed(EventData data)
    {
        if (isPreviewing)
            PutBack();

        // The shop may have sold one of these items; its card here must not sell it again.
        foreach (var (card, record) in items.Zip(icons.OfType<IconCustomization>()))
        {
            if (IconItemHandler.StateOf(card.itemID) is var state && state != card.state)
                card.ShowState(state, record.coins, record.coinIcon);
        }
    }
}
