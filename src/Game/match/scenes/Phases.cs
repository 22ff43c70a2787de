namespace Sevens.Match;

/// <summary>Creates every match phase and connects it to the scene objects that it uses.</summary>
internal static class Phases
{
    public static void AddTo(SceneObject manager, Pitch pitch, MatchHud hud, CameraManager cameras)
    {
        var pause = manager.Parent!.GetBelow<pauseGame>()!;
        var controllers = manager.Parent!.GetBelow<controllersManager>()!;
        var phases = new SceneObject("Phases", manager);
        phases.Add<GameManagerState_Delay>();
        phases.Add<GameManagerState_Intro>(intro =>
            (intro.IntroUI, intro.CanvasUI, intro.cameraManager, intro.pauseManager) = (IntroScreen.AddTo(manager.Parent), hud.Canvas, cameras, pause));
        phases.Add<GameManagerState_InitialKick>(kickOff => kickOff.middleBarrier = pitch.HalfwayBarrier);
        phases.Add<GameManagerState_PlayOn>(play => play.pauseManager = pause);
        phases.Add<GameManagerState_OutOfBounds>();
        phases.Add<GameManagerState_Lateral>();
        phases.Add<GameManagerState_Goal>(goal => (goal.Hud, goal.camMan, goal.celebration) = (hud.Group, cameras, phases.Add<GoalCelebration>()));

        phases.Add<GameManagerState_PrepareFreeKick>();
        phases.Add<GameManagerState_CornerKick_Prepare>();
        phases.Add<GameManagerState_Corner>();
        phases.Add<GameManagerState_GoalKickPrepare>(kick => (kick.areaCollider1, kick.areaCollider2) = (pitch.PenaltyAreas[0], pitch.PenaltyAreas[1]));
        phases.Add<GameManagerState_GoalKick>(kick => (kick.areaCollider1, kick.areaCollider2) = (pitch.PenaltyAreas[0], pitch.PenaltyAreas[1]));
        phases.Add<GameManagerState_FreeKick>();
        phases.Add<GameManagerState_SimplePenalty>(penalty => penalty.penalCam = cameras.GetCamera("cameraPenalRight"));
        phases.Add<GameManagerState_SimplePenaltiesOn>(penalty => penalty.cameraManager = cameras);

        var summary = ResultScreens.Summary();
        phases.Add<GameManagerState_TimeEnd>();
        phases.Add<GameManagerState_FirstTimeEnd>(end =>
            (end.controllersManager, end.pauseManager, end.hud, end.prefabChallengeEnd) = (controllers, pause, hud.Group, summary));
        phases.Add<GameManagerState_SecondTimeEnd>(end =>
            (end.controllersMan, end.pauseManager, end.confirmPenaltiesPrefab) = (controllers, pause, ResultScreens.TieQuestion()));
        phases.Add<GameManagerState_PenalTopDown>(shootOut => shootOut.pauseManager = pause);
        phases.Add<GameManagerState_PenaltiesOn>();
        phases.Add<GameManagerState_PenalTransition>();
        phases.Add<GameManagerState_End>(end => (end.pauseManager, end.controllersMan, end.summary) = (pause, controllers, summary));
    }
}
