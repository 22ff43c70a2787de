/*
 * Runs start-up as a chain of callbacks: open the backend, fetch server information, start the
 * social library, log in with its token if there is one, start purchases, then answer the callers
 * of Init. Each step receives or calls its successor on success and on failure alike. The callers'
 * callbacks gather in one delegate, which Init_Steps_4 empties. After EndSession, the next Init
 * joins the chain again at the social library, so the earlier steps run only once.
 */
using Sevens.Service;

namespace Sevens.Backend;

// The start-up sequence. No step can stop it: each one goes on after a failure or a time-out.
public sealed partial class TavrelBack
{
    /// <summary>
    /// In seconds, so 25 steps per second.
    /// </summary>
    private const float DefaultPhysicsStep = 0.04f;

    // Real seconds.
    private const float ServerInformationTimeout = 30;
    /// <summary>
    /// Applies separately to starting the social library and to starting purchases.
    /// </summary>
    private const float StepTimeout = 10;

    private Action<KvInitBackendResponse>? initSuccessCallback;
    private Action<string>? trackLoadProgressFunction;
    private KvLogInUsingFacebookError? socialLoginError;
    /// <summary>
    /// The first two stay set once start-up has begun and ended; the third lasts from EndSession to
    /// the next Init.
    /// </summary>
    private bool initBegan, initEnded, sessionWasEnded;

    /// <summary>Counts the calls of <see cref="EndSession"/>, so that a log-in from before one can be dropped.</summary>
    private int logOuts;

    /// <summary>Opens the backend and starts the other services. A second call is answered too, and starts nothing again.</summary>
    /// <param name="trackLoadProgressFunction">Gets the name of each loading step.</param>
    public void Init(Action<KvInitBackendResponse>? ptSuccessCallback, Action<string>? trackLoadProgressFunction = null)
    {
        // Added rather than assigned, so calls made while start-up is running are all answered at
        // its end.
        initSuccessCallback += ptSuccessCallback;
        this.trackLoadProgressFunction = trackLoadProgressFunction ?? this.trackLoadProgressFunction;
        // The delay of 0 keeps the answer out of this call. The flag must be read here, before the
        // next line clears it.
        if (initEnded)
            Background.After(0, sessionWasEnded ? StartSocialLibrary : Init_Steps_4);
        sessionWasEnded = false;
        if (initBegan)
            return;
        // Set before the steps run, so that an Init called during them only adds its callback.
        initBegan = true;
        StartAdverts();
        Init_Steps_1();
    }

    /// <summary>Logs the player out on this device. The next <see cref="Init"/> logs in again whoever is signed in to the social network.</summary>
    internal void EndSession()
    {
        CurrentPlayer = null;
        session = null;
        // Otherwise the next Init would report the failed log-in of the session that has just
        // ended.
        socialLoginError = null;
        sessionWasEnded = true;
        alreadyCheckedInAsActivePlayerThisSession = false;
        logOuts++;
    }

    public void TrackLoadingProgress(string loadingStep) => trackLoadProgressFunction?.Invoke(loadingStep);

    private void Init_Steps_1()
    {
        Time.Step = DefaultPhysicsStep;
        CancelAllLocalNotifications();
        // A reference of 0 makes GetServerDateTimeNow use the device's clock until the server's
        // time arrives.
        MarkReferenceTime(0);
        TrackLoadingProgress("get_server_info_start");
        OpenBackend(() => GetServerInfoOnLauch(Init_Steps_2));
    }

    private void Init_Steps_2()
    {
        // Also reached after a failed request: the name reports the end of the step, not its
        // success.
        TrackLoadingProgress("get_server_info_complete");
        StartAnalytics();
        Step("Activating PlayGamesPlatform", "activate_google_play_games");
        Step("AuthenticateGoogleUser", "authenticate_google_user");
        AuthenticateGoogleUser(silent: true, ptSuccessCallback: null, ptErrorCallback: null);
        Step("Starting the advert network", "init_advert_network");
        StartSocialLibrary();
    }

    private void Init_Steps_3() => WaitAtMost(StepTimeout, InitIAPs, Init_Steps_4);

    private void Init_Steps_4()
    {
        // Set before the callbacks run, so that one of them can call Init again and still get an
        // answer.
        initEnded = true;
        var waiting = initSuccessCallback;
        // Emptied before the invocation; a callback added during it then waits for its own answer,
        // and nobody is called twice.
        initSuccessCallback = null;
        waiting?.Invoke(new KvInitBackendResponse(!KvCachePlayer.HasCachedData(), socialLoginError));
    }

    // ---- server information

