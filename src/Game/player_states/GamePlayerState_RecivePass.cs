namespace Sevens.PlayerStates;

/// <summary>
/// Goes to meet a pass. A person moves him along the way to the ball and may play it first time; the computer plans what to do with it.
/// </summary>
public class GamePlayerState_RecivePass : GamePlayerState
{
    public string[] forwardAnimations = [];
    public string[] backwardsAnimations = [];
    public string[] leftAnimations = [];
    public string[] rightAnimations = [];

    /// <summary>Chance that the computer shoots first time; set by the difficulty.</summary>
    public float iaShootChance = 1;

    /// <summary>By difficulty: chance that the computer passes on at once when an opponent is near.</summary>
    public float[] passChanceOnAggro = new float[4];

    // Squared: from the goal for a shot, to the opponent for a pass.
    public float iaDistanceSqrToShoot = 1400;
    public float iaAggroDistanceToPass = 300;

    /// <summary>Seconds for which a person's man waits.</summary>
    public float duration = 2;

    /// <summary>A person cannot run away from the ball.</summary>
    public bool blockBehind = true;

    protected float counter;
    protected float durationCounter;
    protected float inputTimer;
    protected Func<Vector3> onInput = StandStill;
    protected Action<bool, bool, bool>? onDesition;
    protected bool shoot;
    protected bool pass;
    protected GamePlayer? closestEnemy;
    protected Vector3 destiny;
    protected float lastXDist;
    protected float lastYDist;

    /// <param name="data">vector3Data: where the ball will come down, if that is known.</param>
    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() => player.mover.Step(1);

    public override bool CanBeSwitchTo() => false;

    protected virtual Vector3 getDestinyDirection() => Vector3.Zero;

    protected virtual Vector3 getBallDirection() => Vector3.Zero;

    protected Vector3 InputIA() => Vector3.Zero;

    protected Vector3 InputIAPoint() => Vector3.Zero;

    protected void DesitionIA(bool forceShowBar, bool buttonDown, bool cannotCancel) { }
}
