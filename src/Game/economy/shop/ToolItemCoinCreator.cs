namespace Sevens.Economy;

/// <summary>
/// The coin shop: its grid, the offer of the day and the coin pack. It is built anew at each visit, and again when the store opens
/// or something that is sold once has been bought. While the store is closed it shows only the adverts.
/// </summary>
public sealed class ToolItemCoinCreator : CatalogGrid<IconCoinCustomization, IconCoinItemHandler>
{
    private const int RemoveAdsPosition = 2;

    public RectTransform instantiateObjectRemoveAds = null!;
    public string packJsonURL = Purchases.CoinPack;

    /// <summary>The kind that a visit shows; empty for all.</summary>
    public string initialOptions = "";

    public CoinsOfTheDay limited = null!;
    public IconCoinPackHandler pack = null!;
    public IconCoinPackCustomization packCustom = null!;

    /// <summary>What is shown only while the store is open, and only while it is closed.</summary>
    public SceneObject[] whileOpen = [], whileClosed = [];

    private (bool IsOpen, bool HasNoAdverts, bool HasPack) builtFor;

    private static (bool, bool, bool) State => (Purchases.IsStoreOpen, PlayerSaveData.Instance.removeAdsPurchased, PlayerSaveData.Instance.coinPackBuyed);

    private bool OffersRemoveAds => builtFor is { IsOpen: true, HasNoAdverts: false };

    protected override void OnEnabled() => Build();

    protected override void OnFirstFrame() => BackLogger.Log("IAP - ToolItemCoinCreator Start");

    protected override void OnFrame()
    {
        if (builtFor != State)
            Build();
    }

    private void Build()
    {
        GlobalFlags.UnSetFlag(GlobalFlags.flagtype.removeAdsRestored, "");
        OnAccessoryClick(initialOptions);
        Array.ForEach(whileOpen, part => part.Active = builtFor.IsOpen);
        Array.ForEach(whileClosed, part => part.Active = !builtFor.IsOpen);
        LoadPack();
        CheckPack();
        LoadPrices();
    }

    /// <param name="ID">The kind to show; empty for all.</param>
    public void OnAccessoryClick(string ID)
    {
        builtFor = State;
        Load(offer => ItemId.IsOf(offer.itemID, ID) && (builtFor.IsOpen || offer.shopID == IconCoinCustomization.Advert));
        if (OffersRemoveAds)
            icons.Insert(Math.Min(RemoveAdsPosition, icons.Count), new IconCoinCustomization { shopID = IconCoinItemHandler.RemoveAds });
        offset = builtFor.HasNoAdverts ? 120 : -60;
        Start();
        scroller?.BeginAt(0);
    }

    public override RectTransform HandleInstantiate(int i)
    {
        if (icons[i]?.shopID != IconCoinItemHandler.RemoveAds)
            return base.HandleInstantiate(i);
        var copy = Copy(instantiateObjectRemoveAds);
        var card = copy.Object.Get<IconCoinItemHandler>()!;
        card.SetShopID(IconCoinItemHandler.RemoveAds);
        items.Add(card);
        return copy;
    }

    protected override void Fill(IconCoinItemHandler card, IconCoinCustomization record, int i)
    {
        card.Show(record);
        card.SetImage(ItemId.Picture(record.itemID));
    }

    public void LoadPrices()
    {
        items.ForEach(static card => card.LoadPrice());
        limited.LoadLimitedPrice();
        pack.LoadPrice();
    }

    public void LoadPack()
    {
        packCustom = UtilsTools.ReadItems<IconCoinPackCustomization>(packJsonURL)[0];
        pack.Show(packCustom);
        pack.SetImages(ItemId.Picture(packCustom.image1), ItemId.Picture(packCustom.image2));
    }

    public void CheckPack() => pack.Object.Parent!.Active = builtFor is { IsOpen: true, HasPack: false };
}
