/*
 * Opens the store, sells its products and passes each finished purchase to the game. InitIAPs
 * builds the wanted list and starts the store through IAPInitialize; the store then reports back
 * through the IStoreListener methods, in a later frame. IAPBuyProduct holds one purchase at a
 * time, and its outcome arrives in ProcessPurchase or OnPurchaseFailed, which free the slot and
 * call the buyer. A purchase without a waiting buyer goes through a queue to
 * UnclaimedPurchaseHandler. Each reported purchase is also noted in the preferences and registered
 * with the backend before anyone receives it.
 */
namespace Sevens.Backend;

// Purchases for money. The buyer grants the goods, saves, and then calls IAPConfirmPurchase; until then the store reports the purchase again at every start.
public sealed partial class TavrelBack : IStoreListener
{
    public const string IAP_ROOT = "com.tavrelworks.brelio.";
    public const string IAP_ROOT_PRODUCT = IAP_ROOT + "ia.";
    /// <summary>
    /// StoreListEntry drops "pack" from the pack's id before appending it, so "pack3" becomes this
    /// root followed by "3".
    /// </summary>
    public const string IAP_ROOT_PACK = IAP_ROOT + "pack.";
    public const string REMOVE_ADS_PRODUCT_ID = "special.001";

    private const string ProcessedPurchasesKey = "TB_ProcessedPurchases";

    /// <summary>
    /// A consumable stands here once for each report, a non-consumable once in all. The preferences
    /// hold the list joined by commas, so a product id must not contain one.
    /// </summary>
    private readonly List<string> processedPurchases = [];
    /// <summary>
    /// Held in memory only. A purchase still waiting here when the program ends is not confirmed,
    /// so the store reports it again at the next start.
    /// </summary>
    private readonly Queue<StoreProduct> unclaimedPurchases = [];
    private Action<KvIAPInitializeResponse>? initIAPSuccessCallback;
    private Action<KvIAPInitializeError>? initIAPErrorCallback;
    private Action<KvIAPBuyProductResponse>? buyProductSuccessCallback;
    private Action<KvIAPBuyProductError>? buyProductErrorCallback;
    /// <summary>
    /// Null when no purchase is under way. It is set together with the two buyer callbacks, and
    /// EndPurchase clears all three together.
    /// </summary>
    private string? productBeingBought;
    private bool storeIsOpen;

    /// <summary>Set another one before Init.</summary>
    public IStore Store { get; set; } = new ClosedStore();

    /// <summary>The product id of every purchase that the store has reported since the last restore.</summary>
    public IReadOnlyList<string> ProcessedPurchases => processedPurchases;

    /// <summary>Gets the purchases that no buyer waits for, such as one left open by an earlier run. Those that came before it was set arrive when it is set.</summary>
    public Action<StoreProduct>? UnclaimedPurchaseHandler
    {
        get;
        set
        {
            // The value must be stored first, because the hand-over reads the property. Setting
            // null leaves the queue as it is.
            field = value;
            HandOverUnclaimedPurchases();
        }
    }

    /// <summary>A step of Init: <paramref name="next"/> runs whether the store opens or not.</summary>
    public void InitIAPs(Action next)
    {
        // The shop's lists yield consumables only, so the product that removes adverts is added by
        // hand as the one non-consumable.
        List<ProductInfo> products =
        [
            .. StoreListEntry.Lists.SelectMany(list => GetIAPProductInfos(list.Path, list.IsPack)),
            new(IAP_ROOT + REMOVE_ADS_PRODUCT_ID, ProductType.NonConsumable),
        ];
        IAPInitialize(products, _ => GoOn("[BackendTester] - InitIAPs success"), error => GoOn("[BackendTester] - InitIAPs error - " + error.Error));

        void GoOn(string outcome)
        {
            BackLogger.Log(outcome);
            ADS_RequestAdInterstitial(ADS_INTERSTITIAL_PLACEMENT); // whether there are any depends on the store
            next();
        }
    }

    public List<ProductInfo> GetIAPProductInfos(string filePath, bool isPack) =>
        [.. StoreListEntry.ReadProducts(filePath, isPack).Select(product => new ProductInfo(product.Id, product.Type))];

