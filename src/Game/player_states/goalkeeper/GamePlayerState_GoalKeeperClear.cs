namespace Sevens.PlayerStates;

/// <summary>The goalkeeper punches the ball away, towards the middle of the pitch.</summary>
public class GamePlayerState_GoalKeeperClear : GamePlayerState_Kicking
{
    /// <summary>Ball height, as a fraction of his own, above which the punch turns normal gravity on.</summary>
    private const float FallsFrom = 0.4f;

    /// <summary>Ball speed away from his goal, in m/s, at which the danger is over.</summary>
    private const float Averted = 5;

    /// <summary>Upward speed of the punched ball, in m/s.</summary>
    public float yStrength = 10;

    public override void Leave()
    {
        base.Leave();
        player.mover.dontBrake = true;
        ball.DisableShooting();
    }

    protected override void OnFrame()
    {
        player.PlayerRunInput();
        base.OnFrame();
        if (canCancel && IsAverted())
            player.SetState<GamePlayerState_AutoDefenseGoalKeeper>(null);
        else
            CheckLooseDistance();
        CheckBallCloseness();
    }

    /// <summary>True if somebody else has already cleared the ball.</summary>
    private bool IsAverted() => ball.rb.Velocity.X * player.courtSide > Averted;

    protected override void SetAnimationMethod()
    {
        player.SetAnimationMethod(0, 1, forwardAnimations);
        heightOffset = 1;
    }

    protected override Vector3 GetBallVelocityOnKick(float chargeFactor) =>
        -player.Transform.Position.Normalized() * Chance.Float(minStrength, maxStrength) + Vector3.UnitY * yStrength;

    protected override void ShootAnimation(float charge, Vector3 velocity, bool direct)
    {
        if (ball.Transform.Position.Y > FallsFrom * player.playerHeight)
            ball.SetGravity(true);

        // In a jump, Strike plays the animation.
        if (!player.rb.UseGravity)
            AirHit();
    }

    protected override void AirHit()
    {
        player.animationDemo.ForceAnimation("Clear With Hands");
        EventManager.TriggerEvent(GameEvents.Clear, player);
    }

    protected override void ShootBall(bool wasShoot, bool wasCenter, bool superShoot) => base.ShootBall(wasShoot: true, wasCenter: false, superShoot: false);

    protected override void OnWaitAnimation() => player.SetState<GamePlayerState_AfterShooting>(AfterKick());
}
