namespace Sevens.Backend;

/// <summary>A list of store purchases, in the form that the preferences and the cloud hold.</summary>
public sealed class KvAndroidPurchasesData : KvSerializable
{
    public List<KvAndroidPurchaseData> purchases = [];

    /// <summary>An empty list for a missing or broken text.</summary>
    public static KvAndroidPurchasesData Read(string? json)
    {
        var list = new KvAndroidPurchasesData();
        try
        {
            list.FromJsonOverwrite(json ?? "");
        }
        catch (FormatException exception)
        {
            Log.Error($"A list of purchases cannot be read and counts as empty: {exception.Message}");
        }

        list.purchases = list.purchases?.FindAll(purchase => purchase is not null) ?? [];
        return list;
    }
}
