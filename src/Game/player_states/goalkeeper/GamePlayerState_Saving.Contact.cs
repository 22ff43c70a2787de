namespace Sevens.PlayerStates;

// The save after take-off: movement, slow motion, landing and ball contact.
public partial class GamePlayerState_Saving
{
    private const float SlowScale = 0.3f;

    /// <summary>Length of the slow motion in game seconds.</summary>
    private const float SlowMotionLasts = 1.27f;

    /// <summary>Height of his damage collider, in metres, at or below which he has landed.</summary>
    private const float LandedBelow = 2;

    /// <summary>Speed towards his own goal, in m/s, above which he cannot catch the ball.</summary>
    private const float Retreating = 1;

    // A dive brakes after ReachesFor seconds, by the factor AirBrake per step.
    private const float ReachesFor = 0.36f;
    private const float AirBrake = 0.85f;

    /// <summary>Extra gravity from then on, as a multiple of the normal one, so that he does not hang in the air.</summary>
    private const float ExtraFall = 1.5f;

    // Upward speed that a parry adds per unit of squared speed above catchSpeed, and its cap in m/s.
    private const float ParryLift = 0.3f;
    private const float HighestParry = 7;

    /// <summary>Share of the ball's speed that bounces back from his body.</summary>
    private const float BodyBounce = 0.3f;

    /// <summary>Metres above his feet up to which a diving goalkeeper's body blocks the ball.</summary>
    private const float TopOfDive = 1.4f;

    private bool alreadyHit;
    private bool catchBall;

    /// <summary>The save is over; only its animation is still playing.</summary>
    private bool waitingAnimation;

    /// <summary>The animator has reached the save state. Before that, its "Idle" tag must not end the save.</summary>
    private bool poseSeen;

    /// <summary>Seconds until the slow motion starts; it ends <see cref="SlowMotionLasts"/> later.</summary>
    private float debugTime;

    private bool isSlow;

    /// <summary>Seconds until a low block is over.</summary>
    private float counterForce;

    /// <summary>Seconds he stays on the ground.</summary>
    private float downThrowCounter;

    private string grabString = "";

    protected override void OnPhysicsStep()
    {
        timerToEngageBall -= Time.Delta;
        var velocity = Vector3.UnitY * player.rb.Velocity.Y;
        if (!centered && timerToEngageBall < DiveLasts - ReachesFor)
        {
            throwVector *= AirBrake;
            if (player.rb.UseGravity)
                velocity += ExtraFall * Time.Delta * Physics.Gravity;
        }

        player.rb.Velocity = timerToEngageBall < 0 ? velocity : velocity + throwVector;
    }

    protected override void OnFrame()
    {
        UpdateSlowMotion();
        counterForce -= Time.Delta;
        if (GroundCondition() || bottomSave)
            AddToGround();
        if (player.CurrentState != this)
            return;

        if (centerDown ? counterForce < 0 : IsAnimationOver())
            Finish();
        else if (centered && player.animator.HasTag("SaveArrive"))
            player.rb.Velocity = Vector3.Zero;
    }

    public override void Leave()
    {
        base.Leave();
        player.animationDemo.SetNormalSpeed();
        EndSlowMotion();
        player.enableBlockColliders(false);
        if (!catchBall && centered)
            player.enableAreaColliders(true);

        // Play may be stopped in mid-dive.
        player.SetGravity(false);
        player.AdjustPosition();
    }

    // The dive continues, but he no longer catches the ball.
    public override void OnPlayStopped()
    {
        alreadyHit = true;
        catchBall = false;
    }

    // ---- slow motion

    private void BeginSlowMotion(float timeToBall)
    {
        var manager = player.manager;
        bool isLastChance = manager.isSecondTime && manager.gameTime > LastMinute && Math.Abs(manager.score[0] - manager.score[1]) <= CloseScore;
        debugTime = slowMotion || isLastChance ? timeToBall / 2 : float.MaxValue;
    }

    private void UpdateSlowMotion()
    {
        debugTime -= Time.Delta;
        if (debugTime < -SlowMotionLasts)
        {
            EndSlowMotion();
        }
        else if (debugTime <= 0 && !isSlow)
        {
            isSlow = true;
            Time.Scale = SlowScale;
        }
    }

    private void EndSlowMotion()
    {
        if (isSlow)
        {
            isSlow = false;
            Time.Scale = player.manager.initialTimeScale;
        }
    }

    // ---- the ground

