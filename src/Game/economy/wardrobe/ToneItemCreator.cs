namespace Sevens.Economy;

/// <summary>The strip of skin tones or hair colours. Each showing opens it on the tone that the captain has.</summary>
public sealed class ToneItemCreator : CatalogGrid<IconCustomization, IconToneItemHandler>
{
    /// <summary>Finds the figure that it dresses.</summary>
    public Func<FigureView?> findFigure = Scenes.Find<FigureView>;

    public Strip strip = null!;

    /// <summary>Makes a list of a screen a strip of tones, with its reader.</summary>
    /// <param name="kind">"colorSkin" or "colorHair".</param>
    public static ToneItemCreator AddTo(SceneObject screen, string listName, string kind, Func<FigureView?>? figure = null) =>
        AddTo<ToneItemCreator>(screen, listName, grid =>
        {
            grid.resourcesJsonURL = kind == IconToneItemHandler.Skin ? "IconsData/skinColor" : "IconsData/hairColor";
            grid.findFigure = figure ?? grid.findFigure;
            grid.strip = Strip.AddTo(grid);
            grid.instantiateObject = StoreCard.Template<IconToneItemHandler>(grid.window!.Card);
            grid.strip.Object.Add<GetTargetUIIconTone>(reader =>
            {
                reader.type = kind;
                reader.maxSize = 1.25f;
                reader.scaleUpdate = 2.5f;
            });
        });

    /// <summary>The number of the captain's tone of a kind: the chosen one, else that of his squad record.</summary>
    public static int ToneOf(string kind)
    {
        if (Wardrobe.Worn(kind) is { } worn)
            return ItemId.Number(worn);
        var born = OwnTeam.Country.jugador[matchData.Instance.playerToCustomize];
        return kind == IconToneItemHandler.Skin ? born.piel : born.colorPelo;
    }

    protected override void OnEnabled() => OnAccessoryClick();

    public void OnAccessoryClick()
    {
        Load();
        Start();
        string kind = ItemId.Kind(icons[0]!.itemID);
        float share = (float)ToneOf(kind) / icons.Count;
        strip.OpenAt(share + (kind == IconToneItemHandler.Skin ? 0.25f : 0.1f) * Math.Clamp(share, 0, 1));
    }

    protected override void Fill(IconToneItemHandler card, IconCustomization record, int i)
    {
        card.SetID(record.itemID);
        card.SetDescription(record.description);
        card.SetScroll(window?.View);
        card.setColor(record.itemID.Split('_')[2]);
        card.SetBackground(-1);
        SetFocusLead(card, ItemId.Kind(record.itemID) == IconToneItemHandler.Skin ? 0.1f * MathF.Min(i / 4f, 1) : 0);
    }
}
