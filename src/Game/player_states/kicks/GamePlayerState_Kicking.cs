namespace Sevens.PlayerStates;

/// <summary>
/// Base class of all kicks. A human charges the kick by holding a button; the kicker runs or jumps to the ball; the
/// velocity is computed at contact. The ball is released when the animator reaches a state tagged "kick", not by a
/// timer. Tuned in "content/Match/tuning.json".
/// </summary>
public abstract partial class GamePlayerState_Kicking : GamePlayerState
{
    /// <summary>Squared distance beyond which an outfielder's kick misses the ball.</summary>
    private const float FurthestRelease = 7;

    /// <summary>Ball height, as a fraction of his own, above which he heads it.</summary>
    private const float HeadHeight = 0.6f;

    /// <summary>Minimum charge of a kick.</summary>
    protected const float LeastCharge = 0.1f;

    /// <summary>A shot starts at least this high, in metres.</summary>
    private const float LowestShot = 0.2f;

    /// <summary>A ball whose centre is below this height in metres is on the ground.</summary>
    private const float Resting = 0.25f;

    /// <summary>Seconds after which a kick is abandoned if its animation never reaches the "kick" tag.</summary>
    private const float Patience = 2;

    /// <summary>Metres up the pitch for each metre across it that a goalkeeper aims at least: nobody stands beside him.</summary>
    private const float LeastAhead = 0.6f;

    /// <summary>Seconds within which two keys are let go together: the direction of the one that is held longer does not count.</summary>
    private const float LetGoTogether = 0.1f;

    /// <summary>Seconds of holding for a full charge.</summary>
    public float chargeTime = 2;

    // Speed of the ball and its elevation in degrees, at charge 0 and 1; the jump angles are for a ball off the ground.
    [Tuned] public float minStrength = 0.01f;
    [Tuned] public float maxStrength = 1;
    public float minAngle = -1;
    public float maxAngle = 2;
    public float minJumpAngle = -3;
    public float maxJumpAngle = 0.1f;

    [Tuned] public bool showChargeBar = true;

    /// <summary>Extra reach above his head, in metres.</summary>
    public float heightOffset;

    public string[] forwardAnimations = [];

    /// <summary>The action whose button charges the kick.</summary>
    protected string button = "pass";

    protected Vector3 ballVelocity;
    protected float chargeTimeLeft;

    /// <summary>The ball's velocity is fixed and the kick animation has started.</summary>
    protected bool shootAlReady;

    /// <summary>The ball has been released.</summary>
    protected bool shootDone;

    protected bool jump;
    protected Action? nextState;

    /// <summary>A set piece: the ball may be dead.</summary>
    protected bool shootOutOfBounds;

    /// <summary>Animation for a kick out of the goalkeeper's hands; empty for a ball on the ground.</summary>
    protected string forcedAnimation = "";

    protected bool canCancel;
    protected bool cannotCancel;

    /// <summary>Countdown of the <c>Patience</c> timeout, in seconds.</summary>
    protected float fixCounter;

    /// <summary>The ball touched him during his jump, so he strikes at once.</summary>
    protected bool forceKick;

    private readonly Func<Vector3> runOn, runToDestiny, meetBall;
    private readonly Action stop, goNextState;
    private bool headed;

    /// <summary>The last direction of the stick since the button was pressed: it may be let go before the foot meets the ball.</summary>
    private Vector3 aim;

    /// <summary>Seconds since the stick left that direction.</summary>
    private float aimLeftFor;

    /// <summary>The charge is final: pressing again while the ball is on its way would put the kick off.</summary>
    private bool isCharged;

    protected GamePlayerState_Kicking()
    {
        runOn = () => player.facingDirection;
        runToDestiny = () => (ballDestiny!.Value - player.Transform.Position).Flat().Normalized();
        meetBall = WayToMeetBall;
        stop = () => player.rb.Velocity = Vector3.Zero;
        goNextState = GoNextState;
    }

