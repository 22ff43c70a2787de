using static Sevens.Connection.ConexionManager;

namespace Sevens.Connection;

/// <summary>The list of consumed store purchases, kept in the preferences and mirrored in the cloud. It grants nothing: the shop does that.</summary>
internal sealed class PurchaseBook(ConexionManager manager)
{
    private readonly KvAndroidPurchasesData androidPurchasesConsumed = CreateAndroidPurchasesConsumedFromLocalData();

    /// <summary>The cloud has not confirmed the newest list.</summary>
    private bool isAndroidPurchasesConsumedDirty;

    private List<KvAndroidPurchaseData> Consumed => androidPurchasesConsumed.purchases;

    private static KvAndroidPurchasesData CreateAndroidPurchasesConsumedFromLocalData() =>
        KvAndroidPurchasesData.Read(PersistenceUtils.GetString(PLAYER_DATA_KEY_ANDROID_PURCHASES_CONSUMED));

    public void Record(KvAndroidPurchaseData purchase)
    {
        Consumed.Add(purchase);
        PrefsContainer.Instance.SetString(PLAYER_DATA_KEY_ANDROID_PURCHASES_CONSUMED, androidPurchasesConsumed.ToJson());
        isAndroidPurchasesConsumedDirty = true;
        manager.Save();
        TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.EVENT_IAP_MADE, new KvEventParameter(KvAnalytics.PARAM_PRODUCT_ID, purchase.product_id));
    }

    public void UploadChanges()
    {
        if (!isAndroidPurchasesConsumedDirty)
            return;

        // The answer confirms only the list that was sent: a purchase recorded meanwhile is still unsent.
        int sent = Consumed.Count;
        CloudSave.Upload(PLAYER_DATA_KEY_ANDROID_PURCHASES_CONSUMED, androidPurchasesConsumed.ToJson(), "ANDROID_PURCHASES_CONSUMED",
            () => isAndroidPurchasesConsumedDirty &= Consumed.Count != sent);
    }

    /// <summary>Records as consumed every purchase that the backend has registered and no device has recorded.</summary>
    public void Restore()
    {
        BackLogger.Log("RestorePurchases (Android)");
        TavrelBack.Instance.GetPlayerData([PLAYER_DATA_KEY_ANDROID_PURCHASES_MADE, PLAYER_DATA_KEY_ANDROID_PURCHASES_CONSUMED], answer =>
        {
            var made = KvAndroidPurchasesData.Read(CloudSave.ValueOf(answer, PLAYER_DATA_KEY_ANDROID_PURCHASES_MADE)).purchases;
            MergeLocalPurchasesConsumedDataWithServer(KvAndroidPurchasesData.Read(CloudSave.ValueOf(answer, PLAYER_DATA_KEY_ANDROID_PURCHASES_CONSUMED)));
            made.ForEach(purchase => BackLogger.Log("Purchase made: " + purchase));
            Consumed.ForEach(purchase => BackLogger.Log("Purchase Consumed: " + purchase));
            foreach (var purchase in made.Where(purchase => !Consumed.Contains(purchase)))
            {
                BackLogger.Log("NEW Purchase: " + purchase);
                Record(purchase);
            }
        }, error => error.Report("[ConexionManager] - GetPlayerData (Purchases) error: "));
    }

    private void MergeLocalPurchasesConsumedDataWithServer(KvAndroidPurchasesData server)
    {
        foreach (var purchase in server.purchases.Where(purchase => !Consumed.Contains(purchase)))
            Consumed.Add(purchase);
    }
}
