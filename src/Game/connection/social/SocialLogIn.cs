using LinkError = Sevens.Backend.KvLinkError.Error;

namespace Sevens.Connection;

/// <summary>
/// Signs in to the social network and links that account to the captain. If either is linked already, the player chooses on a conflict screen.
/// A sign-in outlasts the run only after a link or a load has succeeded; otherwise the next start would save this captain over another.
/// </summary>
internal sealed class SocialLogIn(ConexionManager manager)
{
    public bool fbLogin;

    /// <summary>What went wrong last, in English, for testers.</summary>
    public string logText = "";

    /// <summary>The link error that waits for the player's choice.</summary>
    public KvLinkFacebookAccountError? Conflict { get; private set; }

    /// <summary>The copy of this captain in the cloud that waits for the player's choice.</summary>
    public CloudCopy? OtherCopy => Conflict == null ? manager.Cloud.Other : null;

    /// <summary>The profile of the captain whom the player may choose instead of this one; null if it cannot be read.</summary>
    public PlayerInfoAux? OtherCaptain => Conflict == null ? manager.Cloud.Other?.Profile : accountHolder;

    private PlayerInfoAux? accountHolder;

    /// <summary>A link or a load is under way, or waits at its retry pop-up.</summary>
    public bool IsBusy { get; private set; }

    private static TavrelBack Back => TavrelBack.Instance;

    /// <summary>Where the log-in screens lead: a newcomer names his captain first.</summary>
    public static string NextScreen => TutorialManager.FTUEstep == 2 ? nameof(ScreensUIID.screen_character_customization_name) : nameof(ScreensUIID.screen_start);

    public void SignIn(Action? onSuccess, Action? onFailure)
    {
        BackLogger.Log("[ConexionManager] - FBLogin");
        Back.FBLogin(_ =>
        {
            BackLogger.Log("[ConexionManager] - FBLogin success");
            OnFBLoginSuccess();
            onSuccess?.Invoke();
        }, error =>
        {
            BackLogger.Log($"[ConexionManager] - FBLogin error: {error.ErrorDescription} -> {error.ErrorData}");
            onFailure?.Invoke();
        });
    }

    /// <summary>Drops a sign-in that has led to no link.</summary>
    public void Abandon()
    {
        Conflict = null;
        fbLogin = false;
        Back.FBLogOut();
    }

    /// <summary>Another captain may have taken over the account since the start, which ends this sign-in.</summary>
    public void CheckSignIn() => Back.LinkFacebookAccount(Back.FBAccessTokenString, forceLink: false, null, error =>
    {
        if (error.ErrorCode == LinkError.FacebookAccessTokenInvalid)
            EndSignIn();
    });

    /// <summary>The backend has ended the sign-in.</summary>
    public void EndSignIn()
    {
        Abandon();
        manager.PopUps.Tell("account/signed out");
    }

    public void SignOut()
    {
        Log.Info("[ConexionManager] - FBLogout");
        Abandon();
        manager.Friends.ClearFBFriendsList();
        Game.Quit();
    }

    // ---- linking

    private void OnFBLoginSuccess()
    {
        BackLogger.Log("FB is logged in");
        BackLogger.Log("Trying to link Hubline account");
        fbLogin = true;
        Link(isForced: false, error =>
        {
            if (error.ErrorCode == LinkError.FacebookAccountLinkedWithAnotherPlayer)
                ResolveOrAsk(error);
            else if (error.ErrorCode == LinkError.PlayerAlreadyLinkedWithFacebook)
                ShowConflict(error);
            else
                GiveUp(error.ErrorDescription);
        });
    }

    private void GiveUp(string errorDescription)
    {
        IsBusy = false;
        Abandon();
        manager.PopUps.TellFailure(errorDescription);
    }

    // The other player may have a copy of this very captain: then there is nothing to choose, and he goes on with that account.
    private void ResolveOrAsk(KvLinkFacebookAccountError error)
    {
        string id = error.ErrorData.HublineID ?? "";
        IsBusy = true;
        Back.GetPlayersData(ConexionManager.PLAYER_DATA_KEY_CUSTOMIZATION, [id], answer =>
        {
            IsBusy = false;
            var own = PlayerSaveData.Instance.version;
            accountHolder = StrangerProfile.Read(answer.ValuesByPlayerId.GetValueOrDefault(id)?.JsonValue);
            if (own.IsNumbered && accountHolder?.captain == own.captain)
                LogInLinkedPlayer(CompareCaptains);
            else
                ShowConflict(error);
        }, failure => GiveUp(failure.ErrorDescription));
    }

    public void ForceLink()
    {
        BackLogger.Log("FBErrorLinkFBAccountOverride");
        Link(isForced: true, error =>
        {
            logText = "Error linking Hubline account -Error code " + error.ErrorCode;
            if (error.ErrorCode == LinkError.FacebookAccountLinkedWithAnotherPlayer)
                logText += " " + DescribeOtherPlayer(error);
            manager.PopUps.TellFailure(error.ErrorDescription);
        });
    }

    private void Link(bool isForced, Action<KvLinkFacebookAccountError> onFailure)
    {
        IsBusy = true;
        Back.LinkFacebookAccount(Back.FBAccessTokenString, isForced, linked =>
        {
            BackLogger.Log($"Successfully linked Hubline account: {linked.FacebookName} ({linked.FacebookId})");
            Conflict = null;
            CompareCaptains();
        }, error =>
        {
            BackLogger.Log("Error linking Hubline account - Error code " + error.ErrorCode);
            BackLogger.Log(error.ErrorDataStr);
            IsBusy = false;
            onFailure(error);
        });
    }

