namespace Sevens.Connection;

/// <summary>One store purchase. Two records with the same transaction id are the same purchase.</summary>
public sealed class KvAndroidPurchaseData : KvSerializable
{
    public string transaction_id = "";
    public string product_id = "";

    public KvAndroidPurchaseData() { }

    public KvAndroidPurchaseData(string transaction_id, string product_id) => (this.transaction_id, this.product_id) = (transaction_id, product_id);

    public override bool Equals(object? other) => other is KvAndroidPurchaseData purchase && purchase.transaction_id == transaction_id;

    public override int GetHashCode() => transaction_id.GetHashCode();

    public override string ToString() => $"{{{transaction_id}  - product_id: {product_id}}}";
}
