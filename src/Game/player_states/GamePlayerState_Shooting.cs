namespace Sevens.PlayerStates;

/// <summary>
/// A shot at goal. How hard and how high it flies follows from the charge and from the zone he shoots from.
/// </summary>
public class GamePlayerState_Shooting : GamePlayerState_Kicking
{
    // One entry for each shooting zone, the nearest first, and one more for all beyond.

    /// <summary>Weakest and strongest.</summary>
    public Vector2[] strRange = [];

    /// <summary>Upward speed over the charge.</summary>
    public Curve[] curve = [];

    public float[] distanceAimMultiplierZone = [];

    public float superShootMultiplier = 1.5f;
    public float backShootMultiplier = 0.5f;
    public float sideShootMultiplier = 0.9f;

    /// <summary>Share of his own speed that the ball gets.</summary>
    public float speedKickVariationMultiplier = 1;

    // A full charge flies wide by up to so much, and is weaker by this at least.
    public float onMaxChargeRandomOffsetZ = 17;
    public float onMaxChargeRandomOffsetMultiplier = 0.1f;

    /// <summary>Speed of the aim.</summary>
    public float ZFactor = 10;

    /// <summary>He aims at a fixed point beside the middle.</summary>
    public bool shootPost;

    public float postZPosition = 10;

    protected float powermultiplier = 1;
    protected string forcedAnimation = "";
    protected Vector3 kickDirReceived;
    protected float distanceAimMultiplier = 0.001f;
    protected float lastCharge;
    protected Curve? yCurve;
    protected bool backShoot;
    protected bool leftShoot;
    protected bool rightShoot;

    /// <summary>For a turn with the ball, which gathers charge for a shot.</summary>
    public float ChargeTime => chargeTime;

    /// <param name="data">Also stringData2: an animation to use; vector3Data: a direction to shoot in.</param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame()
    {
        base.OnFrame();
        Aim();
    }

    protected override void SetAnimationMethod() { }

    protected override Vector3 GetBallVelocityOnKick(float chargeFactor) => Vector3.Zero;

    protected override void ShootAnimation(float charge, Vector3 velocity, bool direct) { }

    protected override void ShootBall(bool wasShoot, bool wasCenter, bool superShoot) =>
        base.ShootBall(wasShoot: true, wasCenter: false, superShoot: powermultiplier == superShootMultiplier);

    protected override void ShootEvent() { }

    protected override void OnWaitAnimation() { }

    /// <summary>Moves the mark he shoots at.</summary>
    protected virtual void Aim() { }

    protected virtual float GetShootMultiplier() => backShootMultiplier;

    protected virtual float GetShootStregth(float chargeFactor) => float.Lerp(minStrength, maxStrength, chargeFactor);

    /// <summary>Adds the lift and his own speed to a kick.</summary>
    protected virtual Vector3 YCalculator(Vector3 kickDirection, float strength, float chargeFactor) => kickDirection * strength;
}
