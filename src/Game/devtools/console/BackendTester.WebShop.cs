/*
 * Reports web shop purchases by comparing two lists in the player's cloud data, those made and
 * those already consumed. OpenFenrimoShop only requests a transaction. OnShopClosed reads both
 * lists, and ReportPurchases shows the difference, then saves the made list as the consumed one,
 * so that the next run shows only what was added since.
 */
namespace Sevens.DevTools;

// The tab "Fenrimo": the web shop of the PC edition, and which of its purchases have been reported.
public sealed partial class BackendTester
{
    public SceneObject fenrimoMockShopOpenContainer = null!, purchaseResultContainer = null!;
    public Label purchaseResultText = null!;

    /// <summary>Logs the shop's address and does not open it.</summary>
    public void OpenFenrimoShop()
    {
        Say("OpenFenrimoShop");
        ShowLoadingOverlay();
        Back.FmCreateTransaction(new KvFmCreateTransactionRequestDesc(),
            Succeeds<KvFmCreateTransactionResponse>("OpenFenrimoShop", static answer => BackLogger.Log("URL: " + answer.Data.url)),
            Answered<KvFmCreateTransactionError>(static error => SayError("OpenFenrimoShop error: ", error.ErrorDescription, error.ErrorData)));
    }

    public void OnShopClosed() => Run<KvGetPlayerDataResponse>("GetPlayerData (Purchases)", (ok, fail) =>
        Back.GetPlayerData([PLAYER_DATA_KEY_PURCHASES, PLAYER_DATA_KEY_PURCHASES_CONSUMED], ok, error =>
        {
            // The error path closes the mock shop here; on success ReportPurchases does it.
            fenrimoMockShopOpenContainer.Active = false;
            fail(error);
        }), ReportPurchases, startLine: "OnShopClosed");

    /// <summary>
    /// Runs in the background without the overlay. Its callbacks do not pass through Answered, so
    /// they log even after the console was left.
    /// </summary>
    public void SavePlayerPurchasesConsumed(KvFmPurchasesData purchases)
    {
        const string name = "SavePlayerPurchasesConsumed";
        Say(name);
        Back.SetPlayerData(new KvPlayerData(PLAYER_DATA_KEY_PURCHASES_CONSUMED, purchases.ToJson()),
            static answer => Say($"{name} success: {TextOf(answer)}"), static error => SayError(name + " error: ", error.ErrorDescription, error.ErrorData));
    }

    public void ClosePurchaseResult() => purchaseResultContainer.Active = false;

    private void ReportPurchases(KvGetPlayerDataResponse answer)
    {
        fenrimoMockShopOpenContainer.Active = false;
        KvFmPurchasesData made = new(), consumed = new();
        // If the purchases cannot be read, it stops before the save below, which would otherwise
        // overwrite the consumed list with an unread one.
        if (!ReadInto(made, answer.Values.Find(static value => value.Key == PLAYER_DATA_KEY_PURCHASES)))
            return;
        // A failure is accepted here: the record keeps its initial state, and the comparison goes
        // on with that.
        ReadInto(consumed, answer.Values.Find(static value => value.Key == PLAYER_DATA_KEY_PURCHASES_CONSUMED));

        made.purchases.ForEach(static purchase => BackLogger.Log($"Purchase: {purchase}"));
        consumed.purchases.ForEach(static purchase => BackLogger.Log($"Purchase Consumed: {purchase}"));
        // With A, B and C made and A and B consumed, only C is new. Contains relies on the
        // equality of the purchase type.
        var news = made.purchases.FindAll(purchase => !consumed.purchases.Contains(purchase));
        news.ForEach(static purchase => BackLogger.Log($"NEW Purchase: {purchase}"));

        purchaseResultContainer.Active = true;
        purchaseResultText.Text = "PURCHASES:\n" + string.Concat(news.Select(static purchase => $"{purchase}\n"));
        // Saves the whole list and not just the news: with only C stored as consumed, A and B
        // would count as new next time.
        SavePlayerPurchasesConsumed(made);
    }
}