    private void GetServerInfoOnLauch(Action next)
    {
        LogWithBreadcrumb("GetServerInfoOnLauch");
        Send(new GetServerInformationRequest(), null, ServerInformationTimeout, Received,
            error => Failed(error.Description, MultiTypeValueToString(error.Data, false)));

        void Received(ServerInformation information)
        {
            string body = information.Values.ToJsonString();
            try
            {
                serverInfoData.FromJsonOverwrite(body);
            }
            catch (FormatException unreadable)
            {
                // Failed goes on to the next step itself, so the return below keeps the chain from
                // running twice.
                Failed(unreadable.Message, body);
                return;
            }

            BackLogger.Log("GetServerInfoOnLauch OK");
            BackLogger.Log("Response: " + body);
            CrashLog("GetServerInfoOnLauch OK: " + body);
            OnServerInfoDataReceived();
            BackLogger.Log(
                $"min_time_after_rewarded_video_to_allow_interstitial_seconds: {serverInfoData.min_time_after_rewarded_video_to_allow_interstitial_seconds}");
            BackLogger.Log($"show_interstitials_on_first_run: {serverInfoData.show_interstitials_on_first_run}");
            next();
        }

        // Start-up goes on with the device's clock and the default physics step, which
        // Init_Steps_1 has set.
        void Failed(string error, string body)
        {
            BackLogger.Log("GetServerInfoOnLauch Error");
            BackLogger.Log($"Error: {error} | {body}");
            CrashLog($"GetServerInfoOnLauch Error: {error} | {body}");
            next();
        }
    }

    private void OnServerInfoDataReceived()
    {
        // Comes first, because the clock and the physics step below are taken from these values.
        serverInfoData.ResetImpossibleValues();
        MarkReferenceTime(serverInfoData.server_time_ms);
        // 50 steps give 0.02 seconds. Anything below 1 keeps the default, which also rules out a
        // division by zero.
        if (serverInfoData.physics_steps_per_second is >= 1 and var steps)
        {
            BackLogger.Log($"Using physics step received from server: 1/{steps}");
            Time.Step = 1f / steps;
        }
    }

    // ---- the social network: whoever is still signed in there is logged in with that

    private void StartSocialLibrary()
    {
        currentAccessToken = null;
        BackLogger.Log($"FB.IsInitialized: {Social.IsInitialized}");
        // Already true when a log-in follows EndSession and the library was started before; only
        // the activation is repeated then.
        if (Social.IsInitialized)
        {
            ActivateSocialLibrary();
            return;
        }

        LogWithBreadcrumb("Initializing FB...");
        TrackLoadingProgress("facebook_init_start");
        WaitAtMost(StepTimeout, Social.Init, () =>
        {
            TrackLoadingProgress("facebook_init_complete");
            LogWithBreadcrumb($"FB initialized - isLoggedIn: {Social.IsLoggedIn} - IsInitialized: {Social.IsInitialized}");
            // Has to be asked, because this callback also runs when the time is up.
            if (Social.IsInitialized)
            {
                ActivateSocialLibrary();
                return;
            }

            LogWithBreadcrumb("FB Error - Not initialized");
            TrackLoadingProgress("facebook_init_error");
            Init_Steps_3();
        });
    }

    private void ActivateSocialLibrary()
    {
        Step("FB Activating App", "facebook_activate_app");
        Social.ActivateApp();
        OnFBInitSuccess();
    }

    private void OnFBInitSuccess()
    {
        TrackLoadingProgress("facebook_init_success");
        LogWithBreadcrumb("OnFBInitSuccess");
        // No token means that nobody is signed in. That is no error, so none is recorded.
        if (Social.CurrentAccessToken is not { } token)
        {
            BackLogger.Log("FB is NOT logged in");
            Step("FB is not logged in", "facebook_init_not_logged_in");
            Init_Steps_3();
            return;
        }

        BackLogger.Log("FB is logged in");
        BackLogger.Log("Trying to log in using linked Hubline account");
        Step("FB is logged in. LoginPlayerUsingFacebook. FBID: " + token.UserId, "hb_login_using_facebook_start");
        LoginPlayerUsingFacebook(token.TokenString, _ =>
        {
            LogWithBreadcrumb("Successfully logged in linked Hubline account");
            TrackLoadingProgress("hb_login_using_facebook_success");
            Init_Steps_3();
        }, error =>
        {
            // Stored before going on, because Init_Steps_4 hands it to the callers and may run
            // within the call below.
            socialLoginError = error;
            BackLogger.Log("Error logging in linked Hubline account");
            BackLogger.Log(error.ErrorData);
            Step("Error logging in linked Hubline account: " + error.ErrorData, "hb_login_using_facebook_error");
            Init_Steps_3();
        });
    }

    /// <summary>
    /// Reports to the crash log and the progress tracker; LogWithBreadcrumb writes to the crash log
    /// and the tester's log instead.
    /// </summary>
    private void Step(string breadcrumb, string loadingStep)
    {
        CrashLog(breadcrumb);
        TrackLoadingProgress(loadingStep);
    }

    private void LogWithBreadcrumb(string line)
    {
        BackLogger.Log(line);
        CrashLog(line);
    }

    /// <summary>Calls <paramref name="next"/> once: when the step reports its end, or after so many real seconds.</summary>
    private static void WaitAtMost(float seconds, Action<Action> step, Action next)
    {
        // Shared by the timer and the step, and separate for each call of WaitAtMost.
        bool wentOn = false;
        Background.After(seconds, GoOn);
        step(GoOn);

        void GoOn()
        {
            // Whoever comes second is ignored. If a step with a limit of 10 seconds reports after
            // 12, the chain has long moved on.
            if (wentOn)
                return;
            // Set before going on, so that an exception in the next step can't make the timer
            // start it again.
            wentOn = true;
            next();
        }
    }
}