    /// <summary>Answers at once if the store is open already.</summary>
    public void IAPInitialize(List<ProductInfo> productInfos, Action<KvIAPInitializeResponse>? ptSuccessCallback, Action<KvIAPInitializeError>? ptErrorCallback)
    {
        BackLogger.Log("InitializeIAPs");
        CrashLog("Initialize IAPs - initialized: " + storeIsOpen);
        // Starting an open store again would make it report its open purchases a second time.
        if (storeIsOpen)
        {
            ptSuccessCallback?.Invoke(new KvIAPInitializeResponse());
            return;
        }

        initIAPSuccessCallback = ptSuccessCallback;
        initIAPErrorCallback = ptErrorCallback;
        // Must come before Start: ProcessPurchase appends to this list and writes all of it back,
        // so entries of earlier runs would be lost if they were not loaded yet.
        LoadProcessedPurchases();
        Store.Start(productInfos, this);
    }

    public bool IAPIsInitialized() => storeIsOpen;

    /// <summary>Calls back once; a refusal comes inside the call.</summary>
    public void IAPBuyProduct(string productId, Action<KvIAPBuyProductResponse>? ptSuccessCallback, Action<KvIAPBuyProductError>? ptErrorCallback)
    {
        // Null for an id that is not listed. The second refusal below covers both null and a
        // listed product that is unavailable, so its error may carry no product.
        var product = Store.Products.FirstOrDefault(listed => listed.Id == productId);
        if (!storeIsOpen)
        {
            BackLogger.Log("BuyProductID FAIL. Not initialized.");
            ptErrorCallback?.Invoke(new KvIAPBuyProductError(null, PurchaseFailureReason.Unknown, "Not initialized."));
        }
        else if (product is not { AvailableToPurchase: true })
        {
            BackLogger.Log("BuyProductID: FAIL. Not purchasing product, either is not found or is not available for purchase");
            ptErrorCallback?.Invoke(new KvIAPBuyProductError(product, PurchaseFailureReason.ProductUnavailable, "The product is not for sale."));
        }
        else if (productBeingBought != null)
        {
            // Only the new caller is refused; the stored callbacks still belong to the first
            // buyer.
            ptErrorCallback?.Invoke(new KvIAPBuyProductError(product, PurchaseFailureReason.ExistingPurchasePending, "Another purchase is under way."));
        }
        else
        {
            // Set before the store is asked, since ProcessPurchase finds the waiting buyer by this
            // id.
            productBeingBought = productId;
            buyProductSuccessCallback = ptSuccessCallback;
            buyProductErrorCallback = ptErrorCallback;
            BackLogger.Log("Purchasing product asychronously: " + productId);
            Store.Purchase(product);
        }
    }

    /// <summary>Closes a purchase whose goods have been saved. If that save did not reach the disk, it stays open and comes again at the next start.</summary>
    public void IAPConfirmPurchase(string transactionId)
    {
        if (PlayerSaveData.IsSaved)
            Store.Confirm(transactionId);
    }

    /// <summary>By product id; empty while the store is closed.</summary>
    public Dictionary<string, KvIAPProductDefinition> IAPGetProductsDefinitions() =>
        storeIsOpen ? Store.Products.ToDictionary(product => product.Id, ConvertToKvIAPProductDefinition) : [];

    /// <summary>
    /// Unlike IAPGetProductsDefinitions, it gives null and not an empty collection while the store
    /// is closed.
    /// </summary>
    public IReadOnlyList<StoreProduct>? IAPGetProductCollection()
    {
        BackLogger.Log("IAP - IAPGetProductCollection");
        if (storeIsOpen)
            return Store.Products;
        BackLogger.Log("IAPGetProductCollection FAIL. Not initialized.");
        return null;
    }

    /// <summary>
    /// Clears the list and its stored copy together; otherwise the next save or load would bring
    /// the old entries back.
    /// </summary>
    public void OnRestoredPurchasesConsumed()
    {
        processedPurchases.Clear();
        PersistenceUtils.DeleteKey(ProcessedPurchasesKey);
    }

    // ---- the store's events

    public void OnInitializeFailed(InitializationFailureReason reason)
    {
        LogWithBreadcrumb("IAP - OnInitializeFailed: " + reason);
        // The callbacks are cleared before the call, so that the callee may start IAPInitialize
        // again without losing its new ones.
        var failed = initIAPErrorCallback;
        initIAPSuccessCallback = null;
        initIAPErrorCallback = null;
        failed?.Invoke(new KvIAPInitializeError(reason));
    }

