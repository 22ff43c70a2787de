namespace Sevens.PlayerStates;

/// <summary>
/// A lob, or a cross if he is near the opponents' goal. Receiver and arc height are chosen first; the velocity is
/// solved from them. Tuned in "content/Match/tuning.json".
/// </summary>
public class GamePlayerState_Lobbing : GamePlayerState_Kicking
{
    /// <summary>The |z| in metres of the point used to pick the receiver of a long cross.</summary>
    private const float FarSide = 70;

    /// <summary>Sideways speed added to a cross, in m/s.</summary>
    private const float CrossDrift = 0.8f;

    // Height of the arc at charge 0 and 1, for lobs and for crosses.
    [Tuned] public float minTopY;
    [Tuned] public float maxTopY;
    public float minCenterTopY = 1.1f;
    public float maxCenterTopY = 1.2f;

    public float centerHeightOffset = 3;
    public float centerOffset = 2;

    /// <summary>Extra arc height per squared metre of distance.</summary>
    [Tuned] public float heightDistanceMultiplier;

    /// <summary>Charge from which a cross goes to the far side.</summary>
    public float longCenterRange = 0.7f;

    // Auto-aim: the angle and radius within which the stick picks a receiver.
    [Tuned] public float minAngleProjectionToAutoAim;
    public float shootStrengthAutoAimRadiusOffset = 15;
    public float shootStrengthAutoAimRadiusOffsetDistanceMultiplier = 0.001f;
    public float minDistMultiplierPerStrength = 0.65f;
    public float maxDistMultiplierPerStrength = 1;

    protected GamePlayer? aiAimPlayer;

    /// <summary>This kick is a cross.</summary>
    protected bool center;

    /// <summary>The ball will land in the penalty area.</summary>
    protected bool itWasOnArea;

    protected float lastCharge;

