using Sevens.Service;

namespace Sevens.Backend;

// Creating a player, the three ways to log in, and the player's names.
public sealed partial class TavrelBack
{
    private const string LoggedInLine = "Successfully logged in!";
    private const string LogInErrorLine = "An error occurred while logging in: ";

    /// <summary>The new player is current at once, and has no id until the backend has answered.</summary>
    public void CreatePlayer(KvCreatePlayerRequestDesc request, Action<KvCreatePlayerResponse>? ptSuccessCallback, Action<KvCreatePlayerError>? ptErrorCallback)
    {
        CrashLog("CreatePlayer -  username: " + request.UserName);
        var player = new KvPlayer { username = request.UserName, firebaseToken = myFirebaseToken ?? "" };
        CurrentPlayer = player;
        session = null;
        Send(new CreatePlayerRequest(request.UserName, request.DisplayName), created =>
        {
            CrashLog("CreatePlayer -  success - hbid: " + created.LoggedIn.PlayerId);
            player.hublineID = created.LoggedIn.PlayerId;
            player.hublineSecret = created.Secret;
            TakeId(player.hublineID);
            CachePlayer(player);
            StartSessionIfCurrent(player, new Session(created.LoggedIn, new LogInRequest(player.hublineID, player.hublineSecret)));
            ptSuccessCallback?.Invoke(new KvCreatePlayerResponse(player.hublineID, player.hublineSecret));
        }, error =>
        {
            CrashLog("CreatePlayer -  error " + error.Description);
            Fail(ptErrorCallback, error);
        });
    }

    /// <summary>The player is current and cached at once. After a failure he stays so, without a session.</summary>
    public void LoginPlayerUsingHubline(
        KvLogInUsingHublineRequestDesc request, Action<KvLogInUsingHublineResponse>? ptSuccessCallback, Action<KvLogInUsingHublineError>? ptErrorCallback)
    {
        LogWithBreadcrumb("LoginPlayerUsingHubline: " + request.HublineId);
        var player = new KvPlayer { hublineID = request.HublineId, hublineSecret = request.HublineSecret };
        CurrentPlayer = player;
        session = null;
        TakeId(player.hublineID);
        UpdatePlayerWithCachedData(player);
        player.GenerateValidDisplaynameIfNeeded();
        player.firebaseToken = myFirebaseToken ?? "";
        CachePlayer(player);
        var logIn = new LogInRequest(request.HublineId, request.HublineSecret);
        Send(logIn, loggedIn =>
        {
            LogWithBreadcrumb(LoggedInLine);
            TryRegisterPushNotificationToken();
            StartSessionIfCurrent(player, new Session(loggedIn, logIn));
            ptSuccessCallback?.Invoke(new KvLogInUsingHublineResponse());
        }, error =>
        {
            LogWithBreadcrumb(LogInErrorLine + error.Description);
            Fail(ptErrorCallback, error);
        });
    }

    /// <summary>
    /// Switches to the player who is linked to the social name. He keeps the display name that this device knows, and has the social one until then.
    /// A failure leaves the current player and his session.
    /// </summary>
    public void LoginPlayerUsingFacebook(
        string fbAccessToken, Action<KvLogInUsingFacebookResponse>? ptSuccessCallback, Action<KvLogInUsingFacebookError>? ptErrorCallback)
    {
        int logOutsBefore = logOuts;
        var logIn = new SocialLogInRequest(fbAccessToken);
        Send(logIn, answer =>
        {
            if (logOuts != logOutsBefore)
            {
                Fail(ptErrorCallback, new ServiceError(ServiceError.Unexpected, "The player was logged out meanwhile."));
                return;
            }

            BackLogger.Log(LoggedInLine);
            var (loggedIn, account) = answer;
            var player = new KvPlayer(account.Name, loggedIn.PlayerId, "", "") { fbID = account.Id, fbTokenString = FBAccessTokenString };
            player.displayName = KvCachePlayer.GetCachedPlayer(player.hublineID) is { DisplayName: not "" } known ? known.DisplayName : account.Name;
            SwitchTo(player, new Session(loggedIn, logIn));
            LoadPlayerAvatarFromFacebook(player, onSuccess: null, onError: null);
            ptSuccessCallback?.Invoke(new KvLogInUsingFacebookResponse(loggedIn.PlayerId, account.Id, account.Name));
        }, error =>
        {
            BackLogger.Log(LogInErrorLine + error.Description);
            Fail(ptErrorCallback, error);
        });
    }

