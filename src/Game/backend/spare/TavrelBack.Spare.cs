/*
 * Adds operations to the facade that work in different ways. Catalogue and score queries go
 * through Send, which passes the answer to a converting lambda or the error to LogAndFail. The
 * payment confirmation instead posts a signed form to the payment address from the settings.
 * Others only log, or change state that the whole class shares, such as supportsVTF,
 * myFirebaseToken and CurrentPlayer. Success callbacks may be null and are then skipped.
 */
using Sevens.Service;

namespace Sevens.Backend;

// Operations of the facade that the game does not call.
public sealed partial class TavrelBack
{
    public const float FENRIMO_CONFIRM_STEAM_TX_TIME_TO_WAIT_SECONDS = 180;

    /// <summary>
    /// Until it is replaced, getQorInfo reports success and puts "none" into each buffer. QorData
    /// asks through this property on its first frame, so another library has to be set before that.
    /// </summary>
    public IPublisherLibrary PublisherLibrary { get; set; } = new NoPublisherLibrary();

    /// <summary>
    /// Built from the current settings at each use, so a changed payment address counts from the
    /// next call on.
    /// </summary>
    private static string FENRIMO_CONFIRM_STEAM_TX_URL => AddressAt(ServiceSettings.Current.paymentAddress, "/shop/payment/ipn_static/steam_client_ipn_pay_method/");

    public bool DeviceSupportsVTF() => supportsVTF;

    public void SetDeviceSupportsVTF(bool supported) => supportsVTF = supported;

    /// <summary>For a platform that warns of low memory; the desktop does not.</summary>
    public void OnLowMemoryCallback() => CrashLog("*** WARNING! Low memory warning received.");

    /// <summary>Only logs, and calls nobody back: this build has one games service, behind <see cref="AuthenticateGoogleUser"/>.</summary>
    public void AuthenticateGameCenterUser(bool silent, Action<KvAuthenticateGameCenterUserResponse>? ptSuccessCallback, Action<KvAuthenticateGameCenterUserError>? ptErrorCallback) =>
        BackLogger.Log("[GAMECENTER] AuthenticateGoogleUser");

    /// <summary>The result of a sign-in to the second games service. Nothing starts one in this build.</summary>
    public void OnGameCenterAuthenticated(
        bool success, string text, (string Name, string Id, bool IsUnderage) user,
        Action<KvAuthenticateGameCenterUserResponse>? ptSuccessCallback, Action<KvAuthenticateGameCenterUserError>? ptErrorCallback)
    {
        // The text has two roles: on failure it is the error message, on success it is the data
        // handed to the caller.
        BackLogger.Log("[GAMECENTER] ... AuthenticateGameCenterUser " + (success ? "success!" : "failed - Error: " + text));
        if (!success)
        {
            ptErrorCallback?.Invoke(new KvAuthenticateGameCenterUserError(text));
            return;
        }

        BackLogger.Log($"Username: {user.Name}\nUser ID: {user.Id}\nIsUnderage: {user.IsUnderage}");
        ptSuccessCallback?.Invoke(new KvAuthenticateGameCenterUserResponse(text));
    }

    /// <param name="key">Empty asks for all.</param>
    public void GetMetadataDefinitions(
        string? key, Action<KvGetMetadataDefinitionsResponse>? ptSuccessCallback, Action<KvGetMetadataDefinitionsError>? ptErrorCallback) => Send(
        new GetMetadataDefinitionsRequest(NotEmpty(key)),
        answer => ptSuccessCallback?.Invoke(new KvGetMetadataDefinitionsResponse(
            answer.CatalogueVersion, [.. answer.Items.Select(it => new KvMetadataDefinition(it.Key, it.Name, [.. it.Tags], MultiTypeValueToJson(it.Data)))])),
        LogAndFail("GetMetadataDefinitions - error: ", ptErrorCallback));

    /// <summary>
    /// Asks for the scores of just these players on the challenge leaderboard and converts the
    /// answer. The ids are copied into the request at once, so the caller's sequence is run through
    /// before this returns.
    /// </summary>
    public void GetActivePlayersFromList(
        IEnumerable<string> hublineIds, Action<KvGetActivePlayersResponse>? ptSuccessCallback, Action<KvGetActivePlayersError>? ptErrorCallback) => Send(
        new GetScoresOfPlayersRequest(HUBLINE_LEADERBOARD_CHALLENGE_KEY, [.. hublineIds]),
        answer => ptSuccessCallback?.Invoke(ConvertToKvGetActivePlayersResponse(answer)),
        LogAndFail("GetActivePlayersFromList - error: ", ptErrorCallback));

    /// <summary>
    /// The token can come before there is a player, so the field takes it in either case; with a
    /// player it is also set on him and cached. The log tells only that a token came, not its
    /// value.
    /// </summary>
    public void OnTokenReceived(object? sender, string token)
    {
        BackLogger.Log("[FIREBASE] - Received Registration Token");
        myFirebaseToken = token;
        if (CurrentPlayer == null)
            return;
        CurrentPlayer.firebaseToken = token;
        KvCachePlayer.CachePlayer(CurrentPlayer);
    }

    /// <summary>No answer within three minutes is an error.</summary>
    public void FmConfirmSteamTransaction(ulong orderID, Action<KvFmConfirmSteamTransactionResponse>? ptSuccessCallback, Action<KvFmConfirmSteamTransactionError>? ptErrorCallback)
    {
        BackLogger.Log("=== CONFIRM STEAM TRANSACTION start ===");
        BackLogger.Log("");
        BackLogger.Log($"Confirming Steam TX to Fenrimo (orderID: {orderID}...");
        BackLogger.Log("URL: " + FENRIMO_CONFIRM_STEAM_TX_URL);
        BackLogger.Log("=>ARG steamOrderId: " + orderID);
        // The order id travels as decimal text, so 42 is sent as "42". What a successful answer
        // contains is ignored: arriving without an error is the confirmation. On failure the
        // caller gets both the error and the body.
        PostForm(
            "FmConfirmSteamTransaction", FENRIMO_CONFIRM_STEAM_TX_URL, [("steamOrderId", $"{orderID}")], signed: true, FENRIMO_CONFIRM_STEAM_TX_TIME_TO_WAIT_SECONDS,
            (error, body) => ptErrorCallback?.Invoke(new KvFmConfirmSteamTransactionError(error, body)),
            _ => ptSuccessCallback?.Invoke(new KvFmConfirmSteamTransactionResponse()));
    }

    /// <summary>Only logs.</summary>
    public void QorGetUserInfo() => BackLogger.Log("QorGetUserInfo");

    /// <summary>Only logs, and calls nobody back, on purpose: what was bought is in <see cref="ProcessedPurchases"/>.</summary>
    public void RestorePurchases(Action<KvIAPRestorePurchasesResponse>? ptSuccessCallback, Action<KvIAPRestorePurchasesError>? ptErrorCallback) => Log.Info("IAP - RestorePurchases");
}
