namespace Sevens.Players;

/// <summary>Runs after the carrier, or the ball, and takes it off him.</summary>
public class GamePlayerState_Chase : GamePlayerState
{
    /// <summary>By difficulty: seconds between two decisions.</summary>
    public float[] tickTime = new float[4];

    /// <summary>Squared distance from his place at which he gives up, and the same for a defender beyond the ball.</summary>
    public float distanceSqrToNode = 400;

    public float distanceSqrToNodeDefenseBackWards = 490;

    /// <summary>Where he approaches: so far from the carrier, towards his own goal.</summary>
    public float chaseOffsetDistance = 2;

    /// <summary>He keeps to that point while more than this is left until the next decision.</summary>
    public float tickTimeToMantainDistance = 1;

    public float offset = 1;
    public float closingSpeed = 1;
    public string[] forwardAnimations = [];

    protected SceneObject objectToChase = null!;
    protected float timeCounter;

    /// <summary>The person whose button sent him out, or -1.</summary>
    protected int buttonID;

    protected bool isBall;
    protected float tick;
    protected bool attack;
    protected bool gotClose;
    protected bool ignoreGoBack;
    protected bool isIA;
    protected float minDistToAttack;
    protected float closePlayerCounter;
    protected float closeMultiplier = 1;

    /// <param name="data">
    /// gamePlayerData: whom to chase, none for the ball; boolData: he attacks; boolData2: however far from his place;
    /// intData: number of the person's input that sent him out, plus 1.
    /// </param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() { }

    protected void LeaveState()
    {
        if (player.iidd == 0)
            player.SetState<GamePlayerState_AutoDefenseGoalKeeper>(null);
        else
            player.SetState<GamePlayerState_AutoDefense>(null);
    }

    protected Vector3 ChasePlayer() => Vector3.Zero;
}
