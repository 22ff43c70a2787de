namespace Sevens.PlayerStates;

/// <summary>
/// The man with the ball at his feet. A person steers him; the computer runs for goal, keeps clear of opponents and decides now and
/// then whether to keep the ball, pass, lob or shoot.
/// </summary>
public class GamePlayerState_Dribbling : GamePlayerState
{
    /// <summary>Nearer the touchline the computer turns back in.</summary>
    public const float LATERALZ = 36.01f;

    public float speedMultiplier = 0.5f;

    // ---- by difficulty

    /// <summary>Seconds between two decisions.</summary>
    public float[] iaTickTime = new float[4];

    /// <summary>Seconds until his first chance to shoot.</summary>
    public float[] iaShootTimerSpeed = new float[4];

    /// <summary>Squared distance of an opponent from which he runs.</summary>
    public float[] iaRunningDistanse = new float[4];

    /// <summary>How much he wants forward, against the opponents in his way.</summary>
    public float[] iaFrontMoving = new float[4];

    // ---- passes of the computer; distances are squared

    public float iaPassChance = 0.3f;
    public float iaSqrDistanceToPass = 1300;
    public float iaDontLobNearSqrRange = 400;

    /// <summary>How far behind him a receiver may stand; not squared.</summary>
    public float iaOffsetDistanceToPassBackwards = 10;

    public float iaMarkDistToPass = 60;

    /// <summary>Cosine: an opponent so much in the way is lobbed over, unless he is nearer than this.</summary>
    public float iaDotToLob = 0.77f;

    public float iaCloseSqrDistanceToNotLob = 60;

    // ---- shots of the computer

    public float iaSqrDistanceToShoot = 200;
    public float iaShootPassSqrDist = 400;

    /// <summary>Chance that he looks for nobody near the goal.</summary>
    public float iaShootingSelfish = 0.5f;

    // ---- the computer's way

    public float iaAggroDistSqr = 50;

    /// <summary>Chance of running straight on for once.</summary>
    public float iaAggroMultiplierVariationChance = 0.15f;

    public float iaLateralCorrection = 10;
    public float iaBackwardsHelperZ = 50;

    public string[] forwardAnimations = [];
    public string[] leftAnimations = [];
    public string[] rightAnimations = [];

    protected readonly List<GamePlayer> enemyList = [];
    protected readonly List<GamePlayer> teamMattes = [];
    protected Func<List<GamePlayer>, bool>? decitionPass;
    protected Action<bool>? decitionAction;
    protected Action<int>? checkEvasion;
    protected Action? passAction;
    protected GamePlayer? gp;
    protected float iaTickCounter;
    protected float shootTick = 1;
    protected float tickHelper;
    protected float directCounter;
    protected float zNodeChangerCounter;
    protected float iaZRef;
    protected float iaRandomZRange = 60;
    protected float tempAggroMultiplier = 1;
    protected float aggroMultiplierVariation = 1;
    protected bool selfish;
    protected bool humanEasyMode;
    protected bool uTurn;

    /// <summary>He must get rid of the ball.</summary>
    protected bool forcePass;

    protected Vector3 iaLastMovement;
    protected Vector3 iaDirectPoint;
    protected Vector3 lastDirection;

    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() { }

    public override bool CanBeSwitchTo() => false;

    public override void OnPowerUpSpeed(bool active)
    {
        if (active)
            player.StartPlayerTrail();
        else
            player.StopPlayerTrail();
    }

    /// <summary>Whether he dodges challenges by himself, and how often.</summary>
    public void ActivateEvasion(bool active, float chance) { }

    // ---- what a goalkeeper with the ball in his hands does differently

    protected virtual bool IaReleaseBallCondition() => iaTickCounter < 0;

    protected virtual FSMData ShootGoalkeeper(FSMData data) => data;

    protected virtual FSMData PassGoalkeeper(FSMData data) => data;

    protected virtual Vector3 IaMove() => Vector3.Zero;

    // ---- decisions

    protected void HumanInput(bool isGrabbing) { }

    protected void iaInput(bool isGrabbing) { }
}
