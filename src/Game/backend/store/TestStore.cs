namespace Sevens.Backend;

/// <summary>The store of "--store test": it takes play money only, and keeps its open purchases in the data folder.</summary>
public sealed class TestStore : IStore
{
    /// <summary>How every purchase ends. The names are those of the command line.</summary>
    public enum Result
    {
        Succeed,
        Fail,
        Cancel,

        /// <summary>It completes at the next start.</summary>
        Later,
    }

    public const string ConsoleCoinsProduct = "com.qorgames.vandelstars.ia.001";
    public const string ConsoleRemoveAdsProduct = "com.qorgames.vandelstars.special.001";

    private const string FileName = "store.json";
    private const decimal RemoveAdsPrice = 2.99m;

    private Ledger ledger = new();
    private IStoreListener listener = null!;

    public Result Outcome { get; set; }

    public IReadOnlyList<StoreProduct> Products { get; private set; } = [];

    /// <summary>From the value of "--store".</summary>
    /// <exception cref="FormatException">It is none of the known words.</exception>
    public static TestStore Parse(string word) => word switch
    {
        "test" => new TestStore(),
        "test:fail" => new TestStore { Outcome = Result.Fail },
        "test:cancel" => new TestStore { Outcome = Result.Cancel },
        "test:later" => new TestStore { Outcome = Result.Later },
        _ => throw new FormatException($"\"{word}\" is none of test, test:fail, test:cancel, test:later."),
    };

    /// <summary>It lists all that it knows, the test console's products too; a wanted one that it does not know cannot be bought.</summary>
    public void Start(IReadOnlyList<TavrelBack.ProductInfo> wanted, IStoreListener listener)
    {
        this.listener = listener;
        StoreProduct[] known =
        [
            .. StoreListEntry.Lists.SelectMany(list => StoreListEntry.ReadProducts(list.Path, list.IsPack)),
            new(TavrelBack.IAP_ROOT + TavrelBack.REMOVE_ADS_PRODUCT_ID, ProductType.NonConsumable, RemoveAdsPrice, "No adverts"),
            new(ConsoleCoinsProduct, ProductType.Consumable, 0.99m, "Test coins"),
            new(ConsoleRemoveAdsProduct, ProductType.NonConsumable, RemoveAdsPrice, "Test: no adverts"),
        ];
        var unknown = wanted.Select(info => new StoreProduct(info.productId, info.productType, 0, "") { AvailableToPurchase = false });
        Products = [.. known.Concat(unknown).DistinctBy(product => product.Id)];
        ledger = DataFiles.Load(FileName, text => JsonRecord.Read<Ledger>(text, FileName) is { kept: not null } read ? read : null) ?? new Ledger();

        // The game does not know the test console's products, and is not told of their purchases.
        var kept = ledger.kept.FindAll(purchase => wanted.Any(info => info.productId == purchase.product_id));
        Background.After(0, () =>
        {
            listener.OnInitialized();
            foreach (var purchase in kept)
            {
                if (Find(purchase.product_id) is { } product)
                    listener.ProcessPurchase(product with { TransactionId = purchase.transaction_id });
            }
        });
    }

    public void Purchase(StoreProduct product)
    {
        var outcome = Outcome;
        Background.After(0, () =>
        {
            if (product.Type == ProductType.NonConsumable && ledger.kept.Exists(purchase => purchase.product_id == product.Id))
                listener.OnPurchaseFailed(product, PurchaseFailureReason.AlreadyOwned);
            else if (outcome == Result.Cancel)
                listener.OnPurchaseFailed(product, PurchaseFailureReason.UserCancelled);
            else if (outcome == Result.Fail || Pay(product) is not { } bought)
                listener.OnPurchaseFailed(product, PurchaseFailureReason.PaymentDeclined);
            else if (outcome == Result.Later)
                listener.OnPurchaseFailed(product, PurchaseFailureReason.PaymentDeferred);
            else
                listener.ProcessPurchase(bought);
        });
    }

    public void Confirm(string transactionId)
    {
        if (ledger.kept.RemoveAll(purchase => purchase.transaction_id == transactionId && Find(purchase.product_id)?.Type != ProductType.NonConsumable) > 0)
            DataFiles.Replace(FileName, ledger.ToJson());
    }

    // A purchase that cannot be written down is not made.
    private StoreProduct? Pay(StoreProduct product)
    {
        var purchase = new KvAndroidPurchaseData($"test-{Time.UtcNow.Ticks:x}-{++ledger.count}", product.Id);
        ledger.kept.Add(purchase);
        if (DataFiles.Replace(FileName, ledger.ToJson()))
            return product with { TransactionId = purchase.transaction_id };
        ledger.kept.Remove(purchase);
        return null;
    }

    private StoreProduct? Find(string id) => Products.FirstOrDefault(product => product.Id == id);

    private sealed class Ledger : KvSerializable
    {
        public int count;

        /// <summary>Open purchases, and all non-consumable ones.</summary>
        public List<KvAndroidPurchaseData> kept = [];
    }
}
