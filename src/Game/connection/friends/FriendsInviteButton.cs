namespace Sevens.Connection;

/// <summary>Copies an invitation with the address of the game's store page to the clipboard. Without that address it is hidden.</summary>
public sealed class FriendsInviteButton : Component
{
    public static bool IsAvailable => ConexionManager.STORE_URL != "";

    public void OnClick()
    {
        string text = Texts.Get("Invite Text") + "  " + ConexionManager.STORE_URL;
        BackLogger.Log("Invite Text: " + text);
        Game.Current.Platform.CopyText(text);
        LoadMultipleScenes.Current?.Tell(Texts.Get("friends/copied"));
        TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.EVENT_SHARE_PRESSED);
    }

    public void InviteFriendsAnalytics() => TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.EVENT_INVITE_FRIENDS);
}
