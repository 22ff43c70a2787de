namespace Sevens.PlayerStates;

/// <summary>The goalkeeper at a corner: waits for the kick, then comes out for the ball or goes back.</summary>
public class GamePlayerState_GoalKeeper_Corner : GamePlayerState
{
    /// <summary>He gives up on a falling ball below this height, in metres.</summary>
    private const float TooLow = 4;

    /// <summary>Squared distance within which he comes out for the ball.</summary>
    public float sqrDistanceToGoOut = 150;

    public string[] forwardAnimations = [];

    private readonly Func<Vector3> moveToDestiny;

    /// <summary>The corner has been kicked and <c>destiny</c> holds its landing point.</summary>
    private bool destinyGetit;

    private Vector3 destiny;

    public GamePlayerState_GoalKeeper_Corner() => moveToDestiny = MoveToDestiny;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        destinyGetit = false;
        player.rb.Velocity = Vector3.Zero;
        player.SetAnimationMethod(2, 2, forwardAnimations);
        player.mover.MoveFunction = StandStill;
        player.mover.SetRunning(false);
        player.AddToGround();
        player.animationDemo.GoIdle();
    }

    protected override void OnFrame()
    {
        player.mover.UpdateAnimation();
        if (ball.CurrentState is BallState_Loose)
            JudgeBall();
        else if (destinyGetit)
            GoBack();
    }

    private void JudgeBall()
    {
        if (!destinyGetit)
        {
            destinyGetit = true;
            destiny = ball.getPositionToTime(ball.GetTimeToPosition(0));
            if (IsNear(destiny) && player.manager.IsOnArea(destiny, right: player.courtSide == -1, center: false))
                player.mover.MoveFunction = moveToDestiny;
            else
                GoBack();
        }
        else if (ball.rb.Velocity.Y < 0 && ball.Transform.Position.Y < TooLow)
        {
            GoBack();
        }
        else if (IsNear(ball.Transform.Position))
        {
            player.SetState<GamePlayerState_GoalKeeperClear>(FSMData.Shot());
        }
    }

    private bool IsNear(Vector3 point) => Vector3.DistanceSquared(point, player.Transform.Position) < sqrDistanceToGoOut;

    private void GoBack() => player.SetState<GamePlayerState_AutoDefenseGoalKeeper>(null);

    protected override void OnPhysicsStep() => player.mover.Step(1);

    private Vector3 MoveToDestiny() => destiny - player.Transform.Position;
}
