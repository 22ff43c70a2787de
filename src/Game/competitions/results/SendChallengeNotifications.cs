namespace Sevens.Competitions;

/// <summary>The result screen's "Next" step: records the result in its mode and opens that mode's screen.</summary>
public sealed class SendChallengeNotifications : Component
{
    public void Send()
    {
        var settings = matchData.Instance;
        switch (settings.gameMode)
        {
            case matchData.GameMode.challenge:
                GoTo("screen_challenge");
                break;
            case matchData.GameMode.challengeReceive:
                GoTo("screen_challenge");
                break;
            case matchData.GameMode.seasson:
                RecordMatchDay(settings);
                GoTo(settings.seasonScreen);
                break;
            case matchData.GameMode.tournament:
                GoTo(settings.tournamentScreen); // the cup applies the result when it opens
                break;
            case matchData.GameMode.local:
                GoTo("screen_local_select_team");
                break;
            case matchData.GameMode.worldtour when TutorialManager.FTUEstep == 2:
                TutorialManager.TrackTutorialProgress("login_screen_reached", true);
                GoTo("screen_facebook_login");
                break;
            case matchData.GameMode.worldtour:
                GoTo("screen_world_tour", setAsLastScreen: true);
                break;
            default:
                GoTo("screen_start");
                break;
        }
    }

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
