/*
 * Registers one showcase scene for each in-match screen, with an action that opens it. Building
 * such a scene sets the match up, connects a pad, builds the match and adds a Guide. The Guide's
 * routine then brings the match from the intro into open play and runs the action on the pause
 * object and the game manager.
 */
namespace Sevens.Showcase;

/// <summary>Showcase scenes of the in-match screens, opened a few seconds into a match: "Show Pause", "Show Result" and so on.</summary>
internal static class AroundMatchScene
{
    public static void Register()
    {
        Register("Pause", static (pause, _) => pause.pausar());
        Register("League Pause", static (pause, _) => pause.pausar(), mode: matchData.GameMode.seasson);
        Register("Leave Question", static (pause, _) => Open(pause, pause.LeaveMatch), mode: matchData.GameMode.seasson);
        Register("Options", static (pause, _) => Open(pause, pause.ShowOptions));
        Register("Sides", static (pause, _) => Open(pause, pause.Sides));
        Register("Formation", static (pause, _) => Open(pause, pause.Formaciones));
        Register("Formations", static (pause, _) => Open(pause, pause.Formaciones), areBothPeople: true);
        Register("Lost Controller", static (_, _) => Controls.Devices.Disconnect(Controls.Joysticks[0]));
        Register("Result", static (_, game) => game.SetState<GameManagerState_End>(new FSMData()));
        Register("Tie", static (_, game) => game.SetState<GameManagerState_SecondTimeEnd>(null));
        Register("Curtain", static (_, _) => transitionVideoManager.Instance.GoToScene(MenuScene.MainMenu, null, showInstructions: true));
    }

    private static void Register(
        string name, Action<pauseGame, SimpleGameManager> show, bool areBothPeople = false, matchData.GameMode mode = matchData.GameMode.quickMatch) => Scenes.Register("Show " + name, scene =>
    {
        // Runs when the scene is built, not when it is registered. The settings are shared, so
        // each scene writes all the values it depends on, even "none" for the second player, or
        // those of an earlier scene would remain.
        QuickMatch.ChooseTeams();
        var settings = matchData.Instance;
        settings.gameMode = mode;
        settings.playersTeam[0] = matchData.playerTeam.home;
        settings.controllerTypes[0] = matchData.controllerType.xbox;
        settings.playersTeam[1] = areBothPeople ? matchData.playerTeam.away : matchData.playerTeam.none;
        // Connected by code so that the scenes do not depend on a real pad; "Lost Controller"
        // needs a joystick to disconnect.
        Controls.Devices.Connect("XInput pad", PadKind.XInput);
        SoccerIngame.Build(scene);
        scene.Add<Guide>("Guide", guide => guide.show = show);
    }, "Models");

    private static void Open(pauseGame pause, Action panel)
    {
        // The match is paused first, as the panels are opened from the pause screen.
        pause.pausar();
        panel();
    }

    /// <summary>Skips the intro, lets everybody play for a moment and opens the screen.</summary>
    private sealed class Guide : Component
    {
        public Action<pauseGame, SimpleGameManager> show = null!;

        protected override void OnFirstFrame() => StartRoutine(Lead());

        private IEnumerator<Wait> Lead()
        {
            // The start press is meant to skip the intro, so the routine waits until that state
            // has been reached.
            yield return Wait.Until(static () => SimpleGameManager.Instance.CurrentState is GameManagerState_Intro);
            var game = SimpleGameManager.Instance;
            game.OnStartPressed();
            yield return Wait.Until(() => game.CurrentState is GameManagerState_InitialKick);
            // Goes straight to open play, so nobody has to take the kick-off.
            game.SetState<GameManagerState_PlayOn>(null);
            yield return Wait.Seconds(4); // until the HUD is there
            // The pause object is looked up only now, after the wait, and must exist by then.
            show(Scenes.Find<pauseGame>()!, game);
        }
    }
}
