namespace Sevens.Economy;

/// <summary>
/// Grants what was bought for money, exactly once. The goods and the transaction id go into one save; only then is the purchase confirmed
/// to the store, which reports it again at each start until it is.
/// </summary>
public static class Purchases
{
    public const string CoinOffers = "IconsData/coinShop", LimitedCoinOffers = "IconsData/coinShopLimited", CoinPack = "IconsData/coinShopPack";
    public const string RemoveAdsProduct = TavrelBack.IAP_ROOT + TavrelBack.REMOVE_ADS_PRODUCT_ID;

    public static bool IsStoreOpen => TavrelBack.Instance.IAPIsInitialized();

    private static PlayerSaveData Record => PlayerSaveData.Instance;

    /// <summary>The store's price text; null while the store is closed or does not list the product.</summary>
    public static string? PriceOf(string productId) => TavrelBack.Instance.IAPGetProductsDefinitions().GetValueOrDefault(productId)?.LocalizedPriceString;

    /// <param name="granted">Runs after the goods are saved.</param>
    /// <param name="afterError">Runs when the player closes the error message.</param>
    public static void Buy(string productId, Action granted, Action? afterError = null) => TavrelBack.Instance.IAPBuyProduct(productId,
        response =>
        {
            BackLogger.Log($"[BackendTester] - PurchaseIAP success: {response.product}");
            Grant(response.product);
            granted();
        },
        error =>
        {
            string product = error.product != null ? $" - Product: {error.product.Id}" : "";
            BackLogger.Log($"[BackendTester] - PurchaseIAP error{product} - Failure reason: {error.failureReason} - Desc: {error.errorDesc}");
            LoadMultipleScenes.Current?.Tell(Texts.Get("something wrong"), afterError);
        });

    /// <summary>Also the store's handler for a purchase that completes when nobody waits for it.</summary>
    public static void Grant(StoreProduct product)
    {
        Action? announce = null;
        if (!Record.grantedPurchases.Contains(product.TransactionId))
        {
            announce = WriteGoods(product.Id);
            if (announce == null)
            {
                Log.Error($"The purchase of {product.Id} stays open: this version of the game does not know the product.");
                return;
            }

            Record.grantedPurchases.Add(product.TransactionId);
        }

        Record.Save();
        TavrelBack.Instance.IAPConfirmPurchase(product.TransactionId);
        if (announce == null)
            return;
        if (product.Id != RemoveAdsProduct)
            ConexionManager.instance?.OnAndroidPurchaseConsumed(new KvAndroidPurchaseData(product.TransactionId, product.Id));
        announce();
    }

    /// <summary>Changes the save record in memory, and nothing else.</summary>
    /// <returns>An action that shows the goods to the player; null for an unknown product.</returns>
    private static Action? WriteGoods(string productId)
    {
        if (productId == RemoveAdsProduct)
        {
            Record.removeAdsPurchased = true;
            return static () => TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.EVENT_REMOVE_ADS_PURCHASED);
        }

        if (UtilsTools.ReadItems<PackSettings>(PackSettings.List).FirstOrDefault(pack => PackSettings.ProductOf(pack.packID) == productId) is { } settings)
        {
            var contents = new PackContents(settings.packID);
            contents.Write();
            return contents.Announce;
        }

        if (FindCoinOffer(productId) is not { } offer)
            return null;
        Record.coinPackBuyed |= offer is IconCoinPackCustomization;
        Record.AddCoins(offer.soft);
        Record.AddHardCoins(offer.hard);
        return () => AnnounceMoney(offer.soft, offer.hard);
    }

    internal static void AnnounceMoney(int soft, int hard)
    {
        if (hard > 0)
            Money.Announce(GameEvents.AddHardCoins);
        if (soft > 0)
            Money.Announce(GameEvents.AddCoins);
    }

    private static IconCoinCustomization? FindCoinOffer(string productId)
    {
        var offers = UtilsTools.ReadItems<IconCoinCustomization>(CoinOffers);
        if (UtilsTools.ReadItems<IconCoinLimitedCustomization>(LimitedCoinOffers).FirstOrDefault(limited => Sells(limited.shopID)) is { } ofTheDay)
            return offers.LastOrDefault(offer => offer.itemID == ofTheDay.itemID);
        return offers.Concat(UtilsTools.ReadItems<IconCoinPackCustomization>(CoinPack)).FirstOrDefault(offer => Sells(offer.shopID));

        bool Sells(string shopID) => TavrelBack.IAP_ROOT_PRODUCT + shopID == productId;
    }
}
