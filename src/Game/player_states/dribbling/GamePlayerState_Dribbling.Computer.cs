namespace Sevens.PlayerStates;

// The AI of the ball carrier. Distances are squared unless noted.
public partial class GamePlayerState_Dribbling
{
    /// <summary>Beyond this |z| in metres he steers away from the touchline.</summary>
    public const float LATERALZ = 36.01f;

    /// <summary>Cooldown in seconds between two shot decisions.</summary>
    private const float ShotPause = 0.14f;

    /// <summary>Within these metres of the goal line he only tries to shoot.</summary>
    private const float LastMetres = 10;

    /// <summary>Metres before and beside his own goal in which he never runs towards its line.</summary>
    private const float BeforeOwnGoal = 7, BesideOwnGoal = 15;

    // ---- by difficulty

    /// <summary>Seconds between two decisions.</summary>
    [Tuned] public float[] iaTickTime = [];

    /// <summary>Seconds after getting the ball before he may shoot.</summary>
    [Tuned] public float[] iaShootTimerSpeed = [];

    /// <summary>He sprints when an opponent is within this distance.</summary>
    [Tuned] public float[] iaRunningDistanse = [];

    /// <summary>Steering weight of running forward, against that of avoiding opponents.</summary>
    [Tuned] public float[] iaFrontMoving = [];

    // ---- passes

    /// <summary>Pass probability per threatening opponent, at each decision.</summary>
    [Tuned] public float iaPassChance;

    [Tuned] public float iaSqrDistanceToPass;
    [Tuned] public float iaDontLobNearSqrRange;

    /// <summary>Metres that a receiver may stand behind him.</summary>
    [Tuned] public float iaOffsetDistanceToPassBackwards;

    public float iaMarkDistToPass = 60;

    /// <summary>
    /// Cosine above which an opponent blocks the pass line. He is lobbed over, unless he is within the distance below.
    /// </summary>
    [Tuned] public float iaDotToLob;

    public float iaCloseSqrDistanceToNotLob = 60;

    // ---- shots

    [Tuned] public float iaSqrDistanceToShoot;
    [Tuned] public float iaShootPassSqrDist;

    /// <summary>Probability that he ignores team-mates near the goal and shoots himself.</summary>
    [Tuned] public float iaShootingSelfish;

    // ---- steering

    /// <summary>Probability of ignoring opponents until the next decision.</summary>
    public float iaAggroMultiplierVariationChance = 0.15f;

    public float iaLateralCorrection = 10;
    public float iaBackwardsHelperZ = 50;

    protected readonly List<GamePlayer> teamMattes = [];

    /// <summary>The chosen pass receiver.</summary>
    protected GamePlayer? gp;

    /// <summary>The pass or lob to play once he faces the receiver.</summary>
    protected Action? passAction;

    protected float iaTickCounter;
    protected float shootTick = 1;
    protected float directCounter;
    protected float zNodeChangerCounter;

    /// <summary>The z on the goal line that he steers towards.</summary>
    protected float iaZRef;

    protected float tempAggroMultiplier = 1;
    protected float aggroMultiplierVariation = 1;
    protected bool selfish;

    /// <summary>He must get rid of the ball.</summary>
    protected bool forcePass;

    protected Vector3 iaDirectPoint;

    private readonly List<GamePlayer> candidates = [];
    private readonly List<float> scores = [];

    private int Level => (int)player.Difficulty;

    private void BeginAsComputer()
    {
        selfish = iaShootingSelfish > Chance.Float(0, 1);
        shootTick = iaShootTimerSpeed[Level];
        forcePass = false;
        decitionAction = computerInput;
        var place = player.Transform.Position;
        tempAggroMultiplier = Vector3.DistanceSquared(place, player.goalPoint) < 400 ? 0.25f : 1;
        player.mover.MoveFunction = iaMove;
        if (player.PreviousState is not GamePlayerState_DribblingUTurn)
        {
            lastDirection = (player.goalPoint - place).Normalized();
            SelectZNode();
            return;
        }

        uTurn = true;
        SelectInitialZNode();
        if (NearestOpponent() is not { } opponent || WayTo(opponent).LengthSquared() >= 200)
            return;
        iaDirectPoint = place.Flat() - 8 * WayTo(opponent).Flat().Normalized();
        directCounter = 0.9f;
        player.mover.MoveFunction = iaMoveDirectPoint;
        lastDirection = (iaDirectPoint - place).Flat().Normalized();
    }