    /// <param name="data">From <see cref="FSMData.Lob"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        aiAimPlayer = data!.gamePlayerData;
    }

    protected override float IaRandomCharge() => ChargeFor(aiAimPlayer);

    // ---- receiver and trajectory

    protected override Vector3 GetBallVelocityOnKick(float chargeFactor)
    {
        var manager = player.manager;
        if (manager.IsTeamIA(player.team))
            chargeFactor = IaRandomCharge();
        var box = (player.team == 0 ? manager.CenterRight : manager.CenterLeft).Transform.Position;
        center = checkCenter(box);
        var target = aiAimPlayer.Exists() ? aiAimPlayer : null;
        var way = center ? Cross(box, chargeFactor, ref target) : Lob(chargeFactor, ref target);
        var velocity = Solve(way.Flat(), chargeFactor);
        var landing = FindLanding(velocity);
        manager.hudManager.ShowBallPrediction(landing);
        itWasOnArea = manager.IsOnArea(landing, right: player.team == 0, center: false);
        if (target != null)
            SendOff(target, landing);
        if (player.iidd == 0 && IsPerson)
            manager.SwitchPlayer(player, dontGoAuto: false, force: false);
        return velocity;
    }

    private Vector3 Cross(Vector3 box, float chargeFactor, ref GamePlayer? target)
    {
        var from = player.Transform.Position;
        if (chargeFactor > longCenterRange)
            box = new Vector3(box.X, 0, from.Z >= 0 ? -FarSide : FarSide);
        bool isNamed = target != null;
        target ??= ClosestMate(box);
        if (target == null)
            return box - from;

        var place = target.Transform.Position;
        if (!isNamed && IsPerson)
            place = CrossAim.Landing(target);
        else if (!isNamed && !player.manager.IsOnArea(place, right: player.team == 0, center: true))
            place.X = from.X;
        place.X += centerOffset * player.courtSide;
        return place - from;
    }

    private Vector3 Lob(float chargeFactor, ref GamePlayer? target)
    {
        var from = player.Transform.Position;
        if (target == null)
        {
            var direction = StickDirection();
            float nearest = minStrength * minDistMultiplierPerStrength;
            if (player.iidd == 0 || shootOutOfBounds)
                (direction, chargeFactor) = PassAim.Correct(player, null, direction, IsAimed, chargeFactor, float.Lerp(nearest, Reach, chargeFactor), nearest, Reach);
            var aim = from + direction * float.Lerp(nearest, Reach, chargeFactor);
            lastCharge = chargeFactor;
            target = FindByStick(aim, chargeFactor);
            if (target == null)
            {
                // No receiver there: lob into space, and the nearest team-mate chases it. A goalkeeper's lob goes to him: the space before his goal belongs to nobody.
                target = ClosestMate(aim);
                if (player.iidd > 0)
                    return aim - from;
            }
        }

        return target!.Transform.Position - from;
    }

    private float Reach => MathF.Abs(maxStrength * maxDistMultiplierPerStrength);

    /// <summary>Auto-aim: of the team-mates near the aim point, the one most in line with his facing.</summary>
    private GamePlayer? FindByStick(Vector3 aim, float chargeFactor)
    {
        GamePlayer? found = null;
        var from = player.Transform.Position;
        float best = minAngleProjectionToAutoAim;
        float radius = shootStrengthAutoAimRadiusOffset * shootStrengthAutoAimRadiusOffset + chargeFactor * shootStrengthAutoAimRadiusOffsetDistanceMultiplier;
        foreach (var mate in player.manager.GetPlayers(player.team))
        {
            if (!mate.Exists() || mate == player)
                continue;
            var way = mate.Transform.Position - from;
            float ahead = Vector3.Dot(player.facingDirection.Normalized(), way.Normalized());
            if (ahead > best && way.LengthSquared() < Reach * Reach && Vector3.DistanceSquared(mate.Transform.Position, aim) < radius)
            {
                found = mate;
                best = ahead;
            }
        }

        return found;
    }

    private GamePlayer? ClosestMate(Vector3 point) => player.manager.GetClosetPlayerToPoint(player.team, point, player);

    /// <summary>The ballistic velocity that reaches the arc height and lands after <c>way</c>.</summary>
    private Vector3 Solve(Vector3 way, float chargeFactor)
    {
        float height = center ? float.Lerp(minCenterTopY, maxCenterTopY, chargeFactor) + centerHeightOffset : float.Lerp(minTopY, maxTopY, chargeFactor);
        height = MathF.Abs(height + heightDistanceMultiplier * way.LengthSquared());
        float up = MathF.Sqrt(-2 * Gravity * height), time = -2 * up / Gravity;
        var velocity = way / time;
        if (center)
        {
            // Compensate for air drag, averaged over half the flight time.
            int steps = (int)(time / (2 * Time.Step));
            velocity *= MathF.Pow(1 - Drag * Time.Step, -steps);
            velocity.Z += CrossDrift * MathF.Sign(velocity.Z);
        }

        velocity.Y = up;
        return velocity;
    }

    // Crosses have their own gravity and drag.
    private float Gravity => center ? ball.GetState<BallState_Loose>().gravityCenter : Physics.Gravity.Y;

    private float Drag => center ? ball.GetState<BallState_Loose>().centerDrag : 0;

    private Vector3 FindLanding(Vector3 velocity)
    {
        var from = ball.Transform.Position;
        float time = Ball.TimeToPosition(from.Y, velocity.Y, Gravity, 0);
        return Ball.PositionToTime(from, velocity, Gravity, Drag, time);
    }

    private void SendOff(GamePlayer target, Vector3 landing)
    {
        bool isPersonsCross = center && !player.manager.IsTeamIA(player.team);
        bool isFree = target.CurrentState!.CanBeSwitchTo();
        HandOver(target, goAuto: !isFree, ignoreBallDribbler: isFree);
        if (!isFree)
            return;
        if (isPersonsCross)
            target.GoOn();
        else
            target.SetState<GamePlayerState_RecivePass>(FSMData.Landing(landing));
    }

    // ---- the kick

    protected override void ShootBall(bool wasShoot, bool wasCenter, bool superShoot)
    {
        base.ShootBall(wasShoot: false, wasCenter: center, superShoot: false);

        // Set the drag now, so that landing predictions use it.
        if (center)
            ball.SetCenterDrag();
        else
            ball.SetNormalDrag();
    }

    protected override void ShootEvent() =>
        EventManager.TriggerEvent(itWasOnArea ? GameEvents.Center : GameEvents.Lobbing, player, floatData: lastCharge);

    protected override void ShootAnimation(float charge, Vector3 velocity, bool direct)
    {
        if (forcedAnimation != "")
        {
            KickAs(forcedAnimation, velocity);
            player.mover.MoveFunction = StandStill;
            return;
        }

        var way = velocity.Flat().Normalized();
        float facing = Vector3.Dot(way, player.modelTransform.Forward);
        if (!center && facing > 0.9f && player.rb.Velocity.LengthSquared() < 1)
            player.animationDemo.ForceAnimation("Soccer Pass");
        else
            player.animationDemo.ForceAnimation(NameOf(facing, Vector3.Dot(way, player.modelTransform.Right), direct));
    }

    private static string NameOf(float ahead, float right, bool direct) => ahead switch
    {
        > 0.9f => direct ? "Pass center 0" : "Pass center",
        < -0.9f => direct ? "Pass center back 0" : "Pass center back",
        _ => right > 0 ? direct ? "Pass center right 0" : "Pass center right" : direct ? "Pass center left 0" : "Pass center left",
    };
}
