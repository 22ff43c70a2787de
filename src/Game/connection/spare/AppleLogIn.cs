/*
 * Links an Apple id to a backend account and logs in with a stored one. After a link,
 * OnAppleLoginSuccess either loads the existing player's captain or keeps this one for a new
 * player; both ways store the id, which TryLoginWithAppleId reads later. The cloud is closed
 * before the link and has to be opened again on each way out, be it success, error or going back.
 */
namespace Sevens.Connection;

/// <summary>Sign-in with an Apple id. This edition has no dialog for it and the backend refuses it, so no screen offers it.</summary>
internal sealed class AppleLogIn(ConexionManager manager)
{
    private static TavrelBack Back => TavrelBack.Instance;

    /// <summary>Starts nothing in this edition, and calls neither action.</summary>
    public void AppleIdLogin(Action? onSuccess, Action? onFailure) => Log.Info("[ConexionManager] - AppleIdLogin");

    public void OnAppleLoginSuccess(AppleUserInfo user)
    {
        Log.Info("[ConexionManager] - OnAppleLoginSuccess: " + user.DisplayName);
        // Uploads stop while the account changes, so this captain is not saved over the one of the
        // linked player.
        manager.Cloud.Close();
        Back.LinkAppleAccount(user.UserId, user.DisplayName, linked =>
        {
            BackLogger.Log("Successfully linked Hubline account");
            BackLogger.Log(linked.ExistingPlayer ? "EXISTING PLAYER" : "NEW PLAYER");
            // The current player takes the linked id before either branch runs, since both go on
            // to work with that account. Spaces in the name become underscores: "Ana Maria" gives
            // "Ana_Maria".
            Back.ChangeCurrentPlayerHublineId(linked.HublineId, user.DisplayName.Replace(' ', '_'));
            if (linked.ExistingPlayer)
                LoadExistingPlayer(linked.HublineId, user);
            else
                BeginNewPlayer(linked.HublineId, user);
        }, error =>
        {
            BackLogger.Log("Error linking Hubline account - Error code " + error.ErrorCode);
            BackLogger.Log(error.ErrorDataStr);
            // Nothing was linked, so uploads resume and the player goes on with the captain he
            // has.
            manager.Cloud.Open();
            manager.Social.GoTo(SocialLogIn.NextScreen);
        });
    }

    private void LoadExistingPlayer(string id, AppleUserInfo user)
    {
        matchData.Instance.gameMode = matchData.GameMode.challenge;
        // The replacing flag is set just before the captain is overwritten. Both outcomes clear
        // it: success through ForgetFormerCaptain, an error directly.
        manager.Cloud.Load(() =>
        {
            // The order matters: the former captain's ids are forgotten first, then the new ones
            // are stored. The last call opens the cloud and reopens the menu.
            SocialLogIn.ForgetFormerCaptain();
            Store(id, user);
            manager.Social.BeginAsLoadedCaptain();
        }, error =>
        {
            StoredAccount.IsReplacingCaptain = false;
            // A retry repeats the whole load with the same id. Going back logs in to the former
            // account, and the cloud opens only once that login is ready.
            manager.PopUps.RetryActionPopUp(error, () => LoadExistingPlayer(id, user), goBack: () => manager.StartUp.TryLoginWithHublineSecret(manager.Cloud.Open));
        }, beforeReplacing: () => StoredAccount.IsReplacingCaptain = true);
    }

    private void BeginNewPlayer(string id, AppleUserInfo user)
    {
        Back.SetPlayerDetails(user.DisplayName, user.DisplayName, ptSuccessCallback: null, ptErrorCallback: null);
        // The cloud opens before the save, because uploads are stopped while it is closed.
        manager.Cloud.Open();
        manager.Save();
        Store(id, user);
        manager.Social.GoTo(SocialLogIn.NextScreen);
    }

    private static void Store(string id, AppleUserInfo user)
    {
        StoredAccount.Store(id, "");
        StoredAccount.Set(StoredAccount.PPREFS_APPLEID, user.UserId);
        StoredAccount.Set(StoredAccount.PPREFS_APPLEUSERNAME, user.DisplayName);
    }

    public void TryLoginWithAppleId(Action onReady)
    {
        string appleId = StoredAccount.Get(StoredAccount.PPREFS_APPLEID);
        // Without a stored Apple id the login with the Hubline secret takes over and receives the
        // same onReady.
        if (appleId == "")
        {
            manager.StartUp.TryLoginWithHublineSecret(onReady);
            return;
        }

        ConnectionStart.TrackLoadingProgress("hbl_login_using_appleid_start");
        var request = new KvLogInUsingAppleIdRequestDesc { AppleId = appleId, AppleUsername = StoredAccount.Get(StoredAccount.PPREFS_APPLEUSERNAME) };
        Back.LoginPlayerUsingAppleId(request, _ =>
        {
            ConnectionStart.TrackLoadingProgress("hbl_login_usinc_appleid_success");
            BackLogger.Log("Successfully logged in player");
            manager.StartUp.OnLoginComplete(onReady);
        }, error =>
        {
            error.Report("An error occurred while logging in a player: ");
            // The retry handed over here starts again from the stored id and keeps onReady, so the
            // start can still go on after a failure.
            manager.StartUp.Fail(error, "hbl_login_using_appleid_error", () => TryLoginWithAppleId(onReady));
        });
    }

    public void OnAppleLoginError(string error) => throw NotInThisEdition();

    public void AppleIdErrorLoadLinkedAppleUser() => throw NotInThisEdition();

    public void AppleIdErrorLinkAppleAccountOverride() => throw NotInThisEdition();

    private static NotSupportedException NotInThisEdition() => new("Signing in with an Apple id is not implemented in this edition.");
}

/// <summary>What the platform's sign-in dialog answers. Only the display name may be logged.</summary>
internal sealed class AppleUserInfo
{
    public string UserId { get; init; } = "";
    public string Email { get; init; } = "";
    public string DisplayName { get; init; } = "";
    public string IdToken { get; init; } = "";
    public string Error { get; init; } = "";
    public int UserDetectionStatus { get; init; }
}
