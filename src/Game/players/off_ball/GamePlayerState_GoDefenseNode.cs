namespace Sevens.Players;

/// <summary>Runs back into his defensive zone.</summary>
public class GamePlayerState_GoDefenseNode : GamePlayerState
{
    /// <summary>Nearer the touchline he turns back in.</summary>
    public const float LIMIT_Z = 36;

    // How far from his place towards the ball.
    public float interpolationXAttacker = 0.9f;
    public float interpolationXDefender = 0.75f;
    public float interpolationZ = 0.25f;

    /// <summary>Squared: an opponent so near diverts him.</summary>
    public float sqrEngageEnemyDistance = 100;

    public string[] forwardAnimations = [];
    public string[] backwardsAnimations = [];
    public string[] leftAnimations = [];
    public string[] rightAnimations = [];

    protected Vector3 refPivotPoint;
    protected Vector3 refPoint;
    protected float timer;
    protected float counter;
    protected GamePlayer? closesAttaker;

    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() { }

    protected Vector3 GoNode() => Vector3.Zero;
}
