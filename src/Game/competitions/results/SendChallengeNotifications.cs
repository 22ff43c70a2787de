namespace Sevens.Competitions;

/// <summary>The result screen's "Next" step: records the result in its mode and opens that mode's screen.</summary>
public sealed class SendChallengeNotifications : Component
{
    private bool wasRecorded;

    protected override void OnEnabled() => wasRecorded = false;

    public void Send()
    {
        var settings = matchData.Instance;
        Record();
        switch (settings.gameMode)
        {
            case matchData.GameMode.challenge or matchData.GameMode.challengeReceive:
                GoTo(nameof(ScreensUIID.screen_challenge));
                break;
            case matchData.GameMode.seasson:
                GoTo(settings.seasonScreen);
                break;
            case matchData.GameMode.tournament:
                GoTo(settings.tournamentScreen); // the cup applies the result when it opens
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

    /// <summary>Records a league's match day, or stores and sends the played half of a challenge, once. Does nothing in other modes.</summary>
    public void Record()
    {
        if (wasRecorded)
            return;
        wasRecorded = true;
        var settings = matchData.Instance;
        if (settings.gameMode == matchData.GameMode.seasson)
        {
            RecordMatchDay(settings);
        }
        else if (settings.gameMode == matchData.GameMode.challenge)
        {
            ChallengeSingleton.GetInstance().CreateChallenge(Own(), Rival(), settings.partialResultHome, settings.partialResultAway);
            Notify("Push Notification You were challenged");
        }
        else if (settings.gameMode == matchData.GameMode.challengeReceive)
        {
            Notify("Push Notification Challenge Finished");
            ChallengeSingleton.GetInstance().EndChallenge(Rival(), Own(), settings.partialResultHome, settings.partialResultAway);
        }
    }

    private static string Own() => matchData.Instance.homeTeam.country?.shortName ?? "";

    private static string Rival() => matchData.Instance.awayTeam.country?.shortName ?? "";

    private static void Notify(string textKeys) => ConexionManager.instance?.SendLocalizedPushNotification(textKeys + " Title", textKeys + " Message");

    private void RecordMatchDay(matchData settings)
    {
        var ligueManager = LigueManager.AddPassive(new SceneObject("ligue", Object));
        (ligueManager.liguenumber, ligueManager.teams) = (settings.seasonActualNumber, settings.seasonNumberOfTeams);
        if (!ligueManager.TryLoad())
            return;
        ligueManager.SimulateMatchs(MatchScore.Own, MatchScore.Rival);
        ligueManager.SaveData();
    }

    private static void GoTo(string screen, bool setAsLastScreen = false) => LoadMultipleScenes.Current!.GoToScreen(screen, setAsLastScreen);
}