    public void GetPlayerDetails(Action<KvGetPlayerDetailsResponse>? ptSuccessCallback, Action<KvGetPlayerDetailsError>? ptErrorCallback)
    {
        LogWithBreadcrumb("GetPlayerDetails");
        var player = CurrentPlayer;
        Send(new GetPlayerDetailsRequest(), details =>
        {
            LogWithBreadcrumb("GetPlayerDetails success");
            var (id, userName, displayName) = details.Player;
            Rename(player, userName, GetPrettyDisplayName(displayName, userName, "", allowSpaces: true));
            ptSuccessCallback?.Invoke(new KvGetPlayerDetailsResponse(id, userName, displayName, details.Country, details.DeviceType, details.Platform));
        }, error =>
        {
            LogWithBreadcrumb("GetPlayerDetails error: " + error.Description);
            Fail(ptErrorCallback, error);
        });
    }

    /// <summary>Both names are sent with "_" for blanks and with 3 to 50 characters. The display name kept afterwards is made from the user name.</summary>
    public void SetPlayerDetails(
        string username, string displayname, Action<KvSetPlayerDetailsResponse>? ptSuccessCallback, Action<KvSetPlayerDetailsError>? ptErrorCallback)
    {
        BackLogger.Log("SetPlayerDetails");
        var player = CurrentPlayer;
        Send(new SetPlayerDetailsRequest(Prepared(username), Prepared(displayname)), details =>
        {
            BackLogger.Log("SetPlayerDetails success");
            var (id, userName, displayName) = details.Player;
            Rename(player, userName, GetPrettyDisplayName(userName, "", "", allowSpaces: true));
            ptSuccessCallback?.Invoke(new KvSetPlayerDetailsResponse(id, userName, displayName, details.Country, details.DeviceType, details.Platform));
        }, error =>
        {
            BackLogger.Log("SetPlayerDetails error: " + error.Description);
            Fail(ptErrorCallback, error);
        });

        static string Prepared(string name)
        {
            const int shortest = 3, longest = 50;
            name = name.Replace(' ', '_').PadRight(shortest, '_');
            // Never between the halves of a surrogate pair, which the backend would refuse.
            return name.Length <= longest ? name : name[..(char.IsHighSurrogate(name[longest - 1]) ? longest - 1 : longest)];
        }
    }

    /// <summary>On this device only; nothing is sent.</summary>
    public void SetPlayerDisplayName(string displayName) => Rename(CurrentPlayer, CurrentPlayer?.username ?? "", displayName);

    /// <summary>Fills the player's empty fields from the player cache.</summary>
    public void UpdatePlayerWithCachedData(KvPlayer player)
    {
        if (KvCachePlayer.GetCachedPlayer(player.hublineID) is { } cached)
            player.TryMergeWithCache(cached);
    }

    public void CachePlayer(KvPlayer player) => KvCachePlayer.CachePlayer(player);

    public void OnHublineIDObtained(string hublineId) => ReportAttribution("user_id " + hublineId);

    // Analytics, crash reports and attribution name the player by his backend id.
    private void TakeId(string hublineId)
    {
        AnalyticsSetUserId(hublineId);
        OnHublineIDObtained(hublineId);
    }

    // Another log-in may have begun meanwhile; its player must not get this session.
    private void StartSessionIfCurrent(KvPlayer player, Session begun)
    {
        if (ReferenceEquals(CurrentPlayer, player))
            StartSession(begun);
    }

    private void SwitchTo(KvPlayer player, Session begun)
    {
        player.firebaseToken = myFirebaseToken ?? "";
        CurrentPlayer = player;
        TakeId(player.hublineID);
        TryRegisterPushNotificationToken();
        StartSession(begun);
    }

    private void Rename(KvPlayer? player, string userName, string displayName)
    {
        if (player == null)
            return;
        player.username = userName;
        player.displayName = displayName;
        CachePlayer(player);
    }
}
