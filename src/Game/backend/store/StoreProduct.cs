namespace Sevens.Backend;

/// <summary>Something that the store sells. A bought one has a <see cref="TransactionId"/>.</summary>
/// <param name="Price">In play money.</param>
public sealed record StoreProduct(string Id, ProductType Type, decimal Price, string Title)
{
    public string TransactionId { get; init; } = "";
    public bool AvailableToPurchase { get; init; } = true;

    public string StoreSpecificId => Id;
    public string Description => Title;
    public bool Enabled => true;

    /// <summary>The code that is reserved for tests.</summary>
    public string IsoCurrencyCode => "XTS";

    /// <summary>In the player's language; it says that this is play money.</summary>
    public string PriceText => string.Format(Texts.Get("store/play money"), Price.ToString("0.00"));
}

public enum ProductType { Consumable, NonConsumable }

public enum InitializationFailureReason { PurchasingUnavailable }

public enum PurchaseFailureReason
{
    Unknown,
    ProductUnavailable,
    ExistingPurchasePending,
    PaymentDeclined,
    UserCancelled,

    /// <summary>The payment takes longer: the purchase is reported at the next start.</summary>
    PaymentDeferred,

    AlreadyOwned,
}