    // ---- overridden by the goalkeeper who holds the ball

    protected virtual bool IaReleaseBallCondition() => iaTickCounter < 0;

    protected virtual FSMData ShootGoalkeeper(FSMData data) => data;

    protected virtual FSMData PassGoalkeeper(FSMData data) => data;

    // ---- decisions

    protected void iaInput(bool isGrabbing)
    {
        iaTickCounter -= Time.Delta;
        shootTick -= Time.Delta;
        if ((player.goalPointTransform.Position.X - player.Transform.Position.X) * player.courtSide < LastMetres)
        {
            if (IsTimeToShoot())
                IaShot();
        }
        else if (IaReleaseBallCondition())
        {
            Decide();
        }
        else if (forcePass)
        {
            GetRidOfBall();
        }
    }

    private bool IsTimeToShoot()
    {
        if (shootTick >= 0)
            return false;
        shootTick = ShotPause;
        return true;
    }

    private void Decide()
    {
        player.mover.SetRunning(iaRunningDistanse[Level] > SqrDistanceOfOpponent());
        iaTickCounter = iaTickTime[Level];
        aggroMultiplierVariation = Chance.Float(0, 1) < iaAggroMultiplierVariationChance ? 0 : 1;
        float toGoal = Vector3.DistanceSquared(player.Transform.Position, player.goalPointTransform.Position);
        if (toGoal < iaSqrDistanceToShoot)
            DecideBeforeGoal(toGoal);
        else
            DecideInOpenPlay();
    }

    private void DecideBeforeGoal(float toGoal)
    {
        teamMattes.Clear();
        if (!selfish)
            FindMatesBeforeGoal();
        if (teamMattes.Count > 0 && !AreAllTeammatesBehind())
        {
            gp = ClosestMate(player.goalPointTransform.Position);
            IAPassCheck(IALob);
        }
        else if (IsTimeToShoot() && Chance.Float(0, 0.5f) < toGoal / iaSqrDistanceToShoot)
        {
            IaShot();
        }
    }

    private void FindMatesBeforeGoal()
    {
        player.manager.GetClosetPlayersToPoint(player.goalPoint, player.team, toLeft: player.team == 0, 0, iaShootPassSqrDist, teamMattes);
        for (int i = teamMattes.Count - 1; i >= 0; i--)
        {
            if (player.GetPlayerScoreToPassBall(iaMarkDistToPass, teamMattes[i]) == 0)
                teamMattes.RemoveAt(i);
        }
    }

    protected bool AreAllTeammatesBehind()
    {
        if (player.manager.IsOnArea(player.Transform.Position, right: player.team == 0, center: true))
            return false;
        foreach (var mate in teamMattes)
        {
            if (WayTo(mate).X * player.courtSide > 0)
                return false;
        }

        return true;
    }

    private void DecideInOpenPlay()
    {
        bool isAtOwnLine = MathF.Abs(player.Transform.Position.X + player.goalPoint.X) < 15;
        if (!forcePass && isAtOwnLine && SqrDistanceOfOpponent() < iaAggroDistSqr)
        {
            forcePass = true;
            return;
        }

        FindThreats();
        ForgetThoseBehind();
        if (Chance.Float(0, 1) < iaPassChance * enemyList.Count || player.mover.tired)
        {
            bool lobs = IaSelectPlayerToPassLob();
            IAPassCheck(lobs ? IALob : IAPass);
        }

        if (Enabled)
            Evade();
    }

    // Drops threats at random, the more likely the further behind him they are. Those well ahead are always kept.
    private void ForgetThoseBehind()
    {
        for (int i = enemyList.Count - 1; i >= 0; i--)
        {
            float ahead = WayTo(enemyList[i]).Normalized().X * player.courtSide;
            if (ahead < 0.67f && Chance.Float(0, 1) + ahead / 2 < 0.5f)
                enemyList.RemoveAt(i);
        }
    }

