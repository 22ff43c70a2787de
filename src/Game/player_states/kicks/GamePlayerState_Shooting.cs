namespace Sevens.PlayerStates;

/// <summary>A shot at goal. Speed and lift depend on the charge and on the shooter's distance zone. Tuned in "content/Match/tuning.json".</summary>
public class GamePlayerState_Shooting : GamePlayerState_Kicking
{
    /// <summary>Squared distance from the goal beyond which a kick does not count as a shot.</summary>
    private const float FurthestShot = 4000;

    /// <summary>Maximum charge that an overcharged shot loses.</summary>
    private const float MostChargeLost = 0.6f;

    /// <summary>Maximum random offset in metres for an overcharged shot that is aimed exactly at the middle.</summary>
    private const float FirstError = 12;

    /// <summary>Minimum charge of a person's shot.</summary>
    private const float LeastChargeOfPeople = 0.2f;

    /// <summary>
    /// Aim offset from the middle of the goal at full stick, in metres, by distance. It shrinks with distance, so that
    /// long shots are easier to save.
    /// </summary>
    private static readonly Curve corner = new((10, 5), (25, 4.4f), (40, 2.2f));

    /// <summary>Sideways metres per metre forward, for a penalty with a full swipe.</summary>
    private const float PenaltyWidth = 0.6f;

    /// <summary>Cap in metres on the computer's random aim offset at penalties.</summary>
    private const float PenaltyError = 7;

    /// <summary>Metres from the goal within which a shot aimed with stick or keys has no spread.</summary>
    private const float ExactWithin = 15;

    /// <summary>Seconds of holding the button until the aim has moved from the middle to the corner.</summary>
    private const float AimTakes = 0.2f;

    // The arrays have one entry per shooting zone, nearest first.

    /// <summary>Minimum and maximum speed in m/s.</summary>
    [Tuned] public Vector2[] strRange = [];

    /// <summary>Upward speed by charge.</summary>
    [Tuned] public Curve[] curve = [];

    [Tuned] public float[] distanceAimMultiplierZone = [];

    public float superShootMultiplier = 1.5f;
    public float backShootMultiplier = 0.5f;
    public float sideShootMultiplier = 0.9f;

    /// <summary>Fraction of his running speed that is added to the ball.</summary>
    public float speedKickVariationMultiplier = 1;

    // Overcharge: the maximum random aim error in metres, and the minimum charge lost.
    public float onMaxChargeRandomOffsetZ = 17;
    public float onMaxChargeRandomOffsetMultiplier = 0.1f;

    /// <summary>Speed of the aim marker, in m/s.</summary>
    public float ZFactor = 10;

    /// <summary>
    /// Spread of a shot aimed with stick or keys, by precision: metres to either side per metre beyond
    /// <see cref="ExactWithin"/>.
    /// </summary>
    [Tuned] public Curve aimSpread = null!;

    /// <summary>Maximum relative error of the sideways aim of a penalty taken with stick or keys, by charge.</summary>
    [Tuned] public Curve penaltyAimError = null!;

    /// <summary>Aim at the fixed offset <c>postZPosition</c> instead of by input.</summary>
    public bool shootPost;

    public float postZPosition = 10;

    protected float powermultiplier = 1;
    protected Vector3 kickDirReceived;
    protected float distanceAimMultiplier = 0.001f;
    protected float lastCharge;
    protected Curve yCurve = null!;

    // The shot goes backwards, or sideways with the left or right foot.
    protected bool backShoot;
    protected bool leftShoot;
    protected bool rightShoot;

    /// <summary>Seconds for a full charge; the U-turn state needs it for the charge bar.</summary>
    public float ChargeTime => chargeTime;

    /// <param name="data">From <see cref="FSMData.Shot"/>.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        kickDirReceived = data!.vector3Data;
        backShoot = leftShoot = rightShoot = false;

        var manager = player.manager;
        if (!manager.tutorial)
            powermultiplier = player.iidd > 0 && manager.powerupsManager!.IsPowerUpActive<PowerUp_SuperShoot>(player.team) ? superShootMultiplier : 1;

