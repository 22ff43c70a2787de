namespace Sevens.Players;

/// <summary>
/// Keeps a zone between his place and the ball, marks who comes into it, steps in the carrier's way and attacks him when he is near.
/// </summary>
public class GamePlayerState_AutoDefense : GamePlayerState
{
    // Distances are squared unless a line says otherwise.

    /// <summary>The ball so near his place, or a carrier so near him, is chased.</summary>
    public float chaseDistance = 1000;

    public float attackDistance = 200;
    public float ballDistanceToLooseBall = 100;

    // How far his zone follows the ball: along the pitch, with the ball behind him, across it, and the same for defenders.
    public float interpolationX = 0.25f;
    public float interpolationXAfterBall = 0.57f;
    public float interpolationZ = 0.25f;
    public float interpolationXDefender = 0.25f;
    public float interpolationXAfterBallDefender = 0.57f;

    /// <summary>Seconds between two looks at his zone, and the random part on top.</summary>
    public float newNodePositionTime = 3;

    public float tick = 1;

    /// <summary>Where he blocks: so far before the ball, not squared.</summary>
    public float blockOffset = 2;

    public float blockDistance = 70;
    public float blockDistanceDefense = 70;
    public float blockDistanceInterpolation = 0.8f;
    public float moveBlockOffsetX = 0.3f;
    public float moveBlockOffsetZ = 1;
    public float timeBlockMove = 1.5f;

    /// <summary>He pushes, tackles and slides.</summary>
    public bool attack;

    /// <summary>Longest hesitation before he does.</summary>
    public float attackVariationTime = 2;

    /// <summary>How much his place wanders, in metres.</summary>
    public float walkingRandomRange = 3;

    public float distanceToRun = 300;
    public float sqrDistToDodgeTeammates = 70;
    public float markDistance = 6;
    public float sqrDistanceToEngageAttaker = 300;

    /// <summary>By difficulty: seconds until he may chase again.</summary>
    public float[] chaseTick = new float[4];

    /// <summary>Seconds until he follows a zone that has moved.</summary>
    public float reactionToMoveTime = 0.6f;

    public string[] forwardAnimations = [];
    public string[] backwardsAnimations = [];
    public string[] leftAnimations = [];
    public string[] rightAnimations = [];

    protected Vector3 refPivotPoint;
    protected Vector3 refPoint;
    protected bool ia;
    protected bool iaLooseShot;
    protected float attackTimeCounter;
    protected float timeCounter = -1;
    protected float counter;
    protected float chaseTickCounter;
    protected float counterToReactionMove;
    protected bool movingBlock;
    protected float randomWalkX;
    protected float randomWalkZ;
    protected float blockRandomX;
    protected float blockRandomZ;
    protected GamePlayer? closesAttaker;
    protected readonly List<GamePlayer> teammateList = [];

    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    protected override void OnPhysicsStep() { }

    protected virtual void AnimationMethod() =>
        player.SetAnimationMethod(0, 1, player.mover.SetFacingBall, forwardAnimations, backwardsAnimations, leftAnimations, rightAnimations);

    /// <summary>Strikes a loose ball near a goal.</summary>
    protected virtual void CheckClearBall() { }

    /// <summary>Back to his zone.</summary>
    protected virtual void GoToWaypoint() => player.mover.MoveFunction = getWaipointDirection;

    protected void TryToBlock() { }

    // ---- where to

    protected virtual Vector3 getBallDirection() => (ball.Transform.Position - player.Transform.Position).Flat();

    protected virtual Vector3 getBallDirectionZ() => getBallDirection() with { X = 0 };

    protected virtual Vector3 getWaipointDirection() => Vector3.Zero;

    protected virtual Vector3 getBlockPoint() => Vector3.Zero;
}
