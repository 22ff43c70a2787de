namespace Sevens.Backend;

/// <summary>A purchase through the web payment service, as the cloud data lists it. Two with the same notification id are equal.</summary>
public sealed class KvFmPurchaseData : KvSerializable
{
    public string eventType = "";
    public string notificationId = "";
    public string transactionId = "";
    public string gameItemId = "";
    public int itemsQuantity;

    /// <summary>False whenever the left side is null, so test for null with "is null".</summary>
    public static bool operator ==(KvFmPurchaseData? left, KvFmPurchaseData? right) => left?.Equals(right) ?? false;

    public static bool operator !=(KvFmPurchaseData? left, KvFmPurchaseData? right) => !(left == right);

    public override bool Equals(object? other) => other is KvFmPurchaseData purchase && purchase.notificationId == notificationId;

    public override int GetHashCode() => notificationId.GetHashCode();

    public override string ToString() => "{" + $"{gameItemId} x {itemsQuantity} - notificationId: {notificationId}" + "}";
}

public sealed class KvFmPurchasesData : KvSerializable
{
    public List<KvFmPurchaseData> purchases = [];
}
