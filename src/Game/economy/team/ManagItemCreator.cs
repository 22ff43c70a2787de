namespace Sevens.Economy;

/// <summary>A grid of "My team": the countries, the balls or the stadiums. Each showing builds it anew and opens it on the one in use.</summary>
public sealed class ManagItemCreator : CatalogGrid<IconCustomization, IconManagementHandler>
{
    public const string Country = "country", Balls = "balls", Stadium = "stadium";

    /// <summary><see cref="Country"/>, <see cref="Balls"/> or <see cref="Stadium"/>.</summary>
    public string type = "";

    public countriesMenuManager? countries;

    /// <summary>The strip that the countries lie on.</summary>
    public Strip? strip;

    /// <summary>The large picture of each stadium, by its number.</summary>
    public SceneObject[] canchas = [];

    /// <summary>The large picture of a ball, and the name below it.</summary>
    public Image? largeBall;

    public Label? nameText;

    private IReadOnlyList<Sprite> pictures = [];
    private int focused = -1;

    /// <summary>Correction to a country's scroll position, as a fraction of the strip's length.</summary>
    public static float CountryLead(int index) => float.Lerp(0.015f, -0.025f, Math.Clamp(index / 51f, 0, 1));

    protected override void OnEnabled() => OnAccessoryClick();

    // The large picture follows the focus.
    protected override void OnFrame()
    {
        if (type != Country && scroller?.Focused is >= 0 and var now && now != focused)
            ShowLarge(ItemId.Number(icons[focused = now]!.itemID));
    }

    public void OnAccessoryClick()
    {
        if (type == Country)
            LoadCountries();
        else
            LoadItems();
        ChainLeftAndRight(static card => card.button!);
    }

    /// <summary>Shows the large picture of a ball or stadium.</summary>
    public void ShowLarge(int number)
    {
        canchas.ShowOnly(number);
        StoreCard.Show(largeBall, pictures.ElementAtOrDefault(number));
        if (icons.Find(item => ItemId.Number(item!.itemID) == number) is { } shown)
            nameText?.Say(KeyOf(shown));
    }

    private void LoadCountries()
    {
        Clear();
        icons.AddRange(countries!.countries.Select(static (country, i) => new IconCustomization { itemID = $"{Country}_{i}", description = country.longName }));
        Start();
        float share = (float)OwnTeam.Country.ID / icons.Count;
        strip?.OpenAt(share + float.Lerp(0.015f, -0.01f, share));
    }

    private void LoadItems()
    {
        pictures = Resources.LoadAll<Sprite>("Icons/" + type);
        Load();

        // The first item is the free default, in use whenever no other is.
        string first = icons[0]!.itemID;
        int inUse = Math.Max(0, icons.FindIndex(1, static item => Wardrobe.StateOf(item!.itemID) == PlayerSaveData.state_type.equiped));
        var state = inUse == 0 ? PlayerSaveData.state_type.equiped : PlayerSaveData.state_type.owned;
        if (Wardrobe.StateOf(first) != state)
            PlayerSaveData.Instance.SaveData(first, state);
        GetSavedData.PutOn(icons[inUse]!.itemID);

        Start();
        scroller?.BeginAt(focused = inUse);
        ShowLarge(ItemId.Number(icons[inUse]!.itemID));
    }

    protected override void Fill(IconManagementHandler card, IconCustomization record, int i)
    {
        card.SetID(record.itemID);
        card.SetDescription(KeyOf(record));
        card.SetExtraIcon(StoreCard.NoIcon);
        card.SetScroll(strip);
        if (type == Country)
        {
            card.SetImage(countries!.countries[i].banderaManagement);
            card.SetCountriesManager(countries);
            card.SetCoinsIcon(StoreCard.NoIcon);
            card.SetBackground(-1);
            SetFocusLead(card, CountryLead(i));
            return;
        }

        card.SetImage(pictures.ElementAtOrDefault(ItemId.Number(record.itemID)));
        card.SetCoinsIcon(record.coinIcon);
        card.SetCoins(record.coins);
        card.ShowState(IconItemHandler.StateOf(record.itemID));
    }

    private string KeyOf(IconCustomization record) => type switch { Country => "Countries/", Balls => "balls/", _ => "Stadiums/" } + record.description;
}
