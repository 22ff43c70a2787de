namespace Sevens.PlayerStates;

/// <summary>
/// A pass. The receiver is chosen at contact: the AI's choice, or the team-mate the stick points at. Control switches
/// to him before the ball is released. Tuned in "content/Match/tuning.json".
/// </summary>
public class GamePlayerState_Passing : GamePlayerState_Kicking
{
    /// <summary>Cosine below which a pass goes behind the passer.</summary>
    public const float dotIntervalBack = -0.65f;

    /// <summary>Auto-aim radius in the tutorial, large enough for every team-mate.</summary>
    private const float LessonRadius = 10000;

    /// <summary>Cosine between a pass and a team-mate who stands exactly in its way.</summary>
    private const float InLine = 0.99f;

    /// <summary>Ball height in metres above which <c>onAirMultiplier</c> applies.</summary>
    private const float BallInTheAir = 1;

    /// <summary>Downward speed added to a pass from the hands, in m/s.</summary>
    private const float PushFromHands = 2;

    /// <summary>Upward speed by charge; the same value is also used as the elevation in degrees.</summary>
    [Tuned] public Curve UpShootCurve = null!;

    /// <summary>Speed factors for a pass out of the air, backwards, and without a receiver.</summary>
    public float onAirMultiplier = 0.7f;

    public float BackShootMultiplier = 0.9f;
    [Tuned] public float notAutoAimMultiplier;

    /// <summary>Factor on the charge of a one-button pass.</summary>
    [Tuned] public float strengthMultiplier;

    /// <summary>Extra speed towards the goal, in m/s, for a pass from the crossing area.</summary>
    [Tuned] public float centerOffset = 2;

    // Auto-aim: the search radius and the distance of its centre both grow with the charge.
    public float shootStrengthAutoAimRadiusOffset = 13;
    public float shootStrengthAutoAimRadiusOffsetDistanceMultiplier = 4;
    public float minDistMultiplierPerStrength = 0.65f;
    public float maxDistMultiplierPerStrength = 1;

    protected GamePlayer? aiAimPlayer;

    /// <summary>A team-mate who is excluded as receiver.</summary>
    protected GamePlayer? discartPlayerPass;

    protected bool passFromShootButton;
    protected bool isGK;
    protected Vector3 lastAutoAimPosition;
    protected float lastCharge;

    private Vector3 distancePoint;

    /// <summary>From the crossing area he passes a little ahead of the receiver, but a dead ball goes to his feet.</summary>
    protected virtual bool IsLedAhead => !shootOutOfBounds;

