namespace Sevens.Competitions;

/// <summary>The result screen's "Next" step: books the result in its competition and opens that mode's screen.</summary>
public sealed class SendChallengeNotifications : Component
{
    public void Send()
    {
        var settings = matchData.Instance;
        ResultBook.Book();
        switch (settings.gameMode)
        {
            case matchData.GameMode.challenge or matchData.GameMode.challengeReceive:
                GoTo(nameof(ScreensUIID.screen_challenge));
                break;
            case matchData.GameMode.seasson:
                GoTo(settings.seasonScreen);
                break;
            case matchData.GameMode.tournament:
                GoTo(settings.tournamentScreen);
                break;
            case matchData.GameMode.local:
                GoTo(nameof(ScreensUIID.screen_local_select_team));
                break;
            case matchData.GameMode.worldtour when TutorialManager.FTUEstep == 2:
                TutorialManager.TrackTutorialProgress("login_screen_reached", true);
                GoTo(nameof(ScreensUIID.screen_facebook_login));
                break;
            case matchData.GameMode.worldtour:
                GoTo(nameof(ScreensUIID.screen_world_tour), setAsLastScreen: true);
                break;
            default:
                GoTo(nameof(ScreensUIID.screen_start));
                break;
        }
    }

    private static void GoTo(string screen, bool setAsLastScreen = false) => LoadMultipleScenes.Current!.GoToScreen(screen, setAsLastScreen);
}
