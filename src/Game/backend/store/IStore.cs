namespace Sevens.Backend;

/// <summary>Sells products for money. It reports to its listener in a later frame, never inside a call.</summary>
public interface IStore
{
    IReadOnlyList<StoreProduct> Products { get; }

    /// <summary>After its start it reports every purchase that is still open, and every non-consumable one that was ever bought.</summary>
    void Start(IReadOnlyList<TavrelBack.ProductInfo> wanted, IStoreListener listener);

    void Purchase(StoreProduct product);

    /// <summary>The goods are safely stored: the purchase is closed.</summary>
    void Confirm(string transactionId);
}

/// <summary>What an <see cref="IStore"/> reports.</summary>
public interface IStoreListener
{
    void OnInitializeFailed(InitializationFailureReason reason);

    /// <summary>The purchase stays open until <see cref="IStore.Confirm"/>.</summary>
    void ProcessPurchase(StoreProduct product);

    void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason);

    void OnInitialized();
}