    public void ProcessPurchase(StoreProduct product)
    {
        CrashLog("IAP - ProcessPurchase: " + product.Id);
        LogPurchase(product);
        // Two purchases of the same coin offer give two entries, while the product that removes
        // adverts keeps its single one.
        if (product.Type == ProductType.Consumable || !processedPurchases.Contains(product.Id)) // the others are reported again at every start
            processedPurchases.Add(product.Id);
        SaveProcessedPurchases();
        RegisterAndroidPurchase(product.TransactionId, product.Id, isRetry: false);
        ReportAttribution($"purchase {product.Id} for {product.Price} {product.IsoCurrencyCode}, {product.TransactionId}");

        // A report for another product leaves the buyer waiting. With a matching id the slot is
        // freed even if the buyer gave no success callback, and the purchase then goes to the
        // queue.
        if (productBeingBought == product.Id && EndPurchase().Succeeded is { } buyer)
        {
            buyer(new KvIAPBuyProductResponse(product));
            return;
        }

        unclaimedPurchases.Enqueue(product);
        HandOverUnclaimedPurchases();
    }

    public void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason)
    {
        LogWithBreadcrumb($"IAP - ProcessPurchase FAIL - Product: {product.StoreSpecificId}, Failure reason: {reason}");
        // A deferred payment ends here too. When it completes at a later start no buyer waits, so
        // it reaches UnclaimedPurchaseHandler.
        EndPurchase().Failed?.Invoke(new KvIAPBuyProductError(product, reason, ""));
    }

    public void OnInitialized()
    {
        BackLogger.Log("IAP - OnInitialized");
        CrashLog("IAP - initialized success");
        // Set before the callback runs, so that the callee can already list products and buy.
        storeIsOpen = true;
        foreach (var product in Store.Products)
            Log.Info($"IAP - Product: {product.Id} - {product.Type}");
        var succeeded = initIAPSuccessCallback;
        initIAPSuccessCallback = null;
        initIAPErrorCallback = null;
        succeeded?.Invoke(new KvIAPInitializeResponse());
    }

    private (Action<KvIAPBuyProductResponse>? Succeeded, Action<KvIAPBuyProductError>? Failed) EndPurchase()
    {
        // Copied before the fields are cleared. The slot is therefore free when the caller invokes
        // a callback, which may begin the next purchase at once.
        var callbacks = (buyProductSuccessCallback, buyProductErrorCallback);
        productBeingBought = null;
        buyProductSuccessCallback = null;
        buyProductErrorCallback = null;
        return callbacks;
    }

    private void HandOverUnclaimedPurchases()
    {
        // The handler is read anew for each purchase and tested before the dequeue, so nothing
        // leaves the queue while there is no handler.
        while (UnclaimedPurchaseHandler is { } handler && unclaimedPurchases.TryDequeue(out var product))
            handler(product);
    }

    private void LoadProcessedPurchases()
    {
        CrashLog("LoadProcessedPurchases");
        // Without this, a second attempt after a failed start would double the entries.
        processedPurchases.Clear();
        processedPurchases.AddRange(PersistenceUtils.GetString(ProcessedPurchasesKey).Split(',', StringSplitOptions.RemoveEmptyEntries));
    }

    /// <summary>
    /// Only sets the value; the registration that follows in ProcessPurchase calls
    /// PersistenceUtils.Save.
    /// </summary>
    private void SaveProcessedPurchases() => PersistenceUtils.SetString(ProcessedPurchasesKey, string.Join(',', processedPurchases));

    private static KvIAPProductDefinition ConvertToKvIAPProductDefinition(StoreProduct product) =>
        new(product.Id, product.StoreSpecificId, product.IsoCurrencyCode, product.PriceText, product.Title);

    private static void LogPurchase(StoreProduct product)
    {
        BackLogger.Log("args.purchasedProduct.definition.id: " + product.Id);
        BackLogger.Log("args.purchasedProduct.definition.type: " + product.Type);
        BackLogger.Log("args.purchasedProduct.metadata.isoCurrencyCode: " + product.IsoCurrencyCode);
        BackLogger.Log("args.purchasedProduct.metadata.localizedDescription: " + product.Description);
        BackLogger.Log("args.purchasedProduct.metadata.localizedPrice: " + product.Price);
        BackLogger.Log("args.purchasedProduct.metadata.localizedPriceString: " + product.PriceText);
        BackLogger.Log("args.purchasedProduct.metadata.localizedTitle: " + product.Title);
        BackLogger.Log("args.purchasedProduct.transactionID: " + product.TransactionId);
    }

    /// <summary>
    /// The type goes along with the id so that a store can describe even a product it does not
    /// know, as TestStore does with an unavailable entry.
    /// </summary>
    public readonly record struct ProductInfo(string productId, ProductType productType);
}
