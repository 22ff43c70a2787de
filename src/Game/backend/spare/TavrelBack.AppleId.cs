using Sevens.Service;
using System.Text.Json.Nodes;

namespace Sevens.Backend;

// Log-in with an Apple id, which no screen offers.
public sealed partial class TavrelBack
{
    public const string HUBLINE_LOGIN_WITH_APPLE_ID_FUNCTION_NAME = "APPLE_LOGIN";

    /// <summary>Our backend cannot verify an Apple id and always answers 1011.</summary>
    public void LoginPlayerUsingAppleId(
        KvLogInUsingAppleIdRequestDesc request, Action<KvLogInUsingAppleIdResponse>? ptSuccessCallback, Action<KvLogInUsingAppleIdError>? ptErrorCallback)
    {
        var logIn = AppleLogIn(request.AppleId, request.AppleUsername, createPlayer: null);
        Send(logIn, answer =>
        {
            BackLogger.Log(LoggedInLine);
            var response = ConvertToKvLogInUsingAppleIdResponse(answer, request.AppleId);
            var player = new KvPlayer(response.DisplayName, response.HublineId, "", response.DisplayName) { appleID = request.AppleId };
            SwitchTo(player, new Session(answer.LoggedIn, logIn));
            ptSuccessCallback?.Invoke(response);
        }, error =>
        {
            BackLogger.Log(LogInErrorLine + error.Description);
            Fail(ptErrorCallback, error);
        });
    }

    /// <summary>
    /// Logs in as the Apple id's player, who is created if need be. The caller then switches with <see cref="ChangeCurrentPlayerHublineId"/>.
    /// Our backend cannot verify an Apple id and always refuses.
    /// </summary>
    public void LinkAppleAccount(
        string appleId, string appleUsername, Action<KvLinkAppleAccountResponse>? ptSuccessCallback, Action<KvLinkAppleAccountError>? ptErrorCallback)
    {
        Send(AppleLogIn(appleId, appleUsername, createPlayer: true), ReadProgress, error =>
        {
            BackLogger.Log(LogInErrorLine + error.Description);
            Failed(error);
        });

        // The new session is only taken once this has succeeded. Otherwise the next save would overwrite the other player's progress.
        void ReadProgress(CustomLoggedIn answer)
        {
            BackLogger.Log("Successfully logged in with apple id");
            string hublineId = ConvertToKvLogInUsingAppleIdResponse(answer, appleId).HublineId;
            BackLogger.Log($"Appleid: (hidden) - Hubline Id: {hublineId}");
            var begun = new Session(answer.LoggedIn, AppleLogIn(appleId, appleUsername, createPlayer: null));
            Send(new GetPlayerDataRequest(["Progress"]), begun, CallTimeout, progress =>
            {
                Log.Info($"Get player data success - kvGetDataResponse.Values.Count: {progress.Values.Count}");
                CurrentPlayer?.appleID = appleId;
                CurrentPlayer?.displayName = appleUsername;
                StartSession(begun);
                ptSuccessCallback?.Invoke(new KvLinkAppleAccountResponse(appleId, appleUsername, progress.Values.Count > 0, hublineId));
            }, error =>
            {
                Log.Info("An error occurred while getting player data: " + error.Description);
                Failed(error);
            });
        }

        void Failed(ServiceError error) => ptErrorCallback?.Invoke(
            new KvLinkAppleAccountError(
                KvLinkError.Error.UnexpectedError, error.Description, MultiTypeValueToString(error.Data, false), null) { Code = error.Code });
    }

    /// <summary>After an Apple link has logged in as another player. Nothing is sent.</summary>
    public void ChangeCurrentPlayerHublineId(string newHublineId, string newDisplayName)
    {
        var player = CurrentPlayer ??= new KvPlayer();
        player.hublineID = newHublineId;
        player.displayName = newDisplayName;
        player.hublineSecret = "";
        TakeId(newHublineId);
        CachePlayer(player);
    }

    private static CustomLogInRequest AppleLogIn(string appleId, string appleUsername, bool? createPlayer) =>
        new(HUBLINE_LOGIN_WITH_APPLE_ID_FUNCTION_NAME, new JsonObject { ["LoginID"] = appleId, ["LoginName"] = appleUsername }, createPlayer);

    // Entries that repeat the Apple id are not logged: it is all that this log-in needs.
    private static KvLogInUsingAppleIdResponse ConvertToKvLogInUsingAppleIdResponse(CustomLoggedIn answer, string appleId)
    {
        foreach (string line in answer.Values.Select(entry => $"{entry.Key}: {TextOf(entry.Value)}").Where(line => !line.Contains(appleId)))
            Log.Info(line);
        return new KvLogInUsingAppleIdResponse(answer.LoggedIn.PlayerId, TextOf(answer.Values["LoginName"]));
    }
}