    /// <summary>The current charge, 0 to 1.</summary>
    protected float Charge => Math.Clamp((chargeTime - chargeTimeLeft) / chargeTime, 0, 1);

    /// <summary>Squared ground distance to the ball.</summary>
    protected float distSQR => (ball.Transform.Position - player.Transform.Position).Flat().LengthSquared();

    /// <summary>The ball has been released.</summary>
    public bool IsReleased => shootDone;

    protected bool IsPerson => player.PlayerInput is Input_Human;

    /// <summary>
    /// True for first-time kicks of a loose ball: he chases it, strikes on contact, and cancels if it is gone.
    /// </summary>
    protected virtual bool IsFirstTime => false;

    /// <param name="data">From <see cref="FSMData.Kick"/> or its variants for each kind of kick.</param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        canCancel = true;
        button = data!.stringData;
        cannotCancel = data.boolData2;
        shootOutOfBounds = data.boolData3 || ball.CurrentState is BallState_OutOfBounds;
        chargeTimeLeft = chargeTime - data.floatData;
        shootAlReady = shootDone = jump = preJumpAnimation = forceKick = headed = isCharged = false;
        aim = Vector3.Zero;
        aimLeftFor = 0;
        FollowStick();

        player.EnableBallTransparency(true);
        if (player.CheckTired())
            player.mover.SetRunning(false);
        player.enableAreaColliders(false);
        ShowCharge();
        player.shootingBarBackground.Active = (showChargeBar || data.boolData) && IsPerson;

