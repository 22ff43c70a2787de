/*
 * Runs as a chain of callbacks: StartConexionManager starts the facade, OnFacadeStarted picks the
 * social or the stored-secret log-in, and both lead through CompareWithCloud to OnStartComplete,
 * which runs the caller's callback. The stored-secret path creates a player first when this
 * backend has no secret on the device. isNewPlayer, set by that creation, skips the cloud
 * comparison and stops a second creation after a wrong secret. The public log-in steps take their
 * own onReady, so they can also run outside the start-up.
 */
namespace Sevens.Connection;

/// <summary>
/// The start-up behind the loading screen: start the facade, check the version, log in or create a player, compare the captain with the
/// cloud's copy, report ready.
/// A step that fails opens the retry pop-up, and only that step runs again.
/// </summary>
internal sealed class ConnectionStart(ConexionManager manager)
{
    /// <summary>Preference: 0 while the game starts, 2 if a push message came meanwhile, 1 once the start screen has been ready.</summary>
    public const string InviteKey = "fromchallengesinvite";

    private Action? onStartCompleteCallback;
    /// <summary>
    /// Keeps a repeated StartConexionManager from subscribing the handlers again, which would run
    /// them twice for one event.
    /// </summary>
    private bool isListening;
    /// <summary>
    /// True from a successful creation on; nothing sets it back.
    /// </summary>
    private bool isNewPlayer;

    private static TavrelBack Back => TavrelBack.Instance;

    public void StartConexionManager(Action onReady)
    {
        Trace("[ConexionManager] - StartConexionManager", "StartConexionManager");
        onStartCompleteCallback = onReady;
        manager.Object.KeepAcrossScenes();
        manager.Cloud.NoteLostSave();
        TrackLoadingProgress("tb_init_start");
        Back.Init(OnFacadeStarted, TrackLoadingProgress);
        if (isListening)
            return;
        isListening = true;
        Back.onMessaggeReceive += OnPushMessage;
        manager.Reminders.Listen();
        Game.Ending += manager.Cloud.SaveAtQuit;
    }

    /// <summary>
    /// The steps share one event and differ only in its parameter, so the last one sent shows how
    /// far a start came.
    /// </summary>
    public static void TrackLoadingProgress(string step) =>
        Back.AnalyticsLogEvent(KvAnalytics.EVENT_LOADING_PROGRESS, new KvEventParameter(KvAnalytics.PARAM_LOADING_STEP, step));

    private void OnPushMessage()
    {
        manager.Challenges.needsToUpdateMatches = true;
        // Only 0 becomes 2: once the start screen has set 1, a push message leaves the preference
        // alone.
        if (PersistenceUtils.GetInt(InviteKey) == 0)
            PersistenceUtils.SetInt(InviteKey, 2);
    }

    private void OnFacadeStarted(KvInitBackendResponse response)
    {
        TrackLoadingProgress("tb_init_complete");
        Trace($"Backend Successfully initialized - IsFirstRun: {response.IsFirstRun}");
        manager.isFirstRun = response.IsFirstRun;
        if (response.IsFirstRun)
            BeginFirstRun();
        ResultBook.BookMatches(); // before a log-in that may fail, and before a league counts missed periods
        CheckVersion();
        Back.AnalyticsSetCommonEventParametersGetterFunction(CommonEventParameters.GetCommonParamsForAnalytics);
        // Must come before the log-in below, which reads the stored id and secret.
        if (StoredAccount.IsReplacingCaptain)
            SocialLogIn.ForgetFormerCaptain();

        if (Back.FBIsLoggedIn())
            CheckSocialLogIn(response.SocialLoginError);
        else
            TryLoginWithHublineSecret(CompareWithCloud);
        // The log-in may answer later, so this shows only a player who is known already;
        // OnLoginComplete shows the id again.
        ShowPlayerId();
    }

