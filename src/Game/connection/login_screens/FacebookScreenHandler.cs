/*
 * Carries out the presses on the log-in and conflict screens by passing them to ConexionManager
 * and its Social part. LogIn raises a busy flag, and whichever callback comes lowers it again. The
 * conflict methods first look at Social.OtherCopy: if it is set, the choice is between two copies
 * of one captain, otherwise it concerns an account that is linked elsewhere or a captain who has
 * another name.
 */
namespace Sevens.Connection;

/// <summary>The buttons of the log-in screen and of its two conflict screens.</summary>
public sealed partial class FacebookScreenHandler : Component, IUIStart
{
    /// <summary>The busy indicator. It is marked as a pop-up, so the screen takes no input while it is shown.</summary>
    public SceneObject loading = null!;

    private bool isSigningIn;

    /// <summary>
    /// Replaces the target that was stored when the screen was built. The conflict screens are
    /// built without a GoToScreenUI, hence the null check.
    /// </summary>
    public void OnMenuReady() => Object.Get<GoToScreenUI>()?.gotoScreen = SocialLogIn.NextScreen;

    /// <summary>
    /// Worked out anew each frame from both sources, so a value set elsewhere lasts only until the
    /// next frame.
    /// </summary>
    protected override void OnFrame() => loading.Active = isSigningIn || ConexionManager.instance?.Social.IsBusy == true;

    protected override void OnDisabled()
    {
        // The callback may still be outstanding when the screen goes; the reset keeps the
        // indicator from being up at the next visit.
        isSigningIn = false;
        loading.Active = false;
    }

    public void OnFacebookLogin() => LogIn("login_facebook", KvAnalytics.EVENT_LINK_FACEBOOK_ACCOUNT, static (connection, done, failed) => connection.FBLogin(done, failed));

    private void LogIn(string step, string analyticsEvent, Action<ConexionManager, Action, Action> start)
    {
        if (ConexionManager.instance is not { } connection)
        {
            LoadMultipleScenes.Current?.Tell(Texts.Get("No Internet connection"));
            return;
        }

        Track(step + "_start");
        // Shows the indicator at once instead of at the next OnFrame.
        isSigningIn = loading.Active = true;
        // For "login_facebook" the steps are login_facebook_start, then either
        // login_facebook_success and customization_screen, or login_facebook_error alone.
        start(connection, () => End(step + "_success", "customization_screen"), () => End(step + "_error"));
        TavrelBack.Instance.AnalyticsLogEvent(analyticsEvent);

        void End(params string[] steps)
        {
            Track(steps);
            isSigningIn = false;
        }
    }

    public void OnLoginLinkedUser()
    {
        if (ConexionManager.instance is { Social.OtherCopy: not null } connection)
        {
            connection.Social.TakeOtherCopy();
            return;
        }

        matchData.Instance.gameMode = matchData.GameMode.challenge;
        ConexionManager.instance?.FBErrorLoadLinkedUser();
    }

    /// <summary>
    /// Serves both "account/mine" and "account/move": without a second copy, each links the account
    /// to the captain on this device.
    /// </summary>
    public void OnLinkFBToThisUser()
    {
        if (ConexionManager.instance is { Social.OtherCopy: not null } connection)
            connection.Social.KeepOwnCopy();
        else
            ConexionManager.instance?.FBErrorLinkFBAccountOverride();
    }

    /// <summary>Leaves a conflict undecided, which signs out again. Between two copies of one captain the next start asks again.</summary>
    public void OnLeaveConflict()
    {
        if (ConexionManager.instance is { Social.OtherCopy: not null })
        {
            // Skips Abandon and goes on to the usual next screen, whereas the other conflicts lead
            // back to the log-in screen.
            LoadMultipleScenes.Current!.GoToScreen(SocialLogIn.NextScreen, false);
            return;
        }

        ConexionManager.instance?.Social.Abandon();
        LoadMultipleScenes.Current!.GoToScreen(ScreensUIID.screen_facebook_login, false);
    }

    /// <summary>
    /// Also the way on for a player who presses the sign-in button while signed in already. It
    /// needs the GoToScreenUI that only the log-in screen is given.
    /// </summary>
    public void OnPlayAsGuest()
    {
        Track("play_as_guest", "customization_screen");
        Object.Get<GoToScreenUI>()!.OnClick();
    }

    private static void Track(params string[] steps)
    {
        foreach (string step in steps)
            TutorialManager.TrackTutorialProgress(step, true);
    }
}
