namespace Sevens.PlayerStates;

/// <summary>A lob, or from before the goal a cross. Receiver and height come first; the velocity is solved from them.</summary>
public class GamePlayerState_Lobbing : GamePlayerState_Kicking
{
    // Height of the arc at charge 0 and 1, for lobs and for crosses.
    public float minTopY = 6;
    public float maxTopY = 18;
    public float minCenterTopY = 1.1f;
    public float maxCenterTopY = 1.2f;

    public float centerHeightOffset = 3;
    public float centerOffset = 2;

    /// <summary>More height for each squared metre.</summary>
    public float heightDistanceMultiplier;

    /// <summary>Charge from which a cross goes to the far side.</summary>
    public float longCenterRange = 0.7f;

    // Whom the stick finds.
    public float minAngleProjectionToAutoAim = 1;
    public float shootStrengthAutoAimRadiusOffset = 15;
    public float shootStrengthAutoAimRadiusOffsetDistanceMultiplier = 0.001f;
    public float minDistMultiplierPerStrength = 0.65f;
    public float maxDistMultiplierPerStrength = 1;

    protected string forcedAnimation = "";
    protected GamePlayer? aiAimPlayer;
    protected float minDistanceToAutoAim;
    protected float maxDistanceToAutoAim;
    protected float maxDistanceSqrToAutoAim;
    protected float shootStrengthAutoAimSqrRadiusOffset;

    /// <summary>This one is a cross.</summary>
    protected bool center;

    /// <summary>It will come down in the penalty area.</summary>
    protected bool itWasOnArea;

    protected float lastCharge;

    protected override void OnCreated() => base.OnCreated();

    /// <param name="data">Also gamePlayerData: the receiver; stringData2: an animation to use.</param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override float IaRandomCharge() => 1;

    protected override Vector3 GetBallVelocityOnKick(float chargeFactor) => Vector3.Zero;

    protected override void ShootBall(bool wasShoot, bool wasCenter, bool superShoot) => base.ShootBall(wasShoot: false, wasCenter: center, superShoot: false);

    protected override void ShootEvent() { }

    protected override void ShootAnimation(float charge, Vector3 velocity, bool direct) { }
}
