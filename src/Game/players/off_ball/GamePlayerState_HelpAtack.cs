namespace Sevens.Players;

/// <summary>Support run: sprints to a point in front of the goal, to the side of the ball, avoiding opponents.</summary>
public class GamePlayerState_HelpAtack : GamePlayerState
{
    private const float LooksAroundEvery = 0.9f;

    /// <summary>Opponents more than these metres behind him are ignored.</summary>
    private const float SeenBehind = 50;

    /// <summary>Squared distance from his target within which he stands and waits.</summary>
    private const float WaitsFrom = 200;

    private static readonly Vector3 FarAway = new(3000, 0, 0);

    // Squared arrival distances, for human and AI teams.
    public float xPointArriveDistanceHuman = 20;
    public float xPointArriveDistanceIA = 20;

    /// <summary>Metres from the goal to his target, along x.</summary>
    public float ballPosetionOffset = 10;

    /// <summary>Metres from the ball to his target, along z.</summary>
    public float zDistToBall = 20;

    // He alternates between avoiding opponents and running straight: fixed and random seconds of each.
    public float dodgeTimeOffset = 3;
    public float dodgeTimeOffsetRandom = 3;
    public float noDodgeTimeOffset = 3;
    public float noDodgeTimeOffsetRandom = 3;

    /// <summary>Squared distance within which opponents are avoided.</summary>
    public float dodgeDistSqr = 112;

    public string[] forwardAnimations = [];

    protected Vector3 directionVector = Vector3.UnitX;
    protected float xPointArriveDistance = 20;

    /// <summary>The current avoidance function: <c>dodge</c> or <c>nonDodge</c>.</summary>
    protected Func<Vector3> onDodge = StandStill;

    protected float dodgeCounter;
    protected float tickCounter;
    protected readonly List<GamePlayer> enemyList = [];

    private readonly Func<Vector3> toGoal, dodge, nonDodge;

    public GamePlayerState_HelpAtack()
    {
        toGoal = GetWayPointDirection;
        dodge = DodgeDefenders;
        nonDodge = NonDodge;
    }

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        var manager = player.manager;
        var nearest = manager.GetClosetPlayerToPoint(player.team, ball.Transform.Position, ball.Dribbler);
        if (nearest != player && nearest?.CurrentState is GamePlayerState_HelpAtack)
        {
            player.SetState<GamePlayerState_AutoAttack>(null);
            return;
        }

        ResetDodgeCounter();
        directionVector = FarAway;
        player.SetAnimationMethod(0, 1, forwardAnimations);
        player.mover.MoveFunction = toGoal;
        player.mover.SetRunning(true);
        xPointArriveDistance = manager.IsTeamIA(player.team) ? xPointArriveDistanceIA : xPointArriveDistanceHuman;
    }

    private void ResetDodgeCounter()
    {
        onDodge = dodge;
        dodgeCounter = dodgeTimeOffset + Chance.Float(0, dodgeTimeOffsetRandom);
    }

    private void ResetNoDodgeCounter()
    {
        onDodge = nonDodge;
        dodgeCounter = noDodgeTimeOffset + Chance.Float(0, noDodgeTimeOffsetRandom);
    }

    protected override void OnFrame()
    {
        player.mover.UpdateAnimation();
        tickCounter -= Time.Delta;
        if (tickCounter >= 0)
            return;
        tickCounter = LooksAroundEvery;
        player.manager.GetClosetPlayersToPoint(
            player.Transform.Position, player.otherteam, toLeft: player.team == 1, -player.courtSide * SeenBehind, dodgeDistSqr, enemyList);
    }

    protected override void OnPhysicsStep()
    {
        player.mover.Step(1);
        player.KeepApart();
        if (directionVector.LengthSquared() < xPointArriveDistance)
            player.SetState<GamePlayerState_AutoAttack>(null);
    }

    // ---- steering

    protected virtual Vector3 GetWayPointDirection()
    {
        if (!ball.Dribbler.Exists())
            return Vector3.Zero;
        var point = new Vector3(player.goalPoint.X - ballPosetionOffset * player.courtSide, 0, GetZHelpPosition());
        directionVector = point - player.Transform.Position.Flat() - onDodge();
        return directionVector.LengthSquared() < WaitsFrom ? Vector3.Zero : directionVector;
    }

    /// <summary>The ball's z, moved by <c>zDistToBall</c> towards (or across) the middle of the pitch.</summary>
    protected float GetZHelpPosition()
    {
        float z = ball.Transform.Position.Z;
        return z - MathF.Sign(z) * zDistToBall;
    }

    /// <summary>
    /// Avoidance steering: vectors to nearby opponents, weighted by closeness. The caller subtracts the sum.
    /// </summary>
    protected Vector3 DodgeDefenders()
    {
        dodgeCounter -= Time.Delta;
        if (dodgeCounter < 0)
            ResetNoDodgeCounter();
        var sum = Vector3.Zero;
        foreach (var enemy in enemyList)
        {
            var way = enemy.Transform.Position - player.Transform.Position;
            sum += way.Flat().Normalized() * (dodgeDistSqr - way.LengthSquared());
        }

        return sum;
    }

    protected Vector3 NonDodge()
    {
        dodgeCounter -= Time.Delta;
        if (dodgeCounter < 0)
            ResetDodgeCounter();
        return Vector3.Zero;
    }
}
