namespace Sevens.Players;

/// <summary>
/// Off-the-ball attack AI: holds his attacking position, evades his marker, keeps clear of team-mates and chases a
/// loose ball. Tuned in "content/Match/tuning.json".
/// </summary>
public class GamePlayerState_AutoAttack : GamePlayerState
{
    /// <summary>Metres along x beyond which he turns back towards the centre.</summary>
    private const float Deepest = 65;

    // Squared distances from a goalkeeper's position: where he starts to run back, and where he has arrived.
    private const float KeeperStrayed = 700;
    private const float KeeperIsHome = 300;

    /// <summary>Fraction of <c>distanceToRun</c> at which he stops sprinting to his position. If it were 1, he would start and stop all the time.</summary>
    private const float StopsRunningAt = 0.4f;

    // Distances are squared.

    /// <summary>How far his position follows the ball's x, 0 to 1; the second is for defenders.</summary>
    [Tuned] public float interpolation;

    [Tuned] public float interpolationDefender;

    // When marked he stands, drifts or sprints away for a random time; these are the maximum seconds.
    public float evadeMaxTime = 3.1f;
    public float stayMaxTime = 6;
    public float stayChance = 0.3f;
    public float runStrenght = 3;

    [Tuned] public float distanceToRun;
    public float sqrDistToDodgeTeammates = 130;
    public float sqrDistanceToAvoidDefense = 300;
    public float sqrDistanceToLook4LooseBall = 300;

    /// <summary>Seconds between searches for markers and nearby team-mates.</summary>
    public float tick = 1;

    public string[] forwardAnimations = [];
    public string[] backwardsAnimations = [];
    public string[] leftAnimations = [];
    public string[] rightAnimations = [];

    /// <summary>He sprints to his position.</summary>
    private bool isFar;

    protected bool stayMarked;
    protected bool allowRun = true;
    protected Vector3 refPivotPoint;

    /// <summary>Seconds left of standing, drifting or sprinting.</summary>
    protected float runCounter;

    protected float counter;
    protected float runningCounter;
    protected bool iaLooseShot;
    protected GamePlayer? closesDefense;
    protected readonly List<GamePlayer> allysList = [];

    private readonly Func<Vector3> toPlace, toBall;

    public GamePlayerState_AutoAttack()
    {
        toPlace = getWaipointDirection;
        toBall = getBallDirection;
    }

    protected float Interpolation => player.isDefender ? interpolationDefender : interpolation;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.AddToGround();
        if (ball.Dribbler == player)
        {
            player.GoDribbling();
            return;
        }

        iaLooseShot = player.Difficulty > matchData.Difficulty.easymendium && player.manager.IsTeamIA(player.team);
        refPivotPoint = player.initialAtkPosition;
        player.animationDemo.GoIdle();
        AnimationMethod();
        player.animationDemo.ForceConnectedAnimation();
        player.enableAreaColliders(true);
        if (player.PlayerInput is Input_Human)
        {
            player.SetState<GamePlayerState_PlayerControlled>(null);
            return;
        }