    // A good save without an account comes from a version of the game that had no backend: it stays.
    private void BeginFirstRun()
    {
        if (GeoData.IsAvailable)
            manager.Object.Add<GeoData>().GetCountryCode();
        // The country look-up has been started by now, even when the save is kept and nothing is
        // cleared.
        if (!CloudSave.IsFileGone)
            return;
        TrackLoadingProgress("first_run_clear_persistent_files");
        DeleteSave.ClearPersistentFiles(keepsCopies: true);
    }

    // The start-up goes on behind the pop-up.
    private void CheckVersion()
    {
        int lowest = Back.serverInfoData.min_internal_version;
        Back.CrashLog($"APP_INTERNAL_VERSION {TavrelBack.APP_INTERNAL_VERSION} vs min_internal_version {lowest}");
        // The minimum itself is accepted: with a minimum of 12, version 12 goes on and version 11
        // gets the pop-up.
        if (lowest <= TavrelBack.APP_INTERNAL_VERSION)
            return;
        TrackLoadingProgress("show_upgrade_popup");
        manager.PopUps.AskForUpdate();
    }

    // ---- signed in to the social network: the facade has tried to log in with its token

    private void CheckSocialLogIn(KvError? error)
    {
        // Null stands for success. The retry below comes back to this method with null or with its
        // new error, which is then judged afresh.
        if (error == null)
        {
            manager.Social.fbLogin = true;
            manager.Friends.FBGetFriends();
            // Goes straight to the comparison, without the GetPlayerDetails request that the
            // stored-secret path makes.
            CompareWithCloud();
        }
        else if (error.Code == KvError.SocialTokenInvalid)
        {
            // Another try with the same invalid token would not help, so the sign-in ends and the
            // stored id and secret take over.
            manager.Social.EndSignIn();
            TryLoginWithHublineSecret(CompareWithCloud);
        }
        else
        {
            manager.PopUps.RetryActionPopUp(error, () => Back.LoginPlayerUsingFacebook(Back.FBAccessTokenString, _ => CheckSocialLogIn(null), CheckSocialLogIn));
        }
    }

    // ---- stored id and secret

    public void TryLoginWithHublineSecret(Action onReady)
    {
        // Secrets are kept for each backend, so a captain who is known only to another backend
        // gets a new account here.
        if (StoredAccount.Secret != "")
            LoginPlayer(onReady);
        else
            GetRandomUsernameAndCreatePlayer(onReady);
    }

    private void LoginPlayer(Action onReady)
    {
        TrackLoadingProgress("hbl_login_usinc_hbl_start");
        // Read at each attempt, so a retry, or the call after a creation, uses the pair that is
        // stored by then.
        var request = new KvLogInUsingHublineRequestDesc { HublineId = StoredAccount.Id, HublineSecret = StoredAccount.Secret };
        Back.LoginPlayerUsingHubline(request, _ =>
        {
            TrackLoadingProgress("hbl_login_usinc_hbl_success");
            BackLogger.Log("Successfully logged in player");
            OnLoginComplete(onReady);
        }, error =>
        {
            // A wrong secret for an old pair leads to a creation, which stores a new pair and
            // comes back here. A second wrong secret then opens the retry pop-up, so the two
            // methods cannot call each other endlessly.
            error.Report("An error occurred while logging in a player: ");

            // The backend has lost the account, for example with its database. A pair that it has just given out is not replaced again.
            if (error.Code == KvError.WrongSecret && !isNewPlayer)
                GetRandomUsernameAndCreatePlayer(onReady);
            else
                Fail(error, "hbl_login_usinc_hbl_error", () => LoginPlayer(onReady));
        });
    }

    private void GetRandomUsernameAndCreatePlayer(Action onReady)
    {
        Trace("[ConexionManager] - GetRandomUsernameAndCreatePlayer");
        // A captain whom this device has cached keeps his name, and none is drawn. Spaces become
        // underscores: Ana Paz is sent as Ana_Paz.
        if (StoredAccount.LastName is not "" and var name)
        {
            CreatePlayer(name.Replace(' ', '_'), onReady);
            return;
        }

        Back.GetRandomName(drawn =>
        {
            BackLogger.Log($"Username: {drawn.Username} - DisplayName: {drawn.DisplayName}");
            CreatePlayer(drawn.Username, onReady);
        }, error => error.Report("[ConexionManager] - GetRandomName error: "));
    }

