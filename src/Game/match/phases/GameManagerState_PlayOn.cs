namespace Sevens.Match;

/// <summary>Open play: the clock runs and the boundary triggers are handled.</summary>
public class GameManagerState_PlayOn : GameManagerState
{
    /// <summary>Metres from the goal within which a miss counts as a near miss.</summary>
    public float closeBallToGoalMagnitude = 13;

    public bool updateClock = true;
    public pauseGame pauseManager = null!;

    private readonly List<Collider> touched = [];
    private bool hasJustBegun;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        hasJustBegun = true;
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
        if (updateClock)
            RunTime();
        game.powerupsManager?.UpdatePowerUps();
        if (hasJustBegun && game.CurrentState == this)
            SeeWhereTheBallIs();
    }

    /// <summary>Handles a ball that crossed a line while the previous phase, such as a goal kick, was not watching the lines.</summary>
    private void SeeWhereTheBallIs()
    {
        hasJustBegun = false;
        if (game.ball.CurrentState is not BallState_Loose)
            return;
        touched.Clear();
        Physics.OverlapSphere(game.ball.Transform.Position, 0, Layers.Lines, touched);
        if (touched.Count > 0)
            OnManagerTriggerEnter(touched[0]);
    }

    public override void OnManagerTriggerEnter(Collider collider)
    {
        int attackers = BallCrossed(collider, closeBallToGoalMagnitude);
        if (attackers >= 0)
            EventManager.TriggerEvent(GameEvents.GoalkeeperSave, game.players[1 - attackers][0]);
    }
}