    private void ShowConflict(KvLinkFacebookAccountError error)
    {
        Conflict = error;
        if (error.ErrorCode == LinkError.FacebookAccountLinkedWithAnotherPlayer)
        {
            logText = DescribeOtherPlayer(error);
            GoTo(nameof(ScreensUIID.screen_facebook_link_or_new));
            return;
        }

        BackLogger.Log("Current user already linked to another FB Account: )");
        logText = $"This Hubline user is already linked\nto another FB account ({error.ErrorData.FacebookName} | {error.ErrorData.FacebookID})";
        GoTo(nameof(ScreensUIID.screen_facebook_new));
    }

    private static string DescribeOtherPlayer(KvLinkFacebookAccountError error)
    {
        BackLogger.Log($"Account linked to another player ({error.ErrorData.HublineID})");
        return $"This Facebook account is already linked\nto another user ({error.ErrorData.HublineID})";
    }

    // The menu refuses a screen change while another one runs.
    public void GoTo(string screen) => manager.StartRoutine(GoWhenReady(screen));

    private static IEnumerator<Wait> GoWhenReady(string screen)
    {
        while (LoadMultipleScenes.Current is { IsChanging: true })
            yield return Wait.NextFrame;
        LoadMultipleScenes.Current?.GoToScreen(screen, false);
    }

    // ---- the same captain, who may have played elsewhere

    private void CompareCaptains() => manager.Cloud.Compare(hasChanged =>
    {
        IsBusy = false;
        Back.FBKeepSignIn();
        TakeAccount();
        manager.Save(); // friends read the saved profile
        manager.Friends.FBGetFriends();
        if (hasChanged)
            ReopenMenu();
        else
            GoTo(manager.Cloud.Other == null ? NextScreen : nameof(ScreensUIID.screen_facebook_link_or_new));
    }, error => manager.PopUps.RetryActionPopUp(error, CompareCaptains, goBack: () =>
    {
        Abandon();
        ReturnToFormerAccount();
    }));

    public void KeepOwnCopy()
    {
        manager.Cloud.KeepOwn();
        GoTo(NextScreen);
    }

    public void TakeOtherCopy()
    {
        if (manager.Cloud.TakeOther())
            ReopenMenu();
        else
            manager.PopUps.RetryActionPopUp(null, TakeOtherCopy, goBack: static () => { });
    }

    // ---- loading the other captain

    public void LoadLinkedPlayer()
    {
        BackLogger.Log("FBErrorLoadLinkedUser");
        LogInLinkedPlayer(LoadProgress);
    }

    /// <summary>Uploads stop from here until the captain of that player is loaded, or the former account is logged in again.</summary>
    private void LogInLinkedPlayer(Action onLoggedIn)
    {
        IsBusy = true;
        manager.Cloud.Close();
        Back.LoginPlayerUsingFacebook(Back.FBAccessTokenString, _ =>
        {
            BackLogger.Log("Successfully logged in linked Hubline account");
            onLoggedIn();
        }, error =>
        {
            logText = "Error logging in linked Hubline account";
            error.Report(logText + ": ");
            IsBusy = false;
            manager.Cloud.Open();
            if (Conflict == null)
                Abandon(); // no conflict screen waits for another try
            manager.PopUps.TellFailure(error.ErrorDescription);
        });
    }

    private void LoadProgress() => manager.Cloud.Load(() =>
    {
        ForgetFormerCaptain();
        Back.FBKeepSignIn();
        IsBusy = false;
        Conflict = null;
        manager.Friends.FBGetFriends();
        BeginAsLoadedCaptain();
    }, error =>
    {
        StoredAccount.IsReplacingCaptain = false;
        manager.PopUps.RetryActionPopUp(error, LoadProgress, goBack: ReturnToFormerAccount);
    }, beforeReplacing: () => StoredAccount.IsReplacingCaptain = true);

    private void ReturnToFormerAccount() => manager.StartUp.TryLoginWithHublineSecret(() =>
    {
        IsBusy = false;
        manager.Cloud.Open();
    });

    /// <summary>The stored ids name the former captain's accounts: the loaded one must never be saved into them.</summary>
    public static void ForgetFormerCaptain()
    {
        Back.ForgetAccounts();
        StoredAccount.IsReplacingCaptain = false;
    }

    /// <summary>The logged-in account and the captain of this device belong together from now on.</summary>
    private void TakeAccount()
    {
        manager.Cloud.Open();
        if (StoredAccount.RememberCurrentPlayer())
        {
            manager.Challenges.Forget();
            ChallengeSingleton.SetInstanceNull();
        }

        ResultBook.BookTourAndHalves();
    }

    public void BeginAsLoadedCaptain()
    {
        PlayerSaveData.Instance.signInRewarded = true; // he was rewarded when his account was linked
        TakeAccount();
        ReopenMenu();
    }

    // Every screen shows the former captain.
    private static void ReopenMenu()
    {
        TutorialManager.FTUEstep = 0;
        transitionVideoManager.GoTo(nameof(ScreensUIID.screen_start));
    }
}