    private void CreatePlayer(string name, Action onReady)
    {
        BackLogger.Log("[ConexionManager] - CreatePlayer");
        TrackLoadingProgress("hbl_create_player_start");
        // The server time in ticks tells apart players with the same name; the display name goes
        // without it. It is read at each attempt, so a retry sends a new user name.
        var request = new KvCreatePlayerRequestDesc { UserName = $"{name}_{Back.GetServerDateTimeNow().Ticks}", DisplayName = name };
        Back.CreatePlayer(request, created =>
        {
            TrackLoadingProgress("hbl_create_player_success");
            BackLogger.Log("[ConexionManager] - CreatePlayer success: " + created.HublineId);
            isNewPlayer = true;
            // Must come before LoginPlayer, which takes the pair from StoredAccount and not from
            // this response.
            StoredAccount.Store(created.HublineId, created.HublineSecret);
            LoginPlayer(onReady);
        }, error =>
        {
            TrackLoadingProgress("hbl_create_player_error");
            error.Report("[ConexionManager] - CreatePlayer error: ");
            manager.PopUps.RetryActionPopUp(error, () => CreatePlayer(name, onReady));
        });
    }

    public void OnLoginComplete(Action onReady)
    {
        Trace("OnLoginComplete");
        TrackLoadingProgress("hbl_login_complete");
        TrackLoadingProgress("hbl_get_player_details_start");
        ShowPlayerId();
        // onReady runs only once the details have come. The retry repeats the whole method, so its
        // loading steps are tracked again.
        Back.GetPlayerDetails(_ =>
        {
            TrackLoadingProgress("hbl_get_player_details_success");
            Back.CrashLog($"GetPlayerDetails success - isFBLoggedin: {Back.FBIsLoggedIn()}");
            onReady();
        }, error =>
        {
            error.Report("[ConexionManager] - GetPlayerDetails error: ");
            Fail(error, "hbl_get_player_details_error", () => OnLoginComplete(onReady));
        });
    }

    public void Fail(KvError error, string step, Action retry)
    {
        // A lost connection is neither tracked nor written to the crash log; like other errors it
        // still opens the pop-up.
        if (!error.IsLostConnection())
        {
            TrackLoadingProgress(step);
            Back.CrashLog(ConnectionErrors.OtherError);
        }

        manager.PopUps.RetryActionPopUp(error, retry);
    }

    // ---- the end

    private void CompareWithCloud()
    {
        // A player created in this run goes on with the local save and is not compared.
        if (isNewPlayer)
            OnStartComplete();
        else
            manager.Cloud.Compare(_ => OnStartComplete(), error => manager.PopUps.RetryActionPopUp(error, CompareWithCloud));
    }

    private void OnStartComplete()
    {
        // Needs a current player, so this method may run only after a log-in. The result, whether
        // the account has changed, is not used here.
        StoredAccount.RememberCurrentPlayer();
        manager.Cloud.Open();
        if (manager.Cloud.IsAhead)
            manager.Save();
        ResultBook.BookTourAndHalves();
        // Taken and cleared before the call, so it runs once, and a callback that starts the
        // connection again can set a new one without losing it.
        var ready = onStartCompleteCallback;
        onStartCompleteCallback = null;
        ready?.Invoke();
    }

    /// <summary>For testers: a label tagged "Post" shows the backend id.</summary>
    private static void ShowPlayerId()
    {
        if (Back.CurrentPlayer is { } player)
            Scenes.FindByTag("Post")?.Get<Label>()?.Text = player.hublineID;
    }

    /// <summary>
    /// Writes to both logs; the breadcrumb, if given, replaces the line in the crash log only.
    /// </summary>
    private static void Trace(string line, string? breadcrumb = null)
    {
        BackLogger.Log(line);
        Back.CrashLog(breadcrumb ?? line);
    }
}
