/*
 * Checks that a purchase is neither lost nor counted twice when the game stops between payment and
 * delivery. Start is the heart of it: each call resets the game but keeps the data folder, so it
 * acts as a restart on the same disk, and it returns the purchases that are still unconfirmed.
 * Tests buy through the facade, confirm or not, and call Start again to see what is left. The
 * temporary folder belongs to one test case and is deleted by Dispose.
 */
namespace Sevens.Tests.Backend;

public sealed class StoreTests : IDisposable
{
    /// <summary>
    /// Constants, because attributes such as InlineData accept nothing else.
    /// </summary>
    private const string Coins = TavrelBack.IAP_ROOT_PRODUCT + "002", NoAdverts = TavrelBack.IAP_ROOT + TavrelBack.REMOVE_ADS_PRODUCT_ID;

    private readonly string parent = Directory.CreateTempSubdirectory("sevens-").FullName;

    private static TavrelBack Facade => TavrelBack.Instance;

    public void Dispose() => Directory.Delete(parent, recursive: true);

    [Theory]
    // store, product -> why it fails
    [InlineData(null, Coins, PurchaseFailureReason.Unknown)]
    [InlineData("test", TavrelBack.IAP_ROOT_PRODUCT + "ad", PurchaseFailureReason.ProductUnavailable)]
    [InlineData("test:fail", Coins, PurchaseFailureReason.PaymentDeclined)]
    [InlineData("test:cancel", TavrelBack.IAP_ROOT_PACK + "001", PurchaseFailureReason.UserCancelled)]
    public void A_purchase_that_fails_says_why_and_leaves_nothing_open(string? store, string product, PurchaseFailureReason reason)
    {
        Start(store);
        var error = Fail(product);

        Assert.Equal((reason, store == null), (error.failureReason, error.errorDesc == "Not initialized."));
        // A restart with a working store would report a purchase that the failure had left behind.
        Assert.Empty(Start("test"));
    }

    [Fact]
    public void A_second_purchase_is_refused_while_the_first_is_under_way()
    {
        Start("test");
        string? bought = null;
        Facade.IAPBuyProduct(Coins, answer => bought = answer.product.Id, null);

        // The refusal must not disturb the first purchase, which still completes within the next
        // second.
        Assert.Equal(PurchaseFailureReason.ExistingPurchasePending, Fail(NoAdverts).failureReason);
        TestBackend.Seconds(1);
        Assert.Equal(Coins, bought);
    }

    [Theory]
    [InlineData("test")]
    [InlineData("test:later")]
    public void A_purchase_comes_again_until_it_is_confirmed_and_the_backend_lists_it_once(string store)
    {
        Start(store);
        Facade.IAPBuyProduct(Coins, _ => { }, _ => { });
        TestBackend.Seconds(1);

        // Two restarts without confirmation report the same transaction, and the restart after the
        // confirmation reports none.
        string transaction = Assert.Single(Start("test")).TransactionId;
        Assert.Equal(transaction, Assert.Single(Start("test")).TransactionId);
        Facade.IAPConfirmPurchase(transaction);
        Assert.Empty(Start("test"));

        // The player is created only after the purchase was confirmed and the game restarted, so
        // the list for the backend must have been kept until then. It holds the transaction once,
        // although the store reported it twice.
        TestBackend.LogIn();
        var cloud = TestBackend.Succeed<KvGetPlayerDataResponse, KvGetPlayerDataError>((success, error) => Facade.GetPlayerData(["AndroidPurchasesMade"], success, error));
        Assert.Equal([new(transaction, Coins)], JsonRecord.Read<KvAndroidPurchasesData>(cloud.Values[0].JsonValue).purchases);
        Assert.DoesNotContain("", Facade.ProcessedPurchases);
    }

    [Fact]
    public void A_purchase_stays_open_while_its_goods_are_not_on_the_disk()
    {
        Start("test");
        var bought = Buy(Coins);
        // A folder that occupies the name items.bin.new keeps a file of that name from being
        // written, so the save fails. The confirmation that follows must then leave the purchase
        // open, or the player would have paid for goods that are lost at the next start.
        Directory.CreateDirectory(Path.Combine(parent, "data", "items.bin.new"));
        PlayerSaveData.Instance.Save();
        Facade.IAPConfirmPurchase(bought.TransactionId);

        Assert.Single(Start("test"));
    }

    [Fact]
    public void No_adverts_is_reported_again_at_every_start()
    {
        Start("test");
        Facade.IAPConfirmPurchase(Buy(NoAdverts).TransactionId);
        Facade.OnRestoredPurchasesConsumed();
        Game.AdvanceStep();
        // After two further starts the product is listed exactly once: it is neither forgotten
        // after its confirmation nor added again by each start.
        Start("test");
        Start("test");

        Assert.Equal([NoAdverts], Facade.ProcessedPurchases);
        Assert.Equal("2.99 play money", Facade.IAPGetProductsDefinitions()[NoAdverts].LocalizedPriceString);
    }

    private static StoreProduct Buy(string product) =>
        TestBackend.Succeed<KvIAPBuyProductResponse, KvIAPBuyProductError>((success, error) => Facade.IAPBuyProduct(product, success, error)).product;

    private static KvIAPBuyProductError Fail(string product) =>
        TestBackend.Fail<KvIAPBuyProductResponse, KvIAPBuyProductError>((success, error) => Facade.IAPBuyProduct(product, success, error));

    /// <returns>The purchases that the store reports at this start.</returns>
    private List<StoreProduct> Start(string? store)
    {
        // The platform is new but the folder is the same, so only what was written to disk
        // survives.
        Game.Reset(new HeadlessPlatform { DataFolder = Path.Combine(parent, "data") });
        if (store != null)
            Facade.Store = TestStore.Parse(store);
        TestBackend.Init();
        var reported = new List<StoreProduct>();
        // Set after Init. Callers examine the list without playing a frame, so open purchases have
        // to arrive while the handler is being set.
        Facade.UnclaimedPurchaseHandler = reported.Add;
        return reported;
    }
}