    private void GetRidOfBall()
    {
        gp = ClosestMate(player.goalPoint);
        float distance = gp == null ? float.MaxValue : WayTo(gp).LengthSquared();
        if (distance > 1800 || gp == ClosestMate(player.Transform.Position))
            IaShot();
        else
            IAPassCheck(distance < 400 ? IAPass : IALob);
    }

    private GamePlayer? ClosestMate(Vector3 point) => player.manager.GetClosetPlayerToPoint(player.team, point, player);

    private GamePlayer? NearestOpponent() => player.manager.GetClosetPlayerToPoint(player.otherteam, player.Transform.Position);

    private float SqrDistanceOfOpponent() => NearestOpponent() is { } opponent ? WayTo(opponent).LengthSquared() : float.MaxValue;

    // ---- choosing the receiver

    /// <summary>Chooses the receiver, or none.</summary>
    /// <returns>True for a lob.</returns>
    protected bool IaSelectPlayerToPassLob()
    {
        gp = null;
        float behind = MathF.Abs(iaOffsetDistanceToPassBackwards);
        player.manager.GetClosetPlayersToPoint(
            player.Transform.Position, player.team, toLeft: player.team == 1, -behind * player.courtSide, iaSqrDistanceToPass, candidates);
        candidates.Remove(player);
        if (Chance.Float(0, 1) < 0.35f)
            candidates.Remove(player.manager.GetPlayers(player.team)[0]);
        scores.Clear();
        for (int i = candidates.Count - 1; i >= 0; i--)
        {
            float score = WayTo(candidates[i]).LengthSquared() < iaDontLobNearSqrRange ? 0 : player.GetPlayerScoreToPassBall(iaMarkDistToPass, candidates[i]);
            if (score == 0)
                candidates.RemoveAt(i);
            else
                scores.Insert(0, score);
        }

        return player.iaChoosePassByRoulette ? PassRoulette() : PassBest();
    }

    // Random receiver, weighted by score. The draw often picks no receiver, so he does not pass; this weakens the easy
    // levels and is kept on purpose.
    private bool PassRoulette()
    {
        float sum = 0;
        foreach (float score in scores)
            sum += score;
        float drawn = Chance.Float(0, sum);
        for (int i = 0; i < candidates.Count && gp == null; i++)
        {
            if (scores[i] >= drawn)
                gp = candidates[i];
        }

        return gp != null && OpponentInTheWay() != null;
    }

    private bool PassBest()
    {
        float best = 0;
        for (int i = 0; i < candidates.Count; i++)
        {
            if (scores[i] >= best)
            {
                gp = candidates[i];
                best = scores[i];
            }
        }

        if (gp == null || OpponentInTheWay() is not { } opponent)
            return false;
        if (WayTo(opponent).LengthSquared() > iaCloseSqrDistanceToNotLob)
            return true;

        // The opponent is too close to lob over. With no other receiver, keep the ball.
        if (candidates.Count == 1)
            gp = null;
        return false;
    }

    private GamePlayer? OpponentInTheWay()
    {
        var way = WayTo(gp!);
        foreach (var enemy in enemyList)
        {
            var toEnemy = WayTo(enemy);
            if (toEnemy.LengthSquared() < way.LengthSquared() && Vector3.Dot(way.Normalized(), toEnemy.Normalized()) > iaDotToLob)
                return enemy;
        }

        return null;
    }

    // ---- the kick

    /// <summary>Passes at once, or first turns to the receiver.</summary>
    protected void IAPassCheck(Action pass)
    {
        if (gp == null)
            return;
        var way = WayTo(gp);
        if (player.iaDirectPass || way.LengthSquared() < 400 || Vector3.Dot(player.modelTransform.Forward, way.Normalized()) > 0.8f)
        {
            pass();
            return;
        }

        passAction = pass;
        decitionAction = passOnFront;
        player.mover.MoveFunction = iaTurnToTeammate;
    }

    private void IAPassOnFront(bool isGrabbing)
    {
        if (Vector3.Dot(player.modelTransform.Forward, WayTo(gp!).Normalized()) > 0.3f)
            passAction!();
    }

    protected void IAPass()
    {
        player.facingDirection = player.modelTransform.Forward;
        player.SetState<GamePlayerState_Passing>(PassGoalkeeper(FSMData.Pass(gp)));
    }

