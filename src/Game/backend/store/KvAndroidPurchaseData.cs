namespace Sevens.Backend;

/// <summary>A purchase as the cloud data lists it. Two with the same transaction id are equal.</summary>
public sealed class KvAndroidPurchaseData : KvSerializable
{
    public string transaction_id = "";
    public string product_id = "";

    public KvAndroidPurchaseData() { }

    public KvAndroidPurchaseData(string transactionId, string productId)
    {
        transaction_id = transactionId;
        product_id = productId;
    }

    /// <summary>False whenever the left side is null, so test for null with "is null".</summary>
    public static bool operator ==(KvAndroidPurchaseData? left, KvAndroidPurchaseData? right) => left?.Equals(right) ?? false;

    public static bool operator !=(KvAndroidPurchaseData? left, KvAndroidPurchaseData? right) => !(left == right);

    public override bool Equals(object? other) => other is KvAndroidPurchaseData purchase && purchase.transaction_id == transaction_id;

    public override int GetHashCode() => transaction_id.GetHashCode();

    public override string ToString() => "{" + transaction_id + "  - product_id: " + product_id + "}";
}
