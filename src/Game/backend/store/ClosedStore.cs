namespace Sevens.Backend;

/// <summary>The store of a plain start: it sells nothing, and its start fails.</summary>
public sealed class ClosedStore : IStore
{
    public IReadOnlyList<StoreProduct> Products => [];

    public void Start(IReadOnlyList<TavrelBack.ProductInfo> wanted, IStoreListener listener) =>
        Background.After(0, () => listener.OnInitializeFailed(InitializationFailureReason.PurchasingUnavailable));

    public void Purchase(StoreProduct product) => throw new InvalidOperationException("The store is closed.");

    public void Confirm(string transactionId) { }
}