        player.mover.MoveFunction = toPlace;
        player.animationDemo.ModoAtk(true);
    }

    public override void Leave()
    {
        base.Leave();
        player.ResetMover();
    }

    protected override void OnFrame()
    {
        runningCounter -= Time.Delta;
        player.RechargeStamina();
        player.mover.UpdateAnimation();
        counter -= Time.Delta;
        if (counter < 0)
            LookAround();
    }

    private void LookAround()
    {
        if (IAManager.Instance.currentTeamDefending == player.team)
        {
            player.GoDefend();
            return;
        }

        if (ball.Dribbler == player)
        {
            player.GoDribbling();
            return;
        }

        counter = tick;
        var manager = player.manager;
        var place = player.Transform.Position;
        closesDefense = manager.GetClosetPlayerToPoint(player.otherteam, place);
        if (closesDefense.Exists() && Vector3.DistanceSquared(closesDefense.Transform.Position, place) > sqrDistanceToAvoidDefense)
            closesDefense = null;
        manager.GetClosetPlayersToPoint(place, player.team, toLeft: player.team == 0, player.courtSide * 20, sqrDistToDodgeTeammates, allysList);
        if (player.iidd == 0 && Vector3.DistanceSquared(place, player.initialDefPosition) > KeeperStrayed)
        {
            player.SetState<GamePlayerState_GoToPosition>(
                FSMData.Position(player.initialDefPosition, arrival: KeeperIsHome, ignoresCarriedBall: true, then: player.GoAuto));
        }
    }

    protected override void OnPhysicsStep()
    {
        player.mover.Step(1);
        player.KeepApart();
        bool isLoose = ball.CurrentState is BallState_Loose;
        if (isLoose && player.iidd == 0)
            player.SetState<GamePlayerState_AutoDefenseGoalKeeper>(null);
        else if (isLoose && Vector3.DistanceSquared(ball.Transform.Position, player.Transform.Position) < sqrDistanceToLook4LooseBall)
            RunAtBall();
        else
            KeepPlace();
    }

    private void RunAtBall()
    {
        SetRunning(true);
        player.mover.MoveFunction = toBall;
        player.mover.SetFacingBall();
        if (iaLooseShot)
            player.StrikeBeforeGoal();
    }

    private void KeepPlace()
    {
        if (player.mover.MoveFunction != toPlace)
            SetRunning(false);
        player.mover.MoveFunction = toPlace;
        if (player.iidd != 0)
            player.mover.SetFacingMovDirection();
    }

    protected virtual void AnimationMethod() =>
        player.SetAnimationMethod(0, 1, player.mover.SetFacingBall, forwardAnimations, backwardsAnimations, leftAnimations, rightAnimations);

    /// <summary>Starting a sprint has a cooldown of one second; stopping is immediate.</summary>
    protected void SetRunning(bool run)
    {
        if (run && runningCounter >= 0)
            return;
        if (run)
            runningCounter = 1;
        player.mover.SetRunning(run);
    }

    // ---- steering

    /// <summary>Separation steering: the sum of vectors to nearby team-mates, which callers subtract.</summary>
    protected Vector3 GetDodgeTeammatesVector()
    {
        var sum = Vector3.Zero;
        foreach (var mate in allysList)
            sum += mate.Transform.Position - player.Transform.Position;
        return sum.Flat();
    }

    protected virtual Vector3 getBallDirection()
    {
        var way = player.mover.FollowBallMove();
        SetRunning(allowRun && way.LengthSquared() > distanceToRun);
        return way - GetDodgeTeammatesVector();
    }

    protected virtual Vector3 getWaipointDirection()
    {
        var place = player.Transform.Position.Flat();
        if (place.X * player.courtSide > Deepest)
            return -place.Normalized();

        var target = Vector3.Lerp(refPivotPoint, refPivotPoint with { X = ball.Transform.Position.X }, Interpolation);
        var way = target - place;
        float distance = way.LengthSquared();

        // A goalkeeper skips evasion and separation, which could push him into his own net.
        if (player.iidd == 0)
            return distance < player.manager.IAStopMovement ? Vector3.Zero : way;
        isFar = distance >= (isFar ? StopsRunningAt : 1) * distanceToRun;
        if (isFar)
        {
            // Far from his position: sprint there and ignore the marker.
            player.mover.SetRunning(true);
            runCounter = 0;
        }
        else if (!closesDefense.Exists())
        {
            SetRunning(false);
        }
        else if (runCounter > 0)
        {
            runCounter -= Time.Delta;
            player.mover.SetRunning(stayMarked);
            way = player.rb.Velocity;
            distance = float.MaxValue;
        }
        else
        {
            stayMarked = !stayMarked;
            if (!stayMarked)
                return StandOrDrift();
            way = Evade(way, closesDefense);
            distance = way.LengthSquared();
        }

        if (distance < player.manager.IAStopMovement)
            return Vector3.Zero;
        return InsidePitch(way, place.Z) - GetDodgeTeammatesVector();
    }

    private Vector3 StandOrDrift()
    {
        bool stands = Chance.Float(0, 1) <= stayChance;
        runCounter = Chance.Float(0, stayMaxTime);
        if (stands)
            return Vector3.Zero;
        SetRunning(false);
        return player.rb.Velocity.Normalized() * 0.5f;
    }

    private Vector3 Evade(Vector3 way, GamePlayer marker)
    {
        SetRunning(true);
        way -= marker.Transform.Position - player.Transform.Position;
        if (way.LengthSquared() >= distanceToRun)
            return way;
        runCounter = Chance.Float(0, evadeMaxTime);
        return way * runStrenght;
    }

    private Vector3 InsidePitch(Vector3 way, float z)
    {
        var manager = player.manager;
        bool leaves = way.Z > 0 ? z + 0.1f > manager.courtBoundsTopRight.Position.Z : z - 0.1f < manager.courtBoundsBottomLeft.Position.Z;
        return leaves ? way with { Z = 0 } : way;
    }
}
