namespace Sevens.PlayerStates;

// The approach to a ball that is not at his feet: running, jumping, or cancelling the kick.
public abstract partial class GamePlayerState_Kicking
{
    /// <summary>Squared distance within which the AI stops sprinting to a ball that is not rolling away.</summary>
    private const float LastSteps = 4;

    /// <summary>Seconds after a kick in which nobody else may strike the ball in the air.</summary>
    private const float JustStruck = 0.15f;

    /// <summary>Fraction of the jump's rise that must be left until the ball arrives. Later it would fall past him; he heads it from the ground.</summary>
    private const float LatestJump = 0.6f;

    /// <summary>Seconds by which he runs ahead of a ball that is in his reach already.</summary>
    private const float Lead = 0.12f;

    /// <summary>Squared distance from the jump point at which he stops and prepares to jump.</summary>
    public float distSqrToJump = 10;

    /// <summary>Seconds before the ball arrives at which the jump's wind-up animation starts.</summary>
    public float preJumpTime = 0.542f;

    /// <summary>Where the ball will be at his maximum jump height; null if it never gets that high.</summary>
    protected Vector3? ballDestiny;

    /// <summary>Seconds until the ball reaches <c>ballDestiny</c>.</summary>
    protected float debugTime;

    protected bool preJumpAnimation;

    // ---- running and jumping

    /// <summary>Chooses the move function while the ball is out of reach, and starts the jump for a high ball.</summary>
    protected virtual void SetMoveToDestinyFunction()
    {
        if (jump)
            return;
        float height = ball.Transform.Position.Y;
        bool comesDown = height <= player.playerHeight || ball.rb.Velocity.Y <= 1;
        bool isLate = comesDown && debugTime < LatestJump * player.timeToMaxJump;
        if (ballDestiny is not { } destiny || isLate || height <= destiny.Y && comesDown)
        {
            player.mover.MoveFunction = meetBall;
            return;
        }

        var way = (destiny - player.Transform.Position).Flat();
        if (way.LengthSquared() > distSqrToJump)
            player.mover.MoveFunction = runToDestiny;
        else
            GetReadyToJump();

        var velocity = way / player.timeToMaxJump;
        if (velocity.Length() <= player.speed * player.runFactor && destiny.Y > player.Transform.Position.Y + player.playerHeight && debugTime < player.timeToMaxJump)
            Jump(velocity, destiny.Y);
    }

    /// <summary>
    /// Runs to where a falling ball comes into his reach. Running after the ball itself, he would stay a metre behind it
    /// until it has landed.
    /// </summary>
    private Vector3 WayToMeetBall()
    {
        float time = ball.GetTimeToPosition(player.playerHeight + heightOffset);
        var place = time > 0 ? ball.getPositionToTime(time) : ball.Transform.Position + ball.rb.Velocity * Lead;
        return (place - player.Transform.Position).Flat();
    }

    private void GetReadyToJump()
    {
        player.mover.StopMovement();
        if (preJumpAnimation)
            return;
        preJumpAnimation = debugTime < preJumpTime;
        if (preJumpAnimation)
            player.animationDemo.ForceAnimation("Jump Intro");
        else
            player.animationDemo.GoIdle();
    }

    private void Jump(Vector3 velocity, float height)
    {
        EventManager.TriggerEvent(GameEvents.Jump, player);
        jump = true;
        player.enableAreaColliders(false);
        player.animationDemo.ForceAnimation("Jump Up");
        player.SetGravity(true);
        velocity.Y = GetYSpeed(player.Transform.Position.Y, height - player.playerHeight, player.timeToMaxJump);
        player.rb.Velocity = velocity;
    }

    /// <summary>
    /// Aerial duel: only the jumper nearest to the ball strikes it. Otherwise the last in update order would always
    /// win, which favours the away side.
    /// </summary>
    private bool LosesInTheAir()
    {
        if (player.manager.looseTime < JustStruck)
            return true;
        foreach (var side in player.manager.players)
        {
            foreach (var other in side)
            {
                if (other?.CurrentState is GamePlayerState_Kicking { jump: true, shootAlReady: false, MeetsBall: true } rival && rival.distSQR < distSQR)
                    return true;
            }
        }

        return false;
    }

    // ---- loose balls

    /// <summary>
    /// True if he may kick the loose ball. Check before entering a first-time kick, which would otherwise end at once.
    /// </summary>
    public static bool IsThere(GamePlayer player)
    {
        var ball = player.manager.ball;
        return ball.CurrentState is BallState_Loose && MayKick(player, ball);
    }

    // The distance limit does not apply to a cross or a ball under normal gravity.
    private static bool MayKick(GamePlayer player, Ball ball) =>
        player.canTouchBall && (ball.rb.UseGravity || ball.wasCenter || Vector3.DistanceSquared(player.Transform.Position, ball.Transform.Position) <= player.maxLooseKickingDistance);

    /// <summary>
    /// Cancels the kick if somebody else has the ball, it is too far away, or the cancel button is pressed.
    /// </summary>
    protected void CheckLooseDistance()
    {
        if (!Enabled || player.rb.UseGravity || !canCancel || IsBallStillThere() && !CancelButton())
            return;
        player.GoOn();
    }

    private bool IsBallStillThere() =>
        (ball.CurrentState is BallState_Loose || shootOutOfBounds && ball.CurrentState is not BallState_Dribbling) && MayKick(player, ball);

    /// <summary>A human sprints by input; the AI sprints until it is nearly there.</summary>
    private void RunToBall()
    {
        if (IsPerson)
            player.PlayerRunInput();
        else
            player.mover.SetRunning(IsLate(player));
    }

    /// <summary>True if the ball is still far or is rolling away from him.</summary>
    public static bool IsLate(GamePlayer player)
    {
        var way = player.mover.FollowBallMove();
        return way.LengthSquared() > LastSteps || Vector3.Dot(player.manager.ball.rb.Velocity, way) > 0;
    }

    /// <summary>Stops him when he is on top of the ball.</summary>
    protected void CheckBallCloseness()
    {
        if (Enabled)
            player.mover.dontBrake = Vector3.DistanceSquared(player.Transform.Position, ball.Transform.Position) >= 0.1f;
    }

    /// <summary>The take-off speed that goes from one height to another in the given time.</summary>
    protected static float GetYSpeed(float from, float to, float seconds) => (to - from - Physics.Gravity.Y * seconds * seconds / 2) / seconds;
}
