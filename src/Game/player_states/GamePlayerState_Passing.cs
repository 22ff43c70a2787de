namespace Sevens.PlayerStates;

/// <summary>
/// A pass. The receiver is chosen when the kick begins: whom the computer named, whom the stick points at, or whoever stands best.
/// He is under control and on his way before the ball leaves.
/// </summary>
public class GamePlayerState_Passing : GamePlayerState_Kicking
{
    /// <summary>Cosine below which a pass goes behind the passer.</summary>
    public const float dotIntervalBack = -0.65f;

    /// <summary>Lift over the charge; also its elevation in degrees.</summary>
    public Curve? UpShootCurve;

    /// <summary>Factors on a pass out of the air, to somebody behind, and to nobody.</summary>
    public float onAirMultiplier = 0.7f;

    public float BackShootMultiplier = 0.9f;
    public float notAutoAimMultiplier = 2;

    /// <summary>Factor on the charge of a one-button pass.</summary>
    public float strengthMultiplier = 4;

    /// <summary>How far before the receiver a pass from the centre goes.</summary>
    public float centerOffset = 2;

    // Whom the stick finds: within a radius that grows with the charge, around a point that moves out with it.
    public float shootStrengthAutoAimRadiusOffset = 13;
    public float shootStrengthAutoAimRadiusOffsetDistanceMultiplier = 4;
    public float minDistMultiplierPerStrength = 0.65f;
    public float maxDistMultiplierPerStrength = 1;

    protected string forcedAnimation = "";
    protected GamePlayer? aiAimPlayer;

    /// <summary>Never the receiver.</summary>
    protected GamePlayer? discartPlayerPass;

    protected bool passFromShootButton;
    protected bool isGK;
    protected float minDistanceToAutoAim;
    protected float maxDistanceToAutoAim;
    protected float shootStrengthAutoAimSqrRadiusOffset;
    protected Vector3 lastAutoAimPosition;
    protected float lastCharge;

    protected override void OnCreated() => base.OnCreated();

    /// <param name="data">
    /// Also gamePlayerData: the receiver; stringData2: an animation to use; boolData: from the one-button kick, with floatData2 the charge left.
    /// </param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override float IaRandomCharge() => 1;

    protected override Vector3 GetBallVelocityOnKick(float chargeFactor) => Vector3.Zero;

    protected override void ShootBall(bool wasShoot, bool wasCenter, bool superShoot) => base.ShootBall(wasShoot: false, wasCenter: false, superShoot: false);

    protected override void ShootEvent() { }

    protected override void ShootAnimation(float charge, Vector3 velocity, bool direct) { }

    /// <summary>What the receiver does from now on.</summary>
    protected virtual void TargetNextState(GamePlayer target) { }

    /// <summary>The velocity that brings the ball to him.</summary>
    protected virtual Vector3 OnAutoAimTarget(GamePlayer target, float chargeFactor) => Vector3.Zero;
}
