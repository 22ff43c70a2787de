namespace Sevens.Match;

/// <summary>Open play: the clock runs and the boundary triggers are handled.</summary>
public class GameManagerState_PlayOn : GameManagerState
{
    /// <summary>Metres between the ball's centre and a line from which the ball does not touch it.</summary>
    private const float Clear = 0.5f;

    /// <summary>Metres from the goal within which a miss counts as a near miss.</summary>
    public float closeBallToGoalMagnitude = 13;

    public bool updateClock = true;
    public pauseGame pauseManager = null!;

    private readonly List<Collider> touched = [];

    /// <summary>The ball has not been clear of the lines yet. A line reports only that the ball enters it, so until then look where the ball is.</summary>
    private bool watchesLines;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        watchesLines = true;
        Time.Scale = game.initialTimeScale;
        game.gameCamera.SetTargetObject(game.ball.Transform);
        pauseManager.activePause = true;

        // A free kick waits in this phase, and enters it again when it is taken: wake the defenders only then.
        if (game.PreviousState is not GameManagerState_FreeKick)
            WakeStandingMen();
    }

    /// <summary>Resumes footballers who stood idle for a restart, and those whose human switched to the taker.</summary>
    private void WakeStandingMen()
    {
        foreach (var side in game.players)
        {
            foreach (var player in side)
            {
                if (player is { CurrentState: GamePlayerState_Iddle } or { PlayerInput: Input_AI, CurrentState: GamePlayerState_PlayerControlled })
                    player.GoOn();
            }
        }
    }

    protected override void OnFrame()
    {
        if (game.ball.CurrentState is BallState_OutOfBounds)
            KeepRivalsAway(); // a free kick waits
        if (updateClock)
            RunTime();
        game.powerupsManager?.UpdatePowerUps();
        if (watchesLines && game.CurrentState == this)
            SeeWhereTheBallIs();
    }

    /// <summary>Handles a ball that crossed a line before play went on, such as at a goal kick, or that was thrown in behind it.</summary>
    private void SeeWhereTheBallIs()
    {
        if (game.ball.CurrentState is BallState_OutOfBounds)
            return;
        FindLines(radius: 0);
        if (touched.Count > 0)
            OnManagerTriggerEnter(touched[0]);
        else
            FindLines(Clear);
        watchesLines = touched.Count > 0;
    }

    private void FindLines(float radius)
    {
        touched.Clear();
        Physics.OverlapSphere(game.ball.Transform.Position, radius, Layers.Lines, touched);
    }

    public override void OnManagerTriggerEnter(Collider collider)
    {
        int attackers = BallCrossed(collider, closeBallToGoalMagnitude);
        if (attackers >= 0)
            EventManager.TriggerEvent(GameEvents.GoalkeeperSave, game.players[1 - attackers][0]);
    }
}