    /// <summary>True when he has fallen back to the ground.</summary>
    private bool GroundCondition() =>
        player.rb.UseGravity && player.rb.Velocity.Y < 0 && player.damageColliders.Transform.Position.Y <= initialY + LandedBelow;

    private void AddToGround()
    {
        if (player.rb.UseGravity)
        {
            player.Transform.Glide(player.Transform.Position with { Y = player.manager.gamePlayerY });
            Land();
        }
        else if ((downThrowCounter -= Time.Delta) < 0)
        {
            // Land only once.
            downThrowCounter = float.MaxValue;
            Land();
        }
    }

    private void Land()
    {
        player.SetGravity(false);
        player.rb.Velocity = Vector3.Zero;
        timerToEngageBall = 0;
        if (centerDown)
            return;
        EventManager.TriggerEvent(GameEvents.Land, player);

        // Chest blocks have no landing animation.
        if (!bottomSave && currentAnimationName != "")
            player.animator.FadeTo(currentAnimationName + " 0" + grabString);
        WaitAnimation(forceAnimation: false);
    }

    // ---- the end

    private bool IsAnimationOver()
    {
        bool isInPose = player.animator.HasTag("Save");
        poseSeen |= isInPose;
        if (!poseSeen || isInPose)
            return false;

        // Blocks play at reduced animator speed; restore it.
        player.animationDemo.SetNormalSpeed();
        return player.animator.HasTag("Idle");
    }

    private void WaitAnimation(bool forceAnimation)
    {
        waitingAnimation = true;
        player.rb.Velocity = Vector3.Zero;
        player.enableAreaColliders(false);
        if (!forceAnimation && IsAnimationOver())
            Finish();
    }

    private void Finish()
    {
        player.rb.Velocity = Vector3.Zero;
        if (catchBall)
            player.SetState<GamePlayerState_GoalKeeperGrabbing>(null);
        else
            player.SetState<GamePlayerState_Auto>(null);
    }

    // ---- the ball

    public override void OnPlayerTriggerEnter(Collider other)
    {
        if (other.Object.Tag == "Ball")
        {
            if (!alreadyHit)
                MeetBall();
        }
        else if (other.Object.Tag == "Ground" && player.rb.UseGravity && player.rb.Velocity.Y < 0)
        {
            AddToGround();
        }
    }

    private void MeetBall()
    {
        float speed = ball.rb.Velocity.LengthSquared();
        if (!player.ballTouched)
        {
            player.ballTouched = true;
            EventManager.TriggerEvent(GameEvents.GoalkeeperClear, player, floatData: speed);
        }

        if (forcedBounce || waitingAnimation)
        {
            if (pushUp)
                ball.rb.Velocity += new Vector3(0, HighestParry, 0);
            pushUp = false;
            return;
        }

        alreadyHit = true;
        downThrowCounter = 0;
        ball.LastPlayerTouched = player;
        ball.lastShootSpeed = 0;
        if (player.rb.Velocity.X * player.courtSide > -Retreating && speed < catchSpeed
            && player.manager.IsOnArea(ball.Transform.Position, right: player.courtSide == -1, center: false))
            Catch();
        else
            Parry(speed);
    }

    private void Catch()
    {
        catchBall = true;
        if (centerDown)
        {
            player.animationDemo.CatchStanding(ball.Transform.Position.Y / player.playerHeight);
            WaitAnimation(forceAnimation: true);
        }
        else
        {
            grabString = " grab";
            if (!bottomSave)
                player.animator.FadeTo(currentAnimationName + grabString, startAt: player.animator.Progress);
            if (centered)
                throwVector = Vector3.Zero;
        }

        ball.SetState<BallState_Dribbling>(FSMData.Carrier(player, inHands: true));
    }

    private void Parry(float speed)
    {
        if (centerDown && player.animator.HasTag("Idle"))
        {
            player.animationDemo.ForceAnimation("clear chest ball");
            WaitAnimation(forceAnimation: true);
        }

        // Only his limbs have solid colliders, so a ball that hits his body is bounced here.
        var velocity = ball.rb.Velocity;
        bool hitsBody = centered || ball.Transform.Position.Y - player.Transform.Position.Y < TopOfDive;
        if (hitsBody && velocity.X * player.courtSide < 0)
            velocity.X *= -BodyBounce;
        velocity.Y = Math.Clamp(velocity.Y + ParryLift * (speed - catchSpeed), -HighestParry, HighestParry);
        ball.rb.Velocity = velocity;
    }
}
