namespace Sevens.PlayerStates;

/// <summary>The goalkeeper holds the ball. He kicks it when the countdown ends, and drops it if he leaves his area.</summary>
public class GamePlayerState_GoalKeeperGrabbing : GamePlayerState_Dribbling
{
    /// <summary>Squared distance from his attack position at which he stops and releases the ball.</summary>
    private const float Arrived = 100;

    /// <summary>Metres before that position from which the computer decides on a pass.</summary>
    private const float NearlyThere = 3;

    /// <summary>Seconds for which the computer holds the ball at least, so that his team can move up.</summary>
    private const float Breath = 1;

    /// <summary>Seconds until he kicks it away.</summary>
    public float SHOOT_TIMER = 5.5f;

    public float speedMultiplierOnRelease = 1;

    private readonly Func<Vector3> walk;
    private float counterShoot;

    /// <summary>He is dropping the ball to his feet.</summary>
    private bool releaseBall;

    private bool HasLookedUp => counterShoot < SHOOT_TIMER - Breath;

    public GamePlayerState_GoalKeeperGrabbing() => walk = IaMove;

    public override void Enter(FSMData? data)
    {
        BallShadow.Instance?.ShowBallShadow(false);
        base.Enter(data);
        var manager = player.manager;
        manager.activateTouchButton(attack: !isComputer, jumpButton: false, switchButtonAttack: false);
        ball.ballPlayerFollow.SetGrabbingByAnimation();
        releaseBall = false;
        decitionAction = isComputer ? iaInput : player.GoalkeeperDribbleInput;
        if (isComputer)
            player.mover.MoveFunction = walk;

        counterShoot = SHOOT_TIMER;
        ball.rb.IsKinematic = true;
        ball.LastPlayerTouched = player;
        player.enableAreaColliders(false);
        player.SetAnimationMethod(2, 1, forwardAnimations);
        player.mover.SetRunning(false);
        manager.SendTeamToDefWaypoints(player.otherteam);
        manager.SendTeamToAttack(player.team);
    }

    public override void Leave()
    {
        base.Leave();
        player.manager.SendTeamToAttack(player.team);
        player.animator.SetBool("Catch", false);
        ball.rb.Drag = ball.rb.AngularDrag = 0;
        BallShadow.Instance?.ResetBallPosition();
        BallShadow.Instance?.ShowBallShadow(true);
    }

    protected override void OnFrame()
    {
        if (releaseBall)
        {
            if (!player.animator.HasTag("release"))
                PlayOnWithFeet();
            return;
        }

        player.mover.UpdateAnimation();
        decitionAction!(true);
        if (player.CurrentState != this)
            return;
        counterShoot -= Time.Delta;
        CheckTimerUI(counterShoot);
        if (!player.manager.IsOnArea(ball.Transform.Position, right: player.courtSide == -1, center: false))
            ReleaseBall();
        else if (counterShoot < 0)
            KickAway();
    }

    protected override void OnPhysicsStep()
    {
        if (releaseBall)
            player.mover.Step(speedMultiplierOnRelease);
        else
            base.OnPhysicsStep();
    }

    protected override void Restart() => player.SetState<GamePlayerState_GoalKeeperGrabbing>(null);

    // ---- leaving the area, or the countdown ends

    private void ReleaseBall()
    {
        releaseBall = true;
        player.mover.SetAnimationMethod(-1);
        player.animator.FadeTo("Release Ball");
    }

    private void PlayOnWithFeet()
    {
        player.animator.SetBool("Walking", true);
        player.animator.SetBool("Jogging", true);
        player.animator.SetBool("HasBall", true);
        player.manager.ForceTeamDefense(player.otherteam);

        // Clear the carrier first, or leaving the ball's state would treat him as tackled.
        ball.Dribbler = null;
        ball.SetState<BallState_Loose>(null);
        ball.SetState<BallState_Dribbling>(FSMData.Carrier(player));
        player.GoDribbling();
    }

    private void KickAway()
    {
        player.facingDirection = -player.Transform.Position.Flat();
        player.SetState<GamePlayerState_Shooting>(ShootGoalkeeper(FSMData.Shot()));
    }

    // ---- overrides of the carrier's AI

    protected override bool IaReleaseBallCondition() =>
        HasLookedUp && (player.Transform.Position.X - player.initialAtkPosition.X) * player.courtSide > -NearlyThere;

    protected override FSMData ShootGoalkeeper(FSMData data)
    {
        Stop();
        return data.FromHands("Goalkeeper Placing Ball");
    }

    protected override FSMData PassGoalkeeper(FSMData data)
    {
        player.LookAlong((data.gamePlayerData!.Transform.Position - player.Transform.Position).Normalized());
        Stop();
        return data.FromHands("Goalkeeper Pass");
    }

    private void Stop()
    {
        player.mover.MoveFunction = StandStill;
        player.rb.Velocity = Vector3.Zero;
    }

    protected override Vector3 IaMove()
    {
        var way = (player.initialAtkPosition - player.Transform.Position).Flat();
        if (way.LengthSquared() >= Arrived)
            return way.Normalized();
        forcePass = HasLookedUp;
        return Vector3.Zero;
    }
}
