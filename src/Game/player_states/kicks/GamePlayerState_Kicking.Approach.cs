namespace Sevens.PlayerStates;

// How he gets to a ball that is not at his feet: he runs after it, or jumps to meet it, or gives it up.
public abstract partial class GamePlayerState_Kicking
{
    /// <summary>Squared: from here on the computer does not sprint to a ball that waits for it.</summary>
    private const float LastSteps = 4;

    /// <summary>Seconds in which a ball that was struck leaves those who jumped for it.</summary>
    private const float JustStruck = 0.15f;

    /// <summary>Squared: so near the place where the ball comes down he stops and gets ready to jump.</summary>
    public float distSqrToJump = 10;

    /// <summary>Seconds from the run-up of a jump to the ball.</summary>
    public float preJumpTime = 0.542f;

    /// <summary>Where the ball can be reached by a jump; none if it never comes so high.</summary>
    protected Vector3? ballDestiny;

    /// <summary>Seconds until it is there.</summary>
    protected float debugTime;

    protected bool preJumpAnimation;

    // ---- on his way

    /// <summary>Where he runs while the ball is out of reach. A high one he meets in the air.</summary>
    protected virtual void SetMoveToDestinyFunction()
    {
        if (jump)
            return;
        float height = ball.Transform.Position.Y;
        bool comesDown = height <= player.playerHeight || ball.rb.Velocity.Y <= 1;
        if (ballDestiny is not { } destiny || height <= destiny.Y && comesDown)
        {
            player.mover.MoveFunction = player.mover.FollowBallMove;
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
    /// Of all who meet a ball in the air only the nearest strikes it. If each did, the last one would decide where it goes,
    /// and that is always a man of the away side.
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

    // ---- a ball that nobody has

    /// <summary>Whether a kick at the loose ball makes sense. Who enters one without asking is sent away again at once.</summary>
    public static bool IsThere(GamePlayer player)
    {
        var ball = player.manager.ball;
        return ball.CurrentState is BallState_Loose && MayKick(player, ball);
    }

    // A cross is meant to be met from afar.
    private static bool MayKick(GamePlayer player, Ball ball) =>
        player.canTouchBall && (ball.rb.UseGravity || ball.wasCenter || Vector3.DistanceSquared(player.Transform.Position, ball.Transform.Position) <= player.maxLooseKickingDistance);

    /// <summary>Gives up when the ball has gone to somebody else or too far.</summary>
    protected void CheckLooseDistance()
    {
        if (!Enabled || player.rb.UseGravity || !canCancel || IsBallStillThere() && !CancelButton())
            return;
        player.GoOn();
    }

    private bool IsBallStillThere() =>
        (ball.CurrentState is BallState_Loose || shootOutOfBounds && ball.CurrentState is not BallState_Dribbling) && MayKick(player, ball);

    /// <summary>A person decides whether to sprint; the computer does until the last steps.</summary>
    private void RunToBall()
    {
        if (IsPerson)
            player.PlayerRunInput();
        else
            player.mover.SetRunning(IsLate(player));
    }

    /// <summary>The ball is still far, or rolls away from him.</summary>
    public static bool IsLate(GamePlayer player)
    {
        var way = player.mover.FollowBallMove();
        return way.LengthSquared() > LastSteps || Vector3.Dot(player.manager.ball.rb.Velocity, way) > 0;
    }

    /// <summary>He stands still where the ball lies at his feet.</summary>
    protected void CheckBallCloseness()
    {
        if (Enabled)
            player.mover.dontBrake = Vector3.DistanceSquared(player.Transform.Position, ball.Transform.Position) >= 0.1f;
    }

    /// <summary>Take-off speed from one height to another in so many seconds.</summary>
    protected static float GetYSpeed(float from, float to, float seconds) => (to - from - Physics.Gravity.Y * seconds * seconds / 2) / seconds;
}
