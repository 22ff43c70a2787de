namespace Sevens.Players;

/// <summary>
/// Zonal defence AI: holds a point between his position and the ball, marks attackers in his zone, blocks the carrier
/// and tackles when close. Tuned in "content/Match/tuning.json".
/// </summary>
public partial class GamePlayerState_AutoDefense : GamePlayerState
{
    // Squared distances from his zone point: where he starts to sprint, and where he stops. If they were the same, he would turn to and fro.
    private const float SprintsFrom = 200;
    private const float StopsSprintAt = 60;

    /// <summary>Dead zone for moving to his zone point, squared.</summary>
    private const float StaysWithin = 0.5f;

    private const float ShortestBlock = 3;

    /// <summary>Metres along z that the ball may move before a waiting blocker follows it.</summary>
    private const float BlocksAcross = 1.5f;

    // Distances are squared unless noted.

    /// <summary>
    /// He chases a ball within this distance of his position, or a carrier within this distance of himself.
    /// </summary>
    [Tuned] public float chaseDistance;

    public float attackDistance = 200;
    public float ballDistanceToLooseBall = 100;

    // How far his zone point follows the ball, 0 to 1: along x, along x when the ball is behind him, along z; then x
    // for defenders.
    [Tuned] public float interpolationX;
    public float interpolationXAfterBall = 0.57f;
    [Tuned] public float interpolationZ;
    [Tuned] public float interpolationXDefender;
    public float interpolationXAfterBallDefender = 0.57f;

    /// <summary>Seconds between updates of his marking target, and the largest random addition.</summary>
    public float newNodePositionTime = 3;

    public float tick = 1;

    /// <summary>Metres (not squared) from the ball towards his own goal at which he blocks.</summary>
    public float blockOffset = 2;

    [Tuned] public float blockDistance;
    [Tuned] public float blockDistanceDefense;
    public float blockDistanceInterpolation = 0.8f;
    public float moveBlockOffsetX = 0.3f;
    public float moveBlockOffsetZ = 1;
    public float timeBlockMove = 1.5f;

    /// <summary>He may push, tackle and slide.</summary>
    [Tuned] public bool attack;

    /// <summary>Maximum random delay before a tackle, in seconds.</summary>
    [Tuned] public float attackVariationTime;

    /// <summary>Range of the random offset of his zone point, in metres.</summary>
    public float walkingRandomRange = 3;

    [Tuned] public float distanceToRun;
    public float sqrDistToDodgeTeammates = 70;
    public float markDistance = 6;

    /// <summary>The same while a restart waits: he does not stand inside the attacker.</summary>
    public float markDistanceAtRestart = 150;

    [Tuned] public float sqrDistanceToEngageAttaker;

    /// <summary>By difficulty: cooldown between chases, in seconds.</summary>
    [Tuned] public float[] chaseTick = [];

    /// <summary>Reaction time in seconds before he follows a zone point that has moved.</summary>
    [Tuned] public float reactionToMoveTime = 0.6f;

    public string[] forwardAnimations = [];
    public string[] backwardsAnimations = [];
    public string[] leftAnimations = [];
    public string[] rightAnimations = [];

    protected Vector3 refPivotPoint;

    /// <summary>His current zone point.</summary>
    protected Vector3 refPoint;

    protected bool iaLooseShot;

    /// <summary>He sprints to his zone point.</summary>
    private bool hurries;

    // Countdowns in seconds: tackle delay, block, marking update, chase cooldown, reaction time.
    protected float attackTimeCounter;
    protected float timeCounter = -1;
    protected float counter;
    protected float chaseTickCounter;
    protected float counterToReactionMove;

    /// <summary>Alternates between blocks: follow the ball, or stand and wait for it.</summary>
    protected bool movingBlock;

    protected float randomWalkX;
    protected float randomWalkZ;
    protected float blockRandomX;
    protected float blockRandomZ;
    protected GamePlayer? closesAttaker;
    protected readonly List<GamePlayer> teammateList = [];

    private readonly Func<Vector3> toPlace, toBall, toBlock;
    private bool ia;

    public GamePlayerState_AutoDefense()
    {
        toPlace = getWaipointDirection;
        toBall = getBallDirection;
        toBlock = getBlockPoint;
    }

    // On a human's team only the goalkeeper tackles by himself.
    private bool Attacks => attack && (ia || player.iidd == 0);

    private float BlockDistance => player.isDefender ? blockDistanceDefense : blockDistance;

    private float InterpolationX => player.isDefender ? interpolationXDefender : interpolationX;

    private float InterpolationXAfterBall => player.isDefender ? interpolationXAfterBallDefender : interpolationXAfterBall;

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

