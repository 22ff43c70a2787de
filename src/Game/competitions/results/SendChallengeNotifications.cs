/*
 * Leaves the result screen: Send books the waiting results first, then chooses the next screen by
 * mode.
 */
namespace Sevens.Competitions;

/// <summary>The result screen's "Next" step: books the result in its competition and opens that mode's screen.</summary>
public sealed class SendChallengeNotifications : Component
{
    public void Send()
    {
        var settings = matchData.Instance;
        ResultBook.Book();
        // Left set, this would hide the rematch button on the next result screen.
        settings.rematching = false;
        switch (settings.gameMode)
        {
            case matchData.GameMode.local:
                GoTo(nameof(ScreensUIID.screen_local_select_team));
                break;
            // At any other tutorial step a tour match falls through to the last case.
            case matchData.GameMode.worldtour when TutorialManager.FTUEstep == 2:
                TutorialManager.TrackTutorialProgress("login_screen_reached", true);
                GoTo(nameof(ScreensUIID.screen_facebook_login));
                break;
            case var mode:
                // Modes without a competition screen return to the start screen; only the tour's
                // is also set as last screen.
                GoTo(settings.CompetitionScreen ?? nameof(ScreensUIID.screen_start), setAsLastScreen: mode == matchData.GameMode.worldtour);
                break;
        }
    }

    private static void GoTo(string screen, bool setAsLastScreen = false) => LoadMultipleScenes.Current!.GoToScreen(screen, setAsLastScreen);
}
