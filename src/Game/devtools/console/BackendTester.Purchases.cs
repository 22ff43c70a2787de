/*
 * Takes the console through a store purchase: InitIAPs registers two products and swaps the
 * containers, after which products can be listed and bought. Store answers pass through Answered
 * or Succeeds, which hide the overlay and drop what comes too late. Confirming a purchase is kept
 * outside that check.
 */
namespace Sevens.DevTools;

// The tab "IAPs". Start the game with "--store test" to have a store that knows these products.
public sealed partial class BackendTester
{
    public SceneObject IAPsNotInitializedContainer = null!, IAPsInitializedContainer = null!;

    public void InitIAPs()
    {
        Say("InitIAPs");
        Back.IAPInitialize([new(TestStore.ConsoleCoinsProduct, ProductType.Consumable), new(TestStore.ConsoleRemoveAdsProduct, ProductType.NonConsumable)],
            Answered<KvIAPInitializeResponse>(_ =>
            {
                Say("InitIAPs success");
                // The containers are swapped on success only, so after an error the panel for the
                // uninitialized store stays as it was.
                IAPsNotInitializedContainer.Active = false;
                IAPsInitializedContainer.Active = true;
            }), Answered<KvIAPInitializeError>(static error => Say($"InitIAPs error - {error.Error}")));
    }

    public void ListIAPProducts()
    {
        Say("ListIAPProducts");
        // The collection may be null, in which case nothing is listed.
        foreach (var product in Back.IAPGetProductCollection() ?? [])
            LogProduct(product);
    }

    public void PurchaseIAP(string productId)
    {
        Say("PurchaseIAP");
        ShowLoadingOverlay();
        // Built apart from the callback below because it does nothing once the console was left.
        // The callback itself has no such check, so a purchase that completes late is still
        // confirmed.
        var report = Succeeds<KvIAPBuyProductResponse>("PurchaseIAP", static bought => LogProduct(bought.product));
        Back.IAPBuyProduct(productId, bought =>
        {
            Back.IAPConfirmPurchase(bought.product.TransactionId); // or it would stay open in the store
            report(bought);
        }, Answered<KvIAPBuyProductError>(static error =>
            Say($"PurchaseIAP error - {(error.product is { } product ? $"Product: {product.Id} - " : "")}Failure reason: {error.failureReason} - Desc: {error.errorDesc}")));
    }

    /// <summary>
    /// Leaves two start lines in the log, its own and that of PurchaseIAP.
    /// </summary>
    public void RemoveAds()
    {
        Say("RemoveAds");
        PurchaseIAP(TestStore.ConsoleRemoveAdsProduct);
    }

    public void RestorePurchases() => Say("RestorePurchases");

    private static void LogProduct(StoreProduct product)
    {
        string[] lines =
        [
            $"Product id: {product.Id}", $"Type: {product.Type}", $"Enabled: {product.Enabled}", $"AvailableToPurchase: {product.AvailableToPurchase}",
            $"isoCurrencyCode: {product.IsoCurrencyCode}", $"localizedDescription: {product.Description}", $"localizedPrice: {product.Price}",
            $"localizedPriceString: {product.PriceText}", $"localizedTitle: {product.Title}",
        ];
        Array.ForEach(lines, BackLogger.Log);
    }
}