    private void ResetTimer() => timeCounter = Chance.Float(ShortestBlock, ShortestBlock + timeBlockMove);

    // ---- periodic update of marking and the random offset

    protected override void OnFrame()
    {
        player.RechargeStamina();
        player.mover.UpdateAnimation();

        // Drop the attacker if a team-mate is now nearer to him, so that only one marks him.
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

    // ---- reacting to the ball

    protected override void OnPhysicsStep()
    {
        // His side may have won the ball while he was on the ground or running back.
        if (ball.Dribbler.Exists() && ball.Dribbler.team == player.team)
        {
            player.SetState<GamePlayerState_AutoAttack>(null);
            return;
        }

        player.mover.Step(1);
        player.KeepApart();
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

    // True if the ball is within about 49 degrees of his direction of attack.
    private bool IsBallAhead() => (ball.Transform.Position - player.Transform.Position).Normalized().X * player.courtSide > 0.65f;

    // A dead ball is ignored, or he would crowd the thrower.
    private bool IsBallNearZone(float distance) => ball.CurrentState is not BallState_OutOfBounds &&
        (Vector3.DistanceSquared(ball.Transform.Position, refPivotPoint) < chaseDistance || ball.CurrentState is BallState_Loose && distance < ballDistanceToLooseBall);

    private bool IsNearestToBall() => player.manager.GetClosetPlayerToPoint(player.team, ball.Transform.Position) == player;

    private void ChaseCarrier()
    {
        if (GamePlayerState_Chase.IsNeeded(player, howeverFar: false))
            player.SetState<GamePlayerState_Chase>(FSMData.Chase(ball.Dribbler, mayTackle: Attacks));
    }

    private void RunAtBall()
    {
        player.mover.SetRunning(true);
        player.mover.MoveFunction = toBall;
        CheckClearBall();
    }

    /// <summary>Kicks a loose ball first time near a goal.</summary>
    protected virtual void CheckClearBall()
    {
        if (iaLooseShot && ball.onGround)
            player.StrikeBeforeGoal();
    }

    /// <summary>Steers him back to his zone.</summary>
    protected virtual void GoToWaypoint() => player.mover.MoveFunction = toPlace;

    protected void TryToBlock()
    {
        if (!IsNearestToBall())
            return;
        player.mover.SetRunning(false);
        player.mover.MoveFunction = toBlock;
    }

    /// <summary>Attacks the carrier. Near his own goal he does not push or slide, to avoid a penalty.</summary>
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

    // ---- steering

    protected virtual Vector3 getBallDirection() => player.mover.FollowBallMove();

    protected virtual Vector3 getWaipointDirection()
    {
        var place = player.Transform.Position.Flat();
        if (closesAttaker.Exists())
        {
            var toAttacker = 2 * (closesAttaker.Transform.Position - place);
            return toAttacker.LengthSquared() < (ball.CurrentState is BallState_OutOfBounds ? markDistanceAtRestart : markDistance) ? Vector3.Zero : toAttacker;
        }

        if (counter <= 0)
            return Vector3.Zero;
        refPoint = PlaceInZone();
        hurries = Vector3.DistanceSquared(place, refPoint) > (hurries ? StopsSprintAt : SprintsFrom);
        Hurry();

        // Separation: nearby team-mates push his target away from them.
        var way = refPoint - place;
        foreach (var mate in teammateList)
            way += refPoint - mate.Transform.Position;

        counterToReactionMove -= Time.Delta;
        if (way.LengthSquared() < StaysWithin)
            counterToReactionMove = reactionToMoveTime;
        return counterToReactionMove > 0 ? Vector3.Zero : way;
    }

    /// <summary>While he sprints he faces forward, otherwise the ball.</summary>
    private void Hurry()
    {
        player.mover.SetRunning(hurries);
        if (hurries)
            player.mover.SetFacingMovDirection();
        else
            player.mover.SetFacingBall();
    }

    private Vector3 PlaceInZone()
    {
        float alongPitch = player.IsBeforeBall() ? InterpolationXAfterBall : InterpolationX;
        var target = ball.Transform.Position;
        return new Vector3(
            float.Lerp(refPivotPoint.X, target.X, alongPitch) + randomWalkX, 0, float.Lerp(refPivotPoint.Z, target.Z, interpolationZ) + randomWalkZ);
    }

    /// <summary>Steers between ball and goal; the block ends after a random time.</summary>
    protected virtual Vector3 getBlockPoint()
    {
        timeCounter -= Time.Delta;
        if (timeCounter <= 0)
        {
            ResetTimer();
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