    /// <param name="data">From <see cref="FSMData.Pass"/> or <see cref="FSMData.OneButtonPass"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        passFromShootButton = data!.floatData2 > 0; // not boolData: a free kick sets that too, for its charge bar
        if (passFromShootButton)
            chargeTimeLeft = data.floatData2;
        aiAimPlayer = data.gamePlayerData;
        isGK = forcedAnimation.Contains("Goalkeeper", StringComparison.Ordinal);
    }

    protected override float IaRandomCharge() => ChargeFor(aiAimPlayer);

    // ---- receiver and velocity

    protected override Vector3 GetBallVelocityOnKick(float chargeFactor)
    {
        var manager = player.manager;
        var center = (player.team == 0 ? manager.CenterRight : manager.CenterLeft).Transform.Position;
        bool inCenter = checkCenter(center);
        bool isComputer = manager.IsTeamIA(player.team);
        if (isComputer)
            chargeFactor = IaRandomCharge();

        var target = aiAimPlayer.Exists() ? aiAimPlayer : isComputer ? null : FindByStick(ref chargeFactor);
        if (target == null && inCenter)
            target = ClosestMate(center);
        if (target == null)
            return PassToNobody(chargeFactor);

        TargetNextState(target);
        float factor = FactorTowards(target.Transform.Position - player.Transform.Position);
        if (player.iidd == 0 && IsPerson)
            manager.SwitchPlayer(player, dontGoAuto: false, force: false);
        if (passFromShootButton)
            chargeFactor *= isGK ? strengthMultiplier / 2 : strengthMultiplier;
        var velocity = OnAutoAimTarget(target, chargeFactor);
        if (inCenter && IsLedAhead)
            velocity.X += centerOffset * player.courtSide;
        return velocity * factor;
    }

    private GamePlayer? FindByStick(ref float chargeFactor)
    {
        var place = player.Transform.Position;
        var direction = StickDirection();
        float nearest = minStrength * minDistMultiplierPerStrength, furthest = MathF.Abs(maxStrength * maxDistMultiplierPerStrength);
        bool isPointed = IsAimed && !shootOutOfBounds; // a free kick aimed at nobody would end at an opponent
        float wanted = WantedDistance(chargeFactor, nearest, furthest);
        (direction, chargeFactor) = PassAim.Correct(player, discartPlayerPass, direction, isPointed, chargeFactor, wanted, nearest, furthest);
        distancePoint = place + direction * float.Lerp(nearest, furthest, chargeFactor);
        if (ClosestMate(distancePoint) is not { } candidate)
            return null;

        // The nearest team-mate goes for the ball even if the auto-aim does not pick him.
        candidate.mover.MoveFunction = candidate.mover.FollowBallMove;
        float radius = player.manager.tutorial ? LessonRadius : shootStrengthAutoAimRadiusOffset;
        float more = shootStrengthAutoAimRadiusOffsetDistanceMultiplier * chargeFactor;
        return Vector3.DistanceSquared(candidate.Transform.Position, distancePoint) < radius * radius + more * more ? candidate : FindBeside(direction, nearest);
    }

    /// <summary>A team-mate in line who is nearer than the shortest pass goes, as at the kick-off.</summary>
    private GamePlayer? FindBeside(Vector3 direction, float nearest)
    {
        if (ClosestMate(player.Transform.Position) is not { } mate)
            return null;
        var way = (mate.Transform.Position - player.Transform.Position).Flat();
        return way.Length() < nearest && Vector3.Dot(way.Normalized(), direction) > InLine ? mate : null;
    }

    /// <summary>Metres that the charge asks for. After a tap it is 0: the first man in line is meant.</summary>
    protected virtual float WantedDistance(float charge, float nearest, float furthest)
    {
        if (player.iidd == 0)
            return float.Lerp(nearest, furthest, charge);
        float held = (charge - LeastCharge) / (1 - LeastCharge);
        return furthest * held * (2 - held);
    }

    private GamePlayer? ClosestMate(Vector3 point) => player.manager.GetClosetPlayerToPoint(player.team, point, player, discartPlayerPass);

    private Vector3 PassToNobody(float chargeFactor)
    {
        if (ClosestMate(distancePoint) is { } next && next.CurrentState!.CanBeSwitchTo())
        {
            HandOver(next, goAuto: true, ignoreBallDribbler: false);
            next.SetState<GamePlayerState_RecivePass>(null);
        }

        var velocity = (base.GetBallVelocityOnKick(chargeFactor) * notAutoAimMultiplier).Flat();
        return (velocity + Vector3.UnitY * UpShootCurve.At(chargeFactor)) * FactorTowards(velocity);
    }

    private float FactorTowards(Vector3 direction)
    {
        if (ball.Transform.Position.Y > BallInTheAir)
            return onAirMultiplier;
        return Vector3.Dot(player.facingDirection.Normalized(), direction.Normalized()) < dotIntervalBack ? BackShootMultiplier : 1;
    }

    /// <summary>Switches control to the receiver and sets his state.</summary>
    protected virtual void TargetNextState(GamePlayer target)
    {
        if (!target.CurrentState!.CanBeSwitchTo())
            return;
        HandOver(target, goAuto: false, ignoreBallDribbler: true);
        target.SetState<GamePlayerState_RecivePass>(null);
    }

    /// <summary>The velocity of a pass to the receiver.</summary>
    protected virtual Vector3 OnAutoAimTarget(GamePlayer target, float chargeFactor)
    {
        lastAutoAimPosition = target.Transform.Position;
        var from = shootOutOfBounds ? ball.Transform.Position.Flat() : player.Transform.Position; // a dead ball lies beside its taker
        var way = (lastAutoAimPosition - from).Normalized();
        float lift = UpShootCurve.At(chargeFactor);
        return Lift(way * (minStrength + (maxStrength - minStrength) * chargeFactor) + Vector3.UnitY * lift, lift);
    }

    // ---- the kick

    protected override void ShootBall(bool wasShoot, bool wasCenter, bool superShoot)
    {
        bool wasDone = shootDone;
        base.ShootBall(wasShoot: false, wasCenter: false, superShoot: false);
        if (shootDone && !wasDone && forcedAnimation != "")
            ball.rb.Velocity -= new Vector3(0, PushFromHands, 0);
    }

    protected override void ShootEvent()
    {
        if (forcedAnimation == "")
            EventManager.TriggerEvent(GameEvents.Pass, player, vector3Data: ballVelocity, floatData: lastCharge);
    }

    protected override void ShootAnimation(float charge, Vector3 velocity, bool direct)
    {
        lastCharge = charge;
        if (forcedAnimation != "")
        {
            KickAs(forcedAnimation, velocity);
            player.mover.MoveFunction = StandStill;
            return;
        }

        var way = velocity.Flat().Normalized();
        var ahead = player.modelTransform.Forward;
        float facing = Vector3.Dot(way, ahead);
        if (facing > 0.9f && player.rb.Velocity.LengthSquared() < 1)
            player.animationDemo.ForceAnimation("Soccer Pass");
        else
            player.animationDemo.ForceAnimation(NameOf(facing, Vector3.Dot(way, player.modelTransform.Right), direct));
    }

    private static string NameOf(float ahead, float right, bool direct) => ahead switch
    {
        > 0.9f => direct ? "Pass 0" : "Pass",
        < dotIntervalBack => direct ? "Pass back 0" : "Pass back",
        _ => right > 0 ? direct ? "Pass right 0" : "Pass right" : direct ? "Pass left 0" : "Pass left",
    };
}
