namespace Sevens.PlayerStates;

/// <summary>A first-time shot at a loose ball, including volleys and headers. Tuned in "content/Match/tuning.json".</summary>
public class GamePlayerState_LooseBallStrike : GamePlayerState_Shooting
{
    public float minStrengthAereal = 22;
    public float maxStrengthAereal = 27;
    public float speedAerealVariationMultiplier = 0.08f;

    /// <summary>Upward speed of a volley, by charge.</summary>
    [Tuned] public Curve yAerealCurve = null!;

    /// <summary>Fraction of the incoming ball's speed that a volley can reuse.</summary>
    public float redirectionMultiplier = 0.8f;

    public float aerealStrengthMultiplier = 0.8f;
    public float aerealBackShootMultiplier = 1.1f;

    protected override bool IsFirstTime => true;

    protected override void OnFrame()
    {
        base.OnFrame();
        CheckBallCloseness();
    }

    protected override void SetAnimationMethod() => player.SetAnimationMethod(0, 1, forwardAnimations);

    protected override void Aim()
    {
        if (!player.rb.UseGravity)
            base.Aim();
    }

    protected override float GetShootMultiplier() => IsAereal() ? aerealBackShootMultiplier : base.GetShootMultiplier();

    protected override float GetShootStregth(float chargeFactor) =>
        IsAereal() ? float.Lerp(minStrengthAereal, maxStrengthAereal, chargeFactor) : base.GetShootStregth(chargeFactor);

    protected override Vector3 YCalculator(Vector3 kickDirection, float strength, float chargeFactor)
    {
        if (IsAereal())
            return Volley(kickDirection, strength, chargeFactor);
        var manager = player.manager;
        if (manager.CurrentState is GameManagerState_TutorialGoal)
            strength *= manager.easyMobileControllers ? manager.tutorialEasyShootModifier : manager.tutorialShootModifier;
        if (!manager.easyMobileControllers && player.PlayerInput.gesture.isDrawn)
        {
            kickDirection = player.GetShootingDirection() * new Vector3(1, 0, 0.3f);
            if (player.iidd == 0)
                kickDirection.X = player.courtSide * (kickDirection.X == 0 ? 1 : MathF.Abs(kickDirection.X)); // never into his own goal
        }

        return base.YCalculator(kickDirection, strength, chargeFactor);
    }

    /// <summary>
    /// A volley's velocity. The more it reverses the ball's direction, the more of the incoming speed is added.
    /// </summary>
    private Vector3 Volley(Vector3 kickDirection, float strength, float chargeFactor)
    {
        var arriving = ball.rb.Velocity;
        float turned = (Vector3.Dot(-arriving.Normalized(), kickDirection) + 1) / 2 * redirectionMultiplier;
        float own = speedAerealVariationMultiplier * Math.Clamp(player.rb.Velocity.LengthSquared(), 0, 1);
        return kickDirection * (own + aerealStrengthMultiplier * strength + turned * arriving.Length()) + Vector3.UnitY * yAerealCurve.At(chargeFactor);
    }

    protected bool IsAereal() => ball.Transform.Position.Y > 0.9f * player.playerHeight;
}
