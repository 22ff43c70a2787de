namespace Sevens.Competitions;

/// <summary>Jumps to the challenge screen, once, if a push message came before the first screen was ready.</summary>
public sealed class CheckToGoToChallenge : Component, IUIStart
{
    public void OnMenuReady()
    {
        bool wasInvited = PersistenceUtils.GetInt(ConnectionStart.InviteKey) == 2;
        PersistenceUtils.SetInt(ConnectionStart.InviteKey, 1);
        if (wasInvited)
            LoadMultipleScenes.Current!.GoToScreen(ScreensUIID.screen_challenge, true);
    }
}
