namespace Sevens.Players;

/// <summary>
/// Keeps a zone between his place and the ball, marks who comes into it, steps in the carrier's way and attacks him when he is near.
/// </summary>
public class GamePlayerState_AutoDefense : GamePlayerState
{
    /// <summary>Squared: he runs to a place further away.</summary>
    private const float SprintsFrom = 200;

    /// <summary>Squared length of the wish to move that is not worth a step.</summary>
    private const float StaysWithin = 0.5f;

    private const float ShortestBlock = 3;

    /// <summary>How far across the pitch the ball may go before he moves over while he waits for it.</summary>
    private const float BlocksAcross = 1.5f;

    // Distances are squared unless a line says otherwise.

    /// <summary>The ball so near his place, or a carrier so near him, is chased.</summary>
    [Tuned] public float chaseDistance;

    public float attackDistance = 200;
    public float ballDistanceToLooseBall = 100;

    // How far his zone follows the ball: along the pitch, with the ball behind him, across it, and the same for defenders.
    [Tuned] public float interpolationX;
    public float interpolationXAfterBall = 0.57f;
    [Tuned] public float interpolationZ;
    [Tuned] public float interpolationXDefender;
    public float interpolationXAfterBallDefender = 0.57f;

    /// <summary>Seconds between two looks at his zone, and the random part on top.</summary>
    public float newNodePositionTime = 3;

    public float tick = 1;

    /// <summary>Where he blocks: so far before the ball, not squared.</summary>
    public float blockOffset = 2;

    [Tuned] public float blockDistance;
    [Tuned] public float blockDistanceDefense;
    public float blockDistanceInterpolation = 0.8f;
    public float moveBlockOffsetX = 0.3f;
    public float moveBlockOffsetZ = 1;
    public float timeBlockMove = 1.5f;

    /// <summary>He pushes, tackles and slides.</summary>
    [Tuned] public bool attack;

    /// <summary>Longest hesitation before he does.</summary>
    [Tuned] public float attackVariationTime;

    /// <summary>How much his place wanders, in metres.</summary>
    public float walkingRandomRange = 3;

    [Tuned] public float distanceToRun;
    public float sqrDistToDodgeTeammates = 70;
    public float markDistance = 6;
    [Tuned] public float sqrDistanceToEngageAttaker;

    /// <summary>By difficulty: seconds until he may chase again.</summary>
    [Tuned] public float[] chaseTick = [];

    /// <summary>Seconds until he follows a zone that has moved.</summary>
    [Tuned] public float reactionToMoveTime = 0.6f;

    public string[] forwardAnimations = [];
    public string[] backwardsAnimations = [];
    public string[] leftAnimations = [];
    public string[] rightAnimations = [];

    protected Vector3 refPivotPoint;

    /// <summary>Where he wants to be in his zone now.</summary>
    protected Vector3 refPoint;

    protected bool iaLooseShot;

    // Seconds until he attacks, ends his block, looks at his zone, chases again, and follows his place.
    protected float attackTimeCounter;
    protected float timeCounter = -1;
    protected float counter;
    protected float chaseTickCounter;
    protected float counterToReactionMove;

    /// <summary>He follows the ball while he blocks; every other time he waits for it.</summary>
    protected bool movingBlock;

    protected float randomWalkX;
    protected float randomWalkZ;
    protected float blockRandomX;
    protected float blockRandomZ;
    protected GamePlayer? closesAttaker;
    protected readonly List<GamePlayer> teammateList = [];

    private readonly Func<Vector3> toPlace, toBall, toBlock;
    private bool ia;

    public GamePlayerState_AutoDefense() => (toPlace, toBall, toBlock) = (getWaipointDirection, getBallDirection, getBlockPoint);

    // People do their tackling themselves.
    private bool Attacks => attack && (ia || player.iidd == 0);

    private float BlockDistance => player.isDefender ? blockDistanceDefense : blockDistance;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        ia = player.manager.IsTeamIA(player.team);
        iaLooseShot = ia && player.Difficulty > matchData.Difficulty.easy;
        if (player.Transform.Position.Y < 0)
        {
            player.SetGravity(false);
            player.AdjustPosition();
        }

        player.enableAreaColliders(true);
        refPivotPoint = refPoint = player.initialDefPosition;
        AnimationMethod();
        if (player.PlayerInput is Input_Human)
        {
            player.SetState<GamePlayerState_PlayerControlled>(null);
            return;
        }

