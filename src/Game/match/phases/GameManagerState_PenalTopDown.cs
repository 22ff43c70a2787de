namespace Sevens.Match;

/// <summary>Sets up one kick of the shoot-out and waits for it. All kicks go to the right goal; side 1 begins. Tuned in "content/Match/tuning.json".</summary>
public class GameManagerState_PenalTopDown : GameManagerState
{
    /// <summary>Metres that the goalkeeper stands in front of the goal line.</summary>
    private const float OffTheLine = 0.4f;

    /// <summary>Metres from the spot to the kicker.</summary>
    [Tuned] public float kickDistanse;

    public pauseGame pauseManager = null!;

    /// <summary>The side that kicks now; -1 before the first kick.</summary>
    protected int lastTeam = -1;

    /// <summary>Number of completed rounds; it picks the kicker.</summary>
    protected int character;

    /// <summary>For each side the input slot that kicked last.</summary>
    protected int[] lastInputID = [0, 0];

    protected Vector3 startPos;
    protected GamePlayer? currentKicker;
    protected GamePlayer? currentGoalie;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        pauseManager.activePause = true;
        var spot = Scenes.FindByTag("PenaltyRight")!.Transform;
        startPos = spot.Position.Flat();
        game.gameCamera.SetTargetObject(spot);
        if (lastTeam == -1)
            BeginShootOut();
        else
            ChangeSides();

        HideShotBar();
        game.ball.onChangePosession = static () => { };
        var kicker = currentKicker = game.players[lastTeam][character % (game.maxPlayer - 1) + 1];
        var goalkeeper = currentGoalie = game.players[1 - lastTeam][0];
        kicker.SetTeamGoals(0, 0);
        game.ReUbicatePlayers();
        TakePlaces(kicker, goalkeeper);
        kicker.SetState<GamePlayerState_PenaltyKick>(FSMData.PenaltyKick(isShootOut: true));
        goalkeeper.SetState<GamePlayerState_PenaltyDefense>(data);
        PlaceBall(startPos);
        IAManager.Instance.active = false;
        game.ball.Dribbler = null;
        GiveToPeople(kicker, goalkeeper);
        game.ball.StopBall();
    }

    private void BeginShootOut()
    {
        character = 0;
        lastTeam = 1;
        game.SetPenaltiesUI();
        game.gameTime = game.GetRealTotalTime(3);
        game.hudManager.HideClock();
        game.tiempos.Object.Active = false;
        game.PenaltyPlayerSwap();
        var first = game.players[lastTeam][1];
        game.ball.SetLastPlayerTouchOnly(first);
        EventManager.TriggerEvent(GameEvents.StartPenalty, first);
        EventManager.TriggerEvent(GameEvents.FinalPenalties, first);
    }

    private void ChangeSides()
    {
        lastTeam = 1 - lastTeam;
        game.GetPenaltiesMgr().Announce(lastTeam);
        EventManager.TriggerEvent(GameEvents.NextPenalty);
        Fade.Instance.StayCounter = 0;
        Fade.Instance.Activate(null, startOff: false); // the curtain has closed during the transition
        game.ball.LastPlayerTouched = game.players[lastTeam][1];
        if (lastTeam == 1)
            character++;
    }

    private void TakePlaces(GamePlayer kicker, GamePlayer goalkeeper)
    {
        kicker.courtSide = 1;
        goalkeeper.courtSide = -1;
        kicker.TurnControlledIndicatorToPenalCamera(kicker.courtSide);
        goalkeeper.TurnControlledIndicatorToPenalCamera(kicker.courtSide);
        game.ball.SetState<BallState_Loose>(null);
        game.ball.ballPlayerFollow.StopAll();
        Place(goalkeeper, kicker.goalPoint - OffTheLine * Vector3.UnitX);
        kicker.animationDemo.ForceConnectedAnimation();
        Place(kicker, startPos - kickDistanse * Vector3.UnitX);
        kicker.initialPosition = kicker.initialDefPosition = kicker.initialAtkPosition = kicker.Transform.Position;
    }

    /// <summary>The defending side's first person gets the goalkeeper; the kicking side's people take turns.</summary>
    private void GiveToPeople(GamePlayer kicker, GamePlayer goalkeeper)
    {
        game.SwitchPlayerTo(goalkeeper, game.GetTeamInputID(goalkeeper.team, 0), goAuto: false, ignoreBallDribbler: false);
        if (kicker.PlayerInput is Input_Human)
            game.SwitchPlayer(kicker, dontGoAuto: true, force: false);
        lastInputID[lastTeam] = game.GetTeamInputID(lastTeam, lastInputID[lastTeam] + 1);
        game.SwitchPlayerTo(kicker, lastInputID[lastTeam], goAuto: true, ignoreBallDribbler: false);
        game.activateTouchButtonsPenalty(attack: !game.IsTeamIA(lastTeam));
        game.ResetUINames();
        game.ApplyPlayerToUI(kicker);
        game.ApplyPlayerToUI(goalkeeper);
    }

    public override void Leave()
    {
        base.Leave();
        SetOtherTeamStatic(1 - lastTeam);
        game.ApplyPlayerToUI(currentGoalie!); // the outfielders have just put their names on his plate
        game.hudManager.clearInfo();
    }
}