        int zone = manager.FindShootingZone(player);
        (minStrength, maxStrength) = (strRange[zone].X, strRange[zone].Y);
        yCurve = curve[zone];
        distanceAimMultiplier = distanceAimMultiplierZone[zone];
        player.debugShooting.Position = player.goalPointTransform.Position + new Vector3(0, 0, shootPost ? postZPosition : AimsWithStick ? AimOfStick : 0);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        Aim();
    }

    /// <summary>A shot keeps the current movement and animation methods.</summary>
    protected override void SetAnimationMethod() { }

    // ---- aiming

    /// <summary>True for a human who aims with stick or keys. With the simplified controls a drag is only a press: it does not aim.</summary>
    private bool AimsWithStick => IsPerson && (player.manager.easyMobileControllers || !player.PlayerInput.gesture.isDrawn);

    // The aim offset along z. A tapped shot stays nearer the middle: otherwise running up and tapping would beat every
    // goalkeeper.
    private float AimOfStick =>
        corner.At(Vector3.Distance(player.Transform.Position, player.goalPoint)) * ShotAim.Side(player) * MathF.Min(1, Charge * chargeTime / AimTakes);

    /// <summary>Moves the aim marker by input.</summary>
    protected virtual void Aim()
    {
        if (shootPost)
            return;
        if (AimsWithStick)
        {
            player.debugShooting.Position = player.debugShooting.Position with { Z = player.goalPointTransform.Position.Z + AimOfStick };
            return;
        }

        float distance = MathF.Abs(player.Transform.Position.X - player.debugShooting.Position.X);
        float step = player.PlayerInput.GetAxis("Move Vertical") * Time.Delta * ZFactor * (1 + distance * distanceAimMultiplier);
        if (step != 0)
            player.debugShooting.Position += new Vector3(0, 0, step * Precision());
    }

    private float Precision() => IsOwnCaptain() ? PlayerSaveData.Instance.GetPrecision(PlayerSaveData.Instance.precision) : 1;

    /// <summary>Whether he is the player's own captain, whose precision counts.</summary>
    private bool IsOwnCaptain()
    {
        var settings = matchData.Instance;
        bool beganOnTheRight = settings.gameMode == matchData.GameMode.challengeReceive;
        return player.iidd == settings.playerToCustomize && player.team == (beganOnTheRight != player.manager.isSecondTime ? 1 : 0);
    }

    protected override Vector3 GetBallVelocityOnKick(float chargeFactor)
    {
        var manager = player.manager;
        bool isComputer = manager.IsTeamIA(player.team);
        if (chargeFactor >= 1)
            chargeFactor -= Overcharge();
        if (isComputer)
        {
            chargeFactor = IaRandomCharge();
            float error = MathF.Min(player.iaShootOffset[(int)player.Difficulty], IsPenalty(manager.CurrentState) ? PenaltyError : float.MaxValue);
            player.debugShooting.Position = new Vector3(player.debugShooting.Position.X, 0, Chance.Float(-error, error));
        }

        if (AimsWithStick && !manager.tutorial)
            SpreadAim();
        var direction = (player.debugShooting.Position - player.Transform.Position).Normalized();
        if (!isComputer)
        {
            chargeFactor = MathF.Max(chargeFactor, AimsWithStick ? ShotAim.LeastCharge(player, LeastChargeOfPeople) : LeastChargeOfPeople);
            direction = DirectionOfPerson(direction);
            if (player.iidd == 0)
                manager.activateTouchButton(attack: false, jumpButton: false, switchButtonAttack: false);
        }

        float strength = GetShootStregth(chargeFactor) * TwistOfBody(direction);
        return YCalculator(direction, strength, chargeFactor) * powermultiplier;
    }

    /// <summary>Applies the random error of a full charge to the aim marker.</summary>
    /// <returns>How much of the charge is lost.</returns>
    private float Overcharge()
    {
        var mark = player.debugShooting.Position;
        if (mark.Z == 0)
            mark.Z += Chance.Float(-FirstError, FirstError);
        mark.Z += Chance.Float(0, onMaxChargeRandomOffsetZ) * MathF.Sign(mark.Z);
        player.debugShooting.Position = mark;
        return Chance.Float(onMaxChargeRandomOffsetMultiplier, MostChargeLost);
    }

    /// <summary>Moves the mark aside at random: more from further away, less for a captain with trained precision.</summary>
    private void SpreadAim()
    {
        float spread = aimSpread.At(Precision()) * MathF.Max(0, Vector3.Distance(player.Transform.Position, player.goalPoint) - ExactWithin);
        player.debugShooting.Position += new Vector3(0, 0, Chance.Float(-spread, spread));
    }

    private Vector3 DirectionOfPerson(Vector3 toMark)
    {
        var manager = player.manager;
        if (IsPenalty(manager.CurrentState))
        {
            float error = player.PlayerInput.gesture.isDrawn ? 0 : penaltyAimError.At(Charge);
            return PenaltyDirection(player, player.GetShootingDirection() * (1 + Chance.Float(-error, error)));
        }

        bool isLesson = manager.CurrentState is GameManagerState_TutorialGoal;
        if (manager.easyMobileControllers || AimsWithStick && !isLesson)
            return toMark;
        var received = kickDirReceived with { X = player.courtSide * (kickDirReceived.X == 0 ? 1 : MathF.Abs(kickDirReceived.X)) };
        return isLesson ? received : (toMark + received).Normalized();
    }

    /// <summary>Whether the phase is a penalty, in play or in the shoot-out.</summary>
    public static bool IsPenalty(GameManagerState? phase) =>
        phase is GameManagerState_SimplePenaltiesOn or GameManagerState_PenaltiesOn or GameManagerState_PenalTopDown;

    /// <summary>The point on the goal line that a penalty with that swipe aims at, without the random error.</summary>
    public static Vector3 PenaltyTarget(GamePlayer kicker, Vector3 swipe)
    {
        var from = kicker.manager.ball.Transform.Position;
        return kicker.goalPoint with { Z = from.Z + PenaltyDirection(kicker, swipe).Z * MathF.Abs(kicker.goalPoint.X - from.X) };
    }

    /// <summary>Converts a swipe so that right on the screen is right in the goal, at both ends of the pitch.</summary>
    private static Vector3 PenaltyDirection(GamePlayer kicker, Vector3 swipe) => new(kicker.courtSide, 0, -PenaltyWidth * swipe.X * kicker.courtSide);

    /// <summary>Strength factor for backward and sideways shots.</summary>
    private float TwistOfBody(Vector3 direction)
    {
        if (Vector3.Dot(player.facingDirection.Normalized(), direction) < -0.5f)
        {
            backShoot = true;
            return GetShootMultiplier();
        }

        var ahead = player.modelTransform.Forward;
        if (MathF.Abs(Vector3.Dot(direction, ahead)) >= 0.5f)
            return 1;
        rightShoot = direction.X > 0 ? ahead.Z < 0 : ahead.Z > 0;
        leftShoot = !rightShoot;
        return sideShootMultiplier;
    }

    protected virtual float GetShootMultiplier() => backShootMultiplier;

    protected virtual float GetShootStregth(float chargeFactor) => float.Lerp(minStrength, maxStrength, chargeFactor);

    /// <summary>Adds the lift and his own speed to a kick.</summary>
    protected virtual Vector3 YCalculator(Vector3 kickDirection, float strength, float chargeFactor)
    {
        var manager = player.manager;
        var running = player.rb.Velocity;
        bool isComputer = manager.IsTeamIA(player.team);
        float share = kickDirection.X * running.X < 0 ? 0 : speedKickVariationMultiplier;
        if (!isComputer && manager is { easyMobileControllers: true, CurrentState: GameManagerState_TutorialGoal })
            share = speedKickVariationMultiplier * manager.tutorialEasyShootModifier;
        var own = isComputer ? kickDirection * MathF.Abs(running.X / 2) : running;

        // Aiming with the stick also makes him run sideways; that part of his speed would push the ball past the post.
        if (AimsWithStick)
            own = kickDirection * MathF.Max(0, Vector3.Dot(running, kickDirection));
        return kickDirection * strength + Vector3.UnitY * yCurve.At(chargeFactor) + own * share;
    }

    // ---- the kick

    protected override void ShootAnimation(float charge, Vector3 velocity, bool direct)
    {
        lastCharge = charge;
        if (forcedAnimation != "")
        {
            KickAs(forcedAnimation, velocity);
            return;
        }

        bool flies = true;
        if (IsHeadHigh())
        {
            HitWithHead();
        }
        else if (backShoot)
        {
            player.rb.Velocity = Vector3.Zero;
            player.animationDemo.ForceAnimation(direct ? "Pass back 0" : "Pass back");
        }
        else
        {
            flies = false;
            player.animationDemo.ForceAnimation(
                rightShoot ? "centra con derecha" : leftShoot ? "centra con izquierda" : direct ? "Strike Foward Jog (1) 0" : "Strike Foward Jog (1)");
        }

        // Straight shots use their zone's own gravity.
        ball.SetGravity(flies);
    }

    protected override void ShootBall(bool wasShoot, bool wasCenter, bool superShoot) =>
        base.ShootBall(wasShoot: true, wasCenter: false, superShoot: powermultiplier == superShootMultiplier);

    protected override void ShootEvent()
    {
        if (Vector3.DistanceSquared(player.Transform.Position, player.goalPoint) < FurthestShot)
            EventManager.TriggerEvent(GameEvents.Shoot, player, floatData: lastCharge);
        else if (player.manager.IsOnArea(player.Transform.Position, right: player.team != 0, center: false))
            EventManager.TriggerEvent(GameEvents.Clear, player);
        else
            EventManager.TriggerEvent(GameEvents.OnlyShoot, player);
    }

    /// <summary>Hands over to the after-shot state, which runs the caller's follow-up action.</summary>
    protected override void OnWaitAnimation()
    {
        bool isPersonsKeeper = player.iidd == 0 && !player.manager.IsTeamIA(player.team);
        player.SetState<GamePlayerState_AfterShooting>(AfterKick(switchesPlayer: isPersonsKeeper));
    }
}
