/*
 * Gathers the components for the phases of a match on one "Phases" object below the game manager.
 * AddTo first looks up the pause and controller components under the manager's parent, then adds
 * phase after phase and fills their fields from the pitch, the HUD and the cameras. All of these
 * must therefore exist before the call. No phase is started here.
 */
namespace Sevens.Match;

/// <summary>Creates every match phase and connects it to the scene objects that it uses.</summary>
internal static class Phases
{
    public static void AddTo(SceneObject manager, Pitch pitch, MatchHud hud, CameraManager cameras)
    {
        // Searches below "Managers", the manager's parent, so the helpers have to be added first.
        // The "!" checks nothing at run time: if a component were missing, null would end up in
        // the phases' fields.
        var pause = manager.Parent!.GetBelow<pauseGame>()!;
        var controllers = manager.Parent!.GetBelow<controllersManager>()!;
        var phases = new SceneObject("Phases", manager);
        phases.Add<GameManagerState_Delay>();
        phases.Add<GameManagerState_Intro>(intro =>
        {
            intro.IntroUI = IntroScreen.AddTo(manager.Parent);
            intro.CanvasUI = hud.Canvas;
            intro.cameraManager = cameras;
            intro.pauseManager = pause;
        });
        phases.Add<GameManagerState_InitialKick>(kickOff =>
        {
            kickOff.middleBarrier = pitch.HalfwayBarrier;
            kickOff.pauseManager = pause;
        });
        phases.Add<GameManagerState_PlayOn>(play => play.pauseManager = pause);
        phases.Add<GameManagerState_OutOfBounds>();
        phases.Add<GameManagerState_Lateral>();
        phases.Add<GameManagerState_Goal>(goal =>
        {
            goal.Hud = hud.Group;
            goal.camMan = cameras;
            // The celebration becomes a component of the same "Phases" object, beside the phase
            // that refers to it.
            goal.celebration = phases.Add<GoalCelebration>();
        });

        phases.Add<GameManagerState_PrepareFreeKick>();
        phases.Add<GameManagerState_CornerKick_Prepare>();
        phases.Add<GameManagerState_Corner>();
        phases.Add<GameManagerState_GoalKickPrepare>(kick =>
        {
            // Index 0 is the left area and 1 the right one, the order in which Pitch creates them.
            kick.areaCollider1 = pitch.PenaltyAreas[0];
            kick.areaCollider2 = pitch.PenaltyAreas[1];
        });
        phases.Add<GameManagerState_GoalKick>(kick =>
        {
            kick.areaCollider1 = pitch.PenaltyAreas[0];
            kick.areaCollider2 = pitch.PenaltyAreas[1];
        });
        phases.Add<GameManagerState_FreeKick>();
        phases.Add<GameManagerState_SimplePenalty>(penalty => penalty.penalCam = cameras.GetCamera("cameraPenalRight"));
        phases.Add<GameManagerState_SimplePenaltiesOn>(penalty => penalty.cameraManager = cameras);

        // Built once and shared: the half-time phase and the final phase below receive the same
        // summary.
        var summary = ResultScreens.Summary();
        phases.Add<GameManagerState_TimeEnd>();
        phases.Add<GameManagerState_FirstTimeEnd>(end =>
        {
            end.controllersManager = controllers;
            end.pauseManager = pause;
            end.hud = hud.Group;
            end.prefabChallengeEnd = summary;
        });
        phases.Add<GameManagerState_SecondTimeEnd>(end =>
        {
            end.controllersMan = controllers;
            end.pauseManager = pause;
            end.confirmPenaltiesPrefab = ResultScreens.TieQuestion();
        });
        phases.Add<GameManagerState_PenalTopDown>(shootOut => shootOut.pauseManager = pause);
        phases.Add<GameManagerState_PenaltiesOn>();
        phases.Add<GameManagerState_PenalTransition>();
        phases.Add<GameManagerState_End>(end =>
        {
            end.pauseManager = pause;
            end.controllersMan = controllers;
            end.summary = summary;
        });
    }
}
