namespace Sevens.Backend;

// Tells the backend of every purchase. A purchase is noted in the preferences until the backend has answered,
// because it may come before the log-in, and the program may end at any moment. The backend counts each transaction once.
public sealed partial class TavrelBack
{
    public const int REGISTER_ANDROID_PURCHASE_MAX_NUM_RETRIES = 3;

    private int registerAndroidPurchaseRetriesLeft;

    /// <summary>The test console sets another, so that its accounts and the player never get each other's purchases.</summary>
    internal string UnregisteredPurchasesKey { get; set; } = "TB_UnregisteredPurchases";

    /// <summary>Entries of the form "transaction id=product id".</summary>
    private string[] UnregisteredPurchases
    {
        get => PersistenceUtils.GetString(UnregisteredPurchasesKey).Split(',', StringSplitOptions.RemoveEmptyEntries);
        set
        {
            PersistenceUtils.SetString(UnregisteredPurchasesKey, string.Join(',', value));
            PersistenceUtils.Save();
        }
    }

    public void RegisterAndroidPurchase(string transactionId, string productId, bool isRetry)
    {
        registerAndroidPurchaseRetriesLeft = isRetry ? registerAndroidPurchaseRetriesLeft - 1 : REGISTER_ANDROID_PURCHASE_MAX_NUM_RETRIES;
        if (registerAndroidPurchaseRetriesLeft < 1)
            return;
        string entry = $"{transactionId}={productId}";
        UnregisteredPurchases = [.. UnregisteredPurchases.Union([entry])];
        if (!HasSession)
            return;
        RunCloudScript("REGISTER_PURCHASE_ANDROID", new() { ["transaction_id"] = transactionId, ["product_id"] = productId }, answer =>
        {
            BackLogger.Log("Register Android Purchase OK - " + answer);
            Forget();
        }, error =>
        {
            BackLogger.Log("Register Android Purchase error - " + error.ErrorDescription);
            if (error.IsRefusal)
                Forget();
        });

        void Forget() => UnregisteredPurchases = [.. UnregisteredPurchases.Except([entry])];
    }

    // Runs whenever a session has begun.
    private void RegisterWaitingPurchases()
    {
        foreach (string entry in UnregisteredPurchases)
        {
            if (entry.Split('=') is [var transactionId, var productId])
                RegisterAndroidPurchase(transactionId, productId, isRetry: false);
        }
    }
}
