namespace Sevens.Players;

/// <summary>
/// Runs to the ball for a given time, or until somebody takes the loose ball. Subclasses override the target.
/// </summary>
public class GamePlayerState_GoToBallAWhile : GamePlayerState
{
    /// <summary>Minimum duration in seconds.</summary>
    public float autoTime = 1;

    public string[] forwardAnimations = [];

    protected float currentTime;
    protected bool ia;

    /// <summary>The ball has been loose at some time since he entered this state.</summary>
    protected bool looseAlready;

    private readonly Func<Vector3> toTarget;

    public GamePlayerState_GoToBallAWhile() => toTarget = getBallDirection;

    /// <param name="data">From <see cref="FSMData.Seconds"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);

        // Somebody may take the loose ball before the next frame; then he would run beside the carrier and never attack.
        looseAlready = ball.CurrentState is BallState_Loose;
        ia = player.manager.IsTeamIA(player.team);
        player.mover.MoveFunction = toTarget;
        currentTime = MathF.Max(autoTime, data?.floatData ?? 0);
        player.SetAnimationMethod(0, 1, forwardAnimations);
    }

    public override void Leave()
    {
        base.Leave();
        player.mover.MoveFunction = player.mover.InputMove;
    }

    protected override void OnFrame()
    {
        currentTime -= Time.Delta;
        player.mover.SetRunning(true);
        player.mover.UpdateAnimation();
        bool isLoose = ball.CurrentState is BallState_Loose;
        looseAlready |= isLoose;
        if (currentTime > 0 && (isLoose || !looseAlready))
            return;
        if (ia && ball.Transform.Position.Y > player.playerHeight)
            GoUnderBall();
        else
            GoNextState();
    }

    private void GoUnderBall()
    {
        bool isAtGoal = player.manager.IsOnArea(player.Transform.Position, right: player.team == 0, center: false);
        if (isAtGoal && GamePlayerState_Kicking.IsThere(player))
            player.SetState<GamePlayerState_LooseBallStrike>(FSMData.Shot());
        else
            player.SetState<GamePlayerState_WaitAirBall>(new FSMData());
    }

    protected override void OnPhysicsStep()
    {
        player.mover.Step(1);
        player.KeepApart();
    }

    protected virtual void GoNextState() => player.GoOn();

    protected virtual Vector3 getBallDirection() => player.mover.FollowBallMove();
}
