/*
 * Holds the match back behind IntroUI until the camera reports introSuperated; then GetReady swaps
 * to the HUD and picks one of three openings: penalties, the second half or a normal kick-off.
 * Enter prepares the scene, settles the cost and freezes the ball, which Leave releases. OnFrame
 * polls for a skip and passes it to OnStartPressed, but it is introSuperated that lets GetReady
 * start, once per entry.
 */
namespace Sevens.Match;

/// <summary>
/// The intro: shows stadium and teams, charges the match's energy and coins, and starts the first kick-off.
/// </summary>
public partial class GameManagerState_Intro : GameManagerState
{
    public SceneObject IntroUI = null!;

    /// <summary>The HUD canvas.</summary>
    public SceneObject CanvasUI = null!;

    public float canvasFadeInTime = 3;
    public CameraManager cameraManager = null!;

    public pauseGame pauseManager = null!;

    protected bool readyEjecuted;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        if (TutorialManager.FTUEstep == 1)
            TutorialManager.FTUEstep = 2;
        // Pausing is switched off for the intro; GameManagerState_InitialKick switches it on when
        // it is entered.
        pauseManager.activePause = false;
        cameraManager.SetFilters((int)game.useVHSIngame);
        IntroUI.Active = true;
        // Starts transparent, so that the canvas fades in over canvasFadeInTime once GetReady
        // activates it, instead of appearing at once.
        CanvasUI.Get<CanvasGroup>()!.Alpha = 0;
        CanvasUI.Active = false;
        readyEjecuted = false;
        game.ball.rb.IsKinematic = true;
        matchData.Instance.CommingFromFormationsWorldCup = false;
        matchData.Instance.CommingFromGame = false; // the match before has ended; this one may be left
        // Runs for a rematch too, though only a match that is not a rematch has the returned
        // energy and coins deducted and stored.
        var cost = MatchCost.Apply();
        if (!matchData.Instance.rematching)
            Pay(cost);
        PlayerProgressData.resetGoals();
    }

    private static void Pay(MatchCost cost)
    {
        var record = PlayerSaveData.Instance;
        record.UseEnergy(cost.Energy);
        record.UseCoins(cost.Coins);
        PlayerProgressData.Store();
    }

    public override void Leave()
    {
        base.Leave();
        game.ball.rb.IsKinematic = false;
        ShowTouchControls(true);
    }

    protected override void OnFrame()
    {
        if (WantsToBegin())
            game.OnStartPressed();
        if (!readyEjecuted && game.gameCamera.introSuperated)
            StartRoutine(GetReady());
    }

    /// <summary>True if anybody skips the intro, also one who does not play, or if the match has no humans.</summary>
    private bool WantsToBegin() =>
        Pointer.Touches.Length > 0 || Controls.Players.Any(static person => person.AnyPressed) || game.gameInput.All(static input => input == null);

    private IEnumerator<Wait> GetReady()
    {
        // Set before the first wait: OnFrame tests it each frame and would start the routine again
        // while introSuperated is true.
        readyEjecuted = true;
        pauseManager.Expect();
        EventManager.TriggerEvent(GameEvents.StartGame);
        yield return Wait.Seconds(0.8f);

        EventManager.TriggerEvent(GameEvents.MatchStart);
        IntroUI.Active = false;
        CanvasUI.Active = true;
        cameraManager.ReturnToMainCamera();
        Tweens.Fade(CanvasUI.Get<CanvasGroup>()!, 1, canvasFadeInTime);
        if (game.GoToPenalties)
        {
            game.StartSecondTime();
            game.SetState<GameManagerState_PenalTopDown>(null);
        }
        else if (matchData.Instance.gameMode == matchData.GameMode.challengeReceive)
        {
            BeginWithSecondHalf();
        }
        else
        {
            KickOff();
            // The weather event follows the kick-off event by 1.5 seconds; a stadium that is null
            // or not listed in WeatherIn raises none.
            yield return Wait.Seconds(1.5f);
            if (WeatherIn(game.stadium?.name) is { } weather)
                EventManager.TriggerEvent(weather);
        }
    }

    /// <summary>A received challenge starts at half-time: the challenger played the first half.</summary>
    private void BeginWithSecondHalf()
    {
        game.StartSecondTime();
        game.MiddleKickOff(1);
        game.MiddleKickOffPartTwo(1);
        // Set after the kick-off calls, so that the clock stands at the end of the first half
        // whatever they did to it.
        game.gameTime = game.endTime[0];
        game.hudManager.SetClock(game.gameTime);
    }

    private void KickOff()
    {
        game.OnKickOff(0);
        game.HabilitarKickOff(0);
        EventManager.TriggerEvent(GameEvents.KickOff);
        game.videoInstance.PlayVideo(0, false);
    }

    private static string? WeatherIn(string? stadium) => stadium switch
    {
        "EstadioMediodia" => GameEvents.WeatherSunny,
        "EstadioTarde" => GameEvents.WeatherAfternoon,
        "EstadioNoche" => GameEvents.WeatherNight,
        "EstadioNocheLlueve" => GameEvents.WeatherRain,
        "EstadioNieve" => GameEvents.WeatherSnow,
        _ => null,
    };
}
