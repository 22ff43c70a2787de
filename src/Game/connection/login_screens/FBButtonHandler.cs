namespace Sevens.Connection;

/// <summary>A button that opens the log-in screen for a player who is not signed in.</summary>
public sealed class FBButtonHandler : Component
{
    public void OnClick()
    {
        if (TavrelBack.Instance.IsLoggedInToAppleOrFacebook())
            return;
        LoadMultipleScenes.Current?.GoToScreen(ScreensUIID.screen_facebook_login, true);
        TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.EVENT_MENU_OPEN, new KvEventParameter(KvAnalytics.PARAM_MENU_ID, "fb_login"));
    }
}