        GoToWaypoint();
        player.animationDemo.ModoAtk(false);
        RenewAttackTime();
    }

    public override void Leave()
    {
        base.Leave();
        player.ResetMover();
    }

    protected virtual void AnimationMethod() =>
        player.SetAnimationMethod(0, 1, player.mover.SetFacingBall, forwardAnimations, backwardsAnimations, leftAnimations, rightAnimations);

    private void RenewAttackTime() => attackTimeCounter = Chance.Float(0, attackVariationTime);

    // ---- now and then he looks at his zone

    protected override void OnFrame()
    {
        player.RechargeStamina();
        player.mover.UpdateAnimation();

        // A team-mate who has come nearer marks him now. Two would stand on each other's feet.
        if (closesAttaker.Exists() && !IsMine(closesAttaker))
            closesAttaker = null;
        counter -= Time.Delta;
        if (counter >= 0)
            return;
        counter = Chance.Float(newNodePositionTime, newNodePositionTime + tick);
        randomWalkX = Chance.Float(-0.5f * walkingRandomRange, walkingRandomRange);
        randomWalkZ = Chance.Float(-0.5f * walkingRandomRange, walkingRandomRange);

        var manager = player.manager;
        manager.GetClosetPlayersToPoint(
            player.Transform.Position, player.team, toLeft: player.team == 0, 20 * player.courtSide, sqrDistToDodgeTeammates, teammateList);
        var attacker = manager.GetClosetPlayerToPoint(player.otherteam, refPoint);
        closesAttaker = attacker.Exists() && IsMine(attacker) ? attacker : null;
    }

    private bool IsMine(GamePlayer attacker)
    {
        var manager = player.manager;
        var place = attacker.Transform.Position;
        return Vector3.DistanceSquared(place, refPoint) <= sqrDistanceToEngageAttaker
            && manager.GetClosetPlayerToPoint(player.team, place, manager.GetPlayers(player.team)[0]) == player
            && attacker.CurrentState is not GamePlayerState_Lateral;
    }

    // ---- what he does about the ball

    protected override void OnPhysicsStep()
    {
        // He was sent back, or got up, when his side had the ball again already.
        if (ball.Dribbler.Exists() && ball.Dribbler.team == player.team)
        {
            player.SetState<GamePlayerState_AutoAttack>(null);
            return;
        }

        player.mover.Step(1);
        float distance = Vector3.DistanceSquared(player.Transform.Position, ball.Transform.Position);
        player.mover.SetRunning(distance > distanceToRun);
        chaseTickCounter -= Time.Delta;
        bool isCarried = ball.CurrentState is BallState_Dribbling;
        bool blocks = player.mover.MoveFunction == toBlock;

        if (chaseTickCounter < 0 && Attacks && blocks && distance < chaseDistance && isCarried)
            ChaseCarrier();
        else if (distance < attackDistance && ball.Dribbler.Exists())
            Engage(ball.Dribbler, distance);
        else if (player.mover.MoveFunction != toBall && distance < BlockDistance + randomWalkX && isCarried && IsBallAhead())
            TryToBlock();
        else if (IsBallNearZone(distance) && IsNearestToBall())
            RunAtBall();
        else if (!blocks)
            GoToWaypoint();

        if (chaseTickCounter < 0)
            chaseTickCounter = chaseTick[(int)player.Difficulty];
    }

    // Within about 49 degrees of the way to the goal he attacks.
    private bool IsBallAhead() => (ball.Transform.Position - player.Transform.Position).Normalized().X * player.courtSide > 0.65f;

    // Nobody runs at a dead ball: he would stand on the thrower's feet.
    private bool IsBallNearZone(float distance) => ball.CurrentState is not BallState_OutOfBounds &&
        (Vector3.DistanceSquared(ball.Transform.Position, refPivotPoint) < chaseDistance || ball.CurrentState is BallState_Loose && distance < ballDistanceToLooseBall);

    private bool IsNearestToBall() => player.manager.GetClosetPlayerToPoint(player.team, ball.Transform.Position) == player;

    private void ChaseCarrier()
    {
        if (GamePlayerState_Chase.IsNeeded(player, howeverFar: false))
            player.SetState<GamePlayerState_Chase>(new FSMData { gamePlayerData = ball.Dribbler, boolData = Attacks });
    }

    private void RunAtBall()
    {
        player.mover.SetRunning(true);
        player.mover.MoveFunction = toBall;
        CheckClearBall();
    }

    /// <summary>Strikes a loose ball near a goal.</summary>
    protected virtual void CheckClearBall()
    {
        if (iaLooseShot && ball.onGround)
            player.StrikeBeforeGoal();
    }

    /// <summary>Back to his zone.</summary>
    protected virtual void GoToWaypoint() => player.mover.MoveFunction = toPlace;

    protected void TryToBlock()
    {
        if (!IsNearestToBall())
            return;
        player.mover.SetRunning(false);
        player.mover.MoveFunction = toBlock;
    }

    /// <summary>Before his own goal he neither pushes nor slides: that would be a penalty.</summary>
    private void Engage(GamePlayer carrier, float distance)
    {
        attackTimeCounter -= Time.Delta;
        bool isReady = attackTimeCounter < 0;
        bool isCareful = isReady && player.iidd != 0 && player.manager.IsOnArea(player.Transform.Position, right: player.team == 1, center: true);
        if (!isCareful && !Attacks)
        {
            TryToBlock();
            return;
        }

        if (!isReady)
            return;
        RenewAttackTime();
        player.AimAtCarrier(carrier, distance);
        if (distance < player.iaDefenseShortAttackDistance)
        {
            if (player.iaDefensePushOrTackle > Chance.Float(0, 1) && !isCareful && player.staminaMeter > player.pushHitStamina)
                player.TryToPushHit();
            else
                player.SetState<GamePlayerState_Tackle>(null);
        }
        else if (!isCareful && distance < player.iaDefenseSlideTackleDistance)
        {
            player.SetState<GamePlayerState_SlideTackling>(null);
        }
        else if (player.isDefender)
        {
            ChaseCarrier();
        }
    }

    // ---- where to

    protected virtual Vector3 getBallDirection() => player.mover.FollowBallMove();

    protected virtual Vector3 getWaipointDirection()
    {
        var place = player.Transform.Position.Flat();
        if (closesAttaker.Exists())
        {
            var toAttacker = 2 * (closesAttaker.Transform.Position - place);
            return toAttacker.LengthSquared() < markDistance ? Vector3.Zero : toAttacker;
        }

        if (counter <= 0)
            return Vector3.Zero;
        refPoint = PlaceInZone();
        Hurry(Vector3.DistanceSquared(place, refPoint) > SprintsFrom);

        // Team-mates near his place push him to its other side.
        var way = refPoint - place;
        foreach (var mate in teammateList)
            way += refPoint - mate.Transform.Position;

        counterToReactionMove -= Time.Delta;
        if (way.LengthSquared() < StaysWithin)
            counterToReactionMove = reactionToMoveTime;
        return counterToReactionMove > 0 ? Vector3.Zero : way;
    }

    /// <summary>Nobody sprints backwards: he takes his eyes off the ball.</summary>
    private void Hurry(bool hurries)
    {
        player.mover.SetRunning(hurries);
        if (hurries)
            player.mover.SetFacingMovDirection();
        else
            player.mover.SetFacingBall();
    }

    private Vector3 PlaceInZone()
    {
        float alongPitch = player.IsBeforeBall()
            ? player.isDefender ? interpolationXAfterBallDefender : interpolationXAfterBall
            : player.isDefender ? interpolationXDefender : interpolationX;
        var target = ball.Transform.Position;
        return new Vector3(
            float.Lerp(refPivotPoint.X, target.X, alongPitch) + randomWalkX, 0, float.Lerp(refPivotPoint.Z, target.Z, interpolationZ) + randomWalkZ);
    }

    /// <summary>Between ball and goal, for some seconds.</summary>
    protected virtual Vector3 getBlockPoint()
    {
        timeCounter -= Time.Delta;
        if (timeCounter <= 0)
        {
            timeCounter = Chance.Float(ShortestBlock, ShortestBlock + timeBlockMove);
            movingBlock = !movingBlock;
            blockRandomX = Chance.Float(-moveBlockOffsetX, moveBlockOffsetX);
            blockRandomZ = Chance.Float(-moveBlockOffsetZ, moveBlockOffsetZ);
            GoToWaypoint();
            return Vector3.Zero;
        }

        Vector3 target = ball.Transform.Position, place = player.Transform.Position;
        if (!movingBlock && MathF.Abs(target.Z - place.Z) <= BlocksAcross)
            return Vector3.Zero;
        var before = new Vector3(target.X - player.courtSide * blockOffset + blockRandomX, 0, target.Z + blockRandomZ);
        var way = Vector3.Lerp(refPivotPoint, before, blockDistanceInterpolation) - place.Flat();
        return way.LengthSquared() < player.manager.IAStopMovement ? Vector3.Zero : way;
    }
}
