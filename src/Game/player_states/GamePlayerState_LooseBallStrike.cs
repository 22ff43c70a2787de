/*
 * Chooses between two sets of strike values by the height of the ball. Above the limit in IsAereal
 * the strength range and multiplier declared here apply; below it those of
 * GamePlayerState_Shooting do. The height is read anew at each call, so a falling ball can change
 * the answer between two calls.
 */
namespace Sevens.PlayerStates;

/// <summary>Strikes a ball that nobody has, also out of the air.</summary>
public class GamePlayerState_LooseBallStrike : GamePlayerState_Shooting
{
    public float minStrengthAereal = 22;
    public float maxStrengthAereal = 27;
    public float speedAerealVariationMultiplier = 0.08f;

    /// <summary>Upward speed of a volley over the charge.</summary>
    public Curve? yAerealCurve;

    /// <summary>Share of the ball's speed that a volley turns round.</summary>
    public float redirectionMultiplier = 0.8f;

    public float aerealStrengthMultiplier = 0.8f;
    public float aerealBackShootMultiplier = 1.1f;

    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnFrame() { }

    protected override void SetAnimationMethod() { }

    /// <summary>
    /// With cannotCancel set, the base is not asked at all.
    /// </summary>
    protected override bool CancelButton() => !cannotCancel && base.CancelButton();

    protected override void ShootAnimation(float charge, Vector3 velocity, bool direct) => base.ShootAnimation(charge, velocity, direct);

    protected override void Aim() => base.Aim();

    protected override float GetShootMultiplier() => IsAereal() ? aerealBackShootMultiplier : base.GetShootMultiplier();

    /// <summary>
    /// Linear over the charge: a volley at charge 0.5 gets 24.5 from the range 22 to 27.
    /// </summary>
    protected override float GetShootStregth(float chargeFactor) =>
        IsAereal() ? float.Lerp(minStrengthAereal, maxStrengthAereal, chargeFactor) : base.GetShootStregth(chargeFactor);

    protected override Vector3 YCalculator(Vector3 kickDirection, float strength, float chargeFactor) => base.YCalculator(kickDirection, strength, chargeFactor);

    /// <summary>
    /// For a playerHeight of 1.8 the limit is 1.62, and a ball exactly there still counts as low.
    /// </summary>
    protected bool IsAereal() => ball.Transform.Position.Y > 0.9f * player.playerHeight;
}