    protected void IALob()
    {
        player.facingDirection = player.modelTransform.Forward;
        player.SetState<GamePlayerState_Lobbing>(ShootGoalkeeper(FSMData.Lob(gp)));
    }

    protected void IaShot()
    {
        // If he faces his own goal, turn the shot sideways.
        var facing = player.modelTransform.Forward;
        float ahead = facing.X * player.courtSide;
        if (ahead is < -0.3f and > -1)
            facing = new Vector3(0.1f * facing.X, 0, facing.Z).Normalized();
        player.facingDirection = facing;
        player.SetState<GamePlayerState_Shooting>(ShootGoalkeeper(FSMData.Shot()));
    }

    // ---- steering

    protected void SelectZNode()
    {
        float range = MathF.Abs(player.Transform.Position.X) > 40 ? 20 : 60;
        iaZRef = player.initialAtkPosition.Z + Chance.Float(-range, range);
        zNodeChangerCounter = Chance.Float(1, 3);
    }

    protected void SelectInitialZNode()
    {
        iaZRef = player.initialAtkPosition.Z + (Chance.Float(0, 1) < 0.5f ? 60 : -60);
        zNodeChangerCounter = Chance.Float(0.1f, 1.5f);
    }

    /// <summary>Move function: steers towards the goal line, around opponents and away from the touchlines.</summary>
    protected virtual Vector3 IaMove()
    {
        zNodeChangerCounter -= Time.Delta;
        if (zNodeChangerCounter < 0)
            SelectZNode();

        var place = player.Transform.Position.Flat();
        var way = WayToGoal(place);
        if (lastDirection != Vector3.Zero)
        {
            way = way.Normalized();
            bool isInCorner = MathF.Abs(place.X) > 59 && MathF.Abs(place.Z) > 15;
            if (isInCorner || Vector3.Dot(way, lastDirection) < -0.7f)
            {
                forcePass = true;
                return lastDirection = PastOwnGoal(lastDirection);
            }

            // Pull towards the middle, stronger for footballers whose formation position is central.
            way.Z -= (1 - Math.Clamp(MathF.Abs(player.initialAtkPosition.Z) / 60, 0, 1)) * MathF.Sign(place.Z);
            way = way.Normalized();
        }

        lastDirection = way = PastOwnGoal(way);
        float haste = MathF.Max(Math.Clamp(iaRunningDistanse[Level] / (0.8f * SqrDistanceOfOpponent()) + 0.73f, 0, 1), 0.87f);
        player.mover.SetRunning(haste == 1);
        return way * haste;
    }

    private Vector3 WayToGoal(Vector3 place)
    {
        var way = (new Vector3(player.goalPoint.X, 0, iaZRef) - place).Normalized() * iaFrontMoving[Level];
        if (MathF.Abs(place.Z) > LATERALZ)
            way.Z -= iaLateralCorrection * MathF.Sign(place.Z);
        if (Level >= 1)
            way -= Threat();
        if (way.X * player.courtSide < 0)
            way.Z *= iaBackwardsHelperZ;
        return way;
    }

    private Vector3 Threat()
    {
        var sum = Vector3.Zero;
        foreach (var enemy in enemyList)
        {
            var way = WayTo(enemy).Flat();
            sum += way.Normalized() * (iaAggroDistSqr - way.LengthSquared()) * aggroMultiplierVariation;
        }

        return sum;
    }

    /// <summary>Move function after a U-turn: briefly runs away from the nearest opponent.</summary>
    protected Vector3 IaMoveDirectPoint()
    {
        directCounter -= Time.Delta;
        var way = (iaDirectPoint - player.Transform.Position).Flat();
        if (way.LengthSquared() < 0.05f || directCounter < 0)
            player.mover.MoveFunction = iaMove;
        return lastDirection = PastOwnGoal(way.Normalized());
    }

    /// <summary>Turns him aside before he carries the ball into his own goal.</summary>
    private Vector3 PastOwnGoal(Vector3 way)
    {
        var place = player.Transform.Position;
        bool isBeforeIt = MathF.Abs(place.X + player.goalPoint.X) < BeforeOwnGoal && MathF.Abs(place.Z) < BesideOwnGoal;
        return isBeforeIt && way.X * player.courtSide < 0 ? new Vector3(0, 0, MathF.CopySign(way.Length(), place.Z)) : way;
    }
}