        debugTime = ball.GetTimeToPosition(player.maxJumpHeight + heightOffset);
        ballDestiny = debugTime < 0 ? null : ball.getPositionToTime(debugTime);
        player.mover.MoveFunction = IsPerson && !IsFirstTime ? runOn : player.mover.FollowBallMove;
        SetAnimationMethod();
        nextState = data.actionData;
        forcedAnimation = data.stringData2;
        if (forcedAnimation != "")
            HoldBall();
    }

    public override void Leave()
    {
        base.Leave();
        player.EnableBallTransparency(false);
        ball.onGround = false;
        player.shootingBarBackground.Active = false;
        RunFreely();

        // Put a dead ball into play, whether it was struck or not.
        if (shootOutOfBounds && ball.CurrentState is BallState_OutOfBounds)
            ball.SetState<BallState_Loose>(null);
        if (forcedAnimation != "")
            ball.DisableShooting();
    }

    /// <summary>Clears braking, tiredness and sprinting.</summary>
    protected void RunFreely()
    {
        player.mover.dontBrake = true;
        player.mover.SetTired(false);
        player.mover.SetRunning(false);
    }

    protected override void OnFrame()
    {
        if (IsFirstTime)
            RunToBall();
        RunOrLand();
        if (IsFirstTime)
            CheckLooseDistance();
    }

    private void RunOrLand()
    {
        if (jump)
        {
            if (player.Transform.Position.Y >= 0)
                return;
            jump = false;
            player.OnGroundTouch();
        }
        else if (!shootAlReady)
        {
            player.mover.UpdateAnimation();
            player.OnSwitchInput(dontGoAuto: true, force: false);
        }
    }

    protected override void OnPhysicsStep()
    {
        debugTime -= Time.Delta;
        if (!jump)
            player.mover.Step(1);
        if (shootAlReady)
            WaitForFoot();
        else
            Prepare();
    }

    public override void OnPlayerTriggerEnter(Collider other)
    {
        if (other.Object.Tag == "Ground")
            player.OnGroundTouch();
        else if (other.Object.Tag == "Ball")
            forceKick |= jump;
    }

    public override bool CanBeSwitchTo() => false;

    public override void OnPlayStopped() => player.GoOn();

    // ---- from charging to releasing the ball

    private void Prepare()
    {
        FollowStick();
        if (!KickBallCondition())
        {
            if (ChargeCondition())
                OnChargeBar();
        }
        else if (!MeetsBall)
        {
            SetMoveToDestinyFunction();
        }
        else if (jump && LosesInTheAir())
        {
            forceKick = false;
        }
        else
        {
            Strike();
        }
    }

    private bool MeetsBall =>
        forceKick || distSQR < player.kickDistance && player.Transform.Position.Y + player.playerHeight + heightOffset >= ball.Transform.Position.Y - 0.15f;

    private void Strike()
    {
        shootAlReady = true;
        fixCounter = Patience;
        float charge = MathF.Max(Charge, LeastCharge);
        if (player.iidd == 0 && IsPerson)
            player.facingDirection = StickDirection(); // a pass that finds nobody flies where he faces
        ballVelocity = GetBallVelocityOnKick(charge);
        player.enableAreaColliders(false);
        canCancel = false;
        ShootAnimation(charge, ballVelocity, direct: IsFirstTime && StrikesAtOnce());
        if (player.rb.UseGravity)
        {
            HitWithHead();
            ShootBall(wasShoot: false, wasCenter: false, superShoot: false);
        }
        else
        {
            BrakePlayer(player.manager.playerBrakeMaxSpeedPreKick);
        }
    }

    private void WaitForFoot()
    {
        fixCounter -= Time.Delta;
        if (player.animator.HasTag("kick"))
        {
            // Somebody else may have taken the ball meanwhile; then leave the carrier alone.
            if (ball.Dribbler == player)
                ball.Dribbler = null;
            OnWaitAnimation();
            ShootBall(wasShoot: false, wasCenter: false, superShoot: false);
        }
        else if (fixCounter < 0)
        {
            Log.Warning($"{player.playerName}'s kick has never shown; he plays \"{player.animator.StateName}\".");
            player.SetState<GamePlayerState_Auto>(null);
        }
    }

    // ---- virtual methods for the kinds of kicks

    protected virtual void SetAnimationMethod()
    {
        bool looksAtBall = player.iidd == 0 && !player.manager.IsTeamIA(player.team) && this is GamePlayerState_SolveLooseInput or GamePlayerState_LoosePassing;
        player.SetAnimationMethod(0, looksAtBall ? 3 : 1, forwardAnimations);
    }

    protected virtual bool CancelButton() => !cannotCancel && player.PlayerInput.GetButtonDown("solvepass");

    protected virtual bool ChargeCondition() => true;

    /// <summary>Adds one physics step of charge.</summary>
    protected virtual void OnChargeBar()
    {
        ShowCharge();
        chargeTimeLeft -= Time.Delta;
    }

    /// <summary>True when charging is over: the button is released or the charge is full.</summary>
    protected virtual bool KickBallCondition() => isCharged |= !player.PlayerInput.GetButton(button) || chargeTimeLeft <= 0;

    /// <summary>The random charge of an AI kick.</summary>
    protected virtual float IaRandomCharge() =>
        Chance.Float(player.manager.IsOnArea(player.Transform.Position, right: player.team == 0, center: false) ? 0.67f : 0.74f, player.maxShootStr);

    /// <param name="chargeFactor">0.1 to 1.</param>
    protected virtual Vector3 GetBallVelocityOnKick(float chargeFactor)
    {
        float elevation = ball.onGround ? float.Lerp(minAngle, maxAngle, chargeFactor) : float.Lerp(minJumpAngle, maxJumpAngle, chargeFactor);
        return Lift(player.facingDirection.Normalized() * float.Lerp(minStrength, maxStrength, chargeFactor), elevation);
    }

    /// <summary>Rotates a velocity upwards by the given angle.</summary>
    protected static Vector3 Lift(Vector3 velocity, float degrees) => Vectors.RotateTowards(velocity, Vector3.UnitY, degrees * Vectors.ToRadians, 0);

    /// <summary>Whether he stands in the crossing area in front of the attacked goal.</summary>
    protected virtual bool checkCenter(Vector3 target) => player.manager.IsOnArea(player.Transform.Position, right: player.team == 0, center: true);

    /// <param name="direct">The ball was already released, so play the variant without wind-up.</param>
    protected virtual void ShootAnimation(float charge, Vector3 velocity, bool direct)
    {
        ball.ballPlayerFollow.NullUpdate();
        if (IsHeadHigh())
            HitWithHead();
        else
            player.animationDemo.KickBall();
    }

    protected bool IsHeadHigh() => ball.Transform.Position.Y > player.Transform.Position.Y + HeadHeight * player.playerHeight;

    /// <summary>Plays the header, at most once per kick.</summary>
    protected void HitWithHead()
    {
        if (headed)
            return;
        headed = true;
        AirHit();
    }

    /// <summary>Plays a header or an overhead kick.</summary>
    protected virtual void AirHit()
    {
        var way = (player.goalPoint - player.Transform.Position).Flat().Normalized();
        var ahead = player.modelTransform.Forward;
        float facing = Vector3.Dot(way, ahead);
        if (facing <= -0.5f)
        {
            player.animationDemo.ForceAnimation("Chilena");
            return;
        }

        EventManager.TriggerEvent(GameEvents.Header, player);
        bool toTheRight = way.X > 0 ? ahead.Z > 0 : ahead.Z < 0;
        player.animationDemo.ForceAnimation(facing >= 0.5f ? "Header" : toTheRight ? "Header R" : "Header L");
    }

    /// <summary>Releases the ball with the computed velocity, if he can still reach it.</summary>
    protected virtual void ShootBall(bool wasShoot, bool wasCenter, bool superShoot)
    {
        if (shootDone || !MayRelease())
            return;
        player.feetCollider.DisableCollider();
        ShootEvent();
        ball.ballPlayerFollow.NullUpdate();
        shootDone = true;
        ball.wasShoot = wasShoot;
        ball.wasCenter = wasCenter;
        ball.wasSuperShoot = superShoot;
        var place = ball.Transform.Position;
        if (wasShoot && place.Y < LowestShot)
            ball.SetPosition(place with { Y = LowestShot });

        ball.SetState<BallState_Loose>(FSMData.Flight(isShot: wasShoot, isCross: wasCenter));
        var manager = player.manager;
        bool isSimplified = wasShoot && manager.easyMobileControllers && !manager.IsTeamIA(player.team);
        ball.rb.AngularVelocity = Vector3.Zero; // left-over spin would bend a pass of 30 m by up to 4 m
        ball.SetVelocity(isSimplified ? ballVelocity * manager.easyMobileControllersShotFix : ballVelocity);
        if (!wasShoot && !wasCenter)
            Roll();
        ball.LastPlayerTouched = player;
    }

    // Sets ground or air drag at once instead of at the next contact. Otherwise a ground pass would be braked like a
    // landing, and a lob would keep the ground drag.
    private void Roll()
    {
        if (ballVelocity.Y <= 0 && ball.Transform.Position.Y < Resting)
            ball.SetOnGround();
        else
            ball.rb.Drag = ball.DragOnAir;
    }

    private bool MayRelease()
    {
        if (ball.Dribbler.Exists())
            return ball.Dribbler == player;
        return player.iidd == 0 || distSQR < FurthestRelease;
    }

    protected virtual void ShootEvent() => EventManager.TriggerEvent(GameEvents.OnlyShoot, player);

    /// <summary>Waits for the end of the animation.</summary>
    protected virtual void OnWaitAnimation()
    {
        nextState = stop;
        BrakePlayer(player.manager.playerBrakeMaxSpeedKick);
        player.SetState<GamePlayerState_WaitAnimation>(AfterKick());
    }

    /// <summary>Arguments for the state that waits for the kick animation.</summary>
    protected FSMData AfterKick(bool switchesPlayer = false) => FSMData.Animation("kick", then: goNextState, switchesPlayer: switchesPlayer);

    // ---- helpers

    /// <summary>The stick has pointed somewhere since the button was pressed.</summary>
    protected bool IsAimed => aim != Vector3.Zero;

    private void FollowStick()
    {
        var stick = player.GetControlsVec().Normalized();
        aimLeftFor = stick == aim ? 0 : aimLeftFor + Time.Delta;
        if (stick != Vector3.Zero && (!IsAimed || aimLeftFor > LetGoTogether))
            aim = stick;
    }

    /// <summary>
    /// Where the stick points or pointed last; without input, where he faces. A goalkeeper never aims at his own goal: after a save the person
    /// often still holds the stick that way, because he was running back with a defender.
    /// </summary>
    protected Vector3 StickDirection()
    {
        var stick = player.GetControlsVec();
        var direction = stick != Vector3.Zero ? stick.Normalized() : IsAimed ? aim : player.modelTransform.Forward;
        if (player.iidd > 0)
            return direction;
        float ahead = MathF.Max(MathF.Abs(direction.X), LeastAhead * MathF.Abs(direction.Z));
        return (direction with { X = ahead * player.courtSide }).Normalized();
    }

    /// <summary>Runs the caller's follow-up action once; without one he returns to the person or the automatic state.</summary>
    protected void GoNextState()
    {
        var manager = player.manager;
        if (nextState is { } next)
        {
            nextState = null;
            next();
        }
        else if (manager.IsTeamIA(player.team) || !IsPerson)
        {
            player.SetState<GamePlayerState_Auto>(null);
        }
        else if (player.iidd > 0)
        {
            player.SetState<GamePlayerState_PlayerControlled>(null);
        }
        else
        {
            manager.lastTimeChangePressed = Time.Now;
            manager.SwitchPlayer(player, dontGoAuto: false, force: true);
        }
    }

    /// <summary>Releases a fast loose ball on contact, without waiting for the animation.</summary>
    /// <returns>True if the ball was fast enough.</returns>
    private bool StrikesAtOnce()
    {
        if (ball.rb.Velocity.LengthSquared() <= player.manager.sqrBallSpeedToDirectShoot)
            return false;
        ShootBall(wasShoot: false, wasCenter: false, superShoot: false);
        return true;
    }

    protected void BrakePlayer(float maxSpeed)
    {
        var velocity = player.rb.Velocity;
        if (velocity.Length() > maxSpeed)
            player.rb.Velocity = velocity.Normalized() * maxSpeed;
        player.mover.SetMovementMethod(-1);
    }

    protected void ShowCharge() => player.UpdateBar(Charge);

    /// <summary>The charge of an AI pass, by the distance to the receiver.</summary>
    protected float ChargeFor(GamePlayer? receiver)
    {
        float distance = receiver.Exists() ? Vector3.DistanceSquared(player.Transform.Position, receiver.Transform.Position) : 0;
        if (distance > 400)
            return 1;
        return distance < 200 ? Chance.Float(0.3f, 0.5f) : Chance.Float(0.2f, 0.3f);
    }

    /// <summary>Switches the passer's human to the receiver.</summary>
    /// <param name="goAuto">The previous footballer returns to his AI state after a short delay.</param>
    protected void HandOver(GamePlayer receiver, bool goAuto, bool ignoreBallDribbler)
    {
        var manager = player.manager;
        int slot = manager.GetPlayerIDToPass(player.PlayerInput.GetId());

        // With two humans on the side the other one is switched. His footballer must be sent to an AI state, or he
        // would stand still.
        bool leavesAnother = slot >= 0 && manager.gameInput[slot]!.currentPlayer != player;
        manager.SwitchPlayerTo(receiver, slot, goAuto || leavesAnother, ignoreBallDribbler);
    }

    /// <summary>For kicks out of the hands: he stands and holds the ball until the given animation throws or drops it.</summary>
    private void HoldBall()
    {
        player.animator.FadeTo("Ball Grab Idle");
        player.mover.dontBrake = false;
        player.mover.SetAnimationMethod(-1);
    }

    /// <summary>Turns him in the kick's direction and plays the given animation.</summary>
    protected void KickAs(string animation, Vector3 direction)
    {
        player.LookAlong(direction.Flat());
        player.rb.Velocity = Vector3.Zero;
        player.animationDemo.ForceAnimation(animation);
    }
}
