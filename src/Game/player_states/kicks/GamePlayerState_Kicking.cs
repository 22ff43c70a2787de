namespace Sevens.PlayerStates;

/// <summary>
/// Every kick. A person charges it by holding a button; the kicker runs or jumps to the ball; at the moment of contact the ball's
/// velocity is chosen, and the ball leaves when the animator shows a state tagged "kick", never by a timer.
/// </summary>
public abstract partial class GamePlayerState_Kicking : GamePlayerState
{
    /// <summary>Squared distance beyond which an outfielder's kick misses the ball.</summary>
    private const float FurthestRelease = 7;

    /// <summary>Share of his height above which he cannot use his feet.</summary>
    private const float HeadHeight = 0.6f;

    /// <summary>Minimum charge of a kick.</summary>
    private const float LeastCharge = 0.1f;

    /// <summary>A shot starts at least this high, in metres.</summary>
    private const float LowestShot = 0.2f;

    /// <summary>A ball whose middle is lower lies on the grass.</summary>
    private const float Resting = 0.25f;

    /// <summary>Seconds after which a kick is abandoned if its animation never reaches the "kick" tag.</summary>
    private const float Patience = 2;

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

    /// <summary>How much higher than his head he reaches.</summary>
    public float heightOffset;

    public string[] forwardAnimations = [];

    /// <summary>The action whose button charges the kick.</summary>
    protected string button = "pass";

    protected Vector3 ballVelocity;
    protected float chargeTimeLeft;

    /// <summary>The kick has begun: nothing stops it now.</summary>
    protected bool shootAlReady;

    /// <summary>The ball has left.</summary>
    protected bool shootDone;

    protected bool jump;
    protected Action? nextState;

    /// <summary>A set piece: the ball need not be in play.</summary>
    protected bool shootOutOfBounds;

    /// <summary>Animation for a kick out of the goalkeeper's hands; empty for a ball on the ground.</summary>
    protected string forcedAnimation = "";

    protected bool canCancel;
    protected bool cannotCancel;

    /// <summary>Seconds until a kick that never shows gives up.</summary>
    protected float fixCounter;

    /// <summary>The ball has met him in the air: he strikes now.</summary>
    protected bool forceKick;

    private readonly Func<Vector3> runOn, runToDestiny;
    private readonly Action stop, goNextState;
    private bool headed;

    protected GamePlayerState_Kicking()
    {
        runOn = () => player.facingDirection;
        runToDestiny = () => (ballDestiny!.Value - player.Transform.Position).Flat().Normalized();
        stop = () => player.rb.Velocity = Vector3.Zero;
        goNextState = GoNextState;
    }

    /// <summary>What is charged so far, 0 to 1.</summary>
    protected float Charge => Math.Clamp((chargeTime - chargeTimeLeft) / chargeTime, 0, 1);

    /// <summary>Squared, on the ground, from him to the ball.</summary>
    protected float distSQR => (ball.Transform.Position - player.Transform.Position).Flat().LengthSquared();

    /// <summary>The ball has left.</summary>
    public bool IsReleased => shootDone;

    protected bool IsPerson => player.PlayerInput is Input_Human;

    /// <summary>A kick at a ball that nobody has: he runs after it, strikes it as he meets it, and gives up when it has gone.</summary>
    protected virtual bool IsFirstTime => false;

    /// <param name="data">
    /// stringData: the button; floatData: seconds already charged; boolData: the charge is shown in any case; boolData2: no button cancels it;
    /// boolData3: a set piece, as every kick of a dead ball is; stringData2: how it leaves the hands; actionData: what comes after the kick.
    /// </param>
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        canCancel = true;
        button = data!.stringData;
        cannotCancel = data.boolData2;
        shootOutOfBounds = data.boolData3 || ball.CurrentState is BallState_OutOfBounds;
        chargeTimeLeft = chargeTime - data.floatData;
        shootAlReady = shootDone = jump = preJumpAnimation = forceKick = headed = false;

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

        // A dead ball is in play from now on, struck or not.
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

    // ---- the kick, from the button to the foot

    private void Prepare()
    {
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
        ballVelocity = GetBallVelocityOnKick(charge);
        player.enableAreaColliders(false);
        canCancel = false;
        ShootAnimation(charge, ballVelocity, direct: IsFirstTime && StrikesAtOnce());
        if (player.rb.UseGravity)
        {
            HitWithHead();
            ShootBall(false, false, false);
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
            // Only what he carries himself: meanwhile somebody else may have taken the ball.
            if (ball.Dribbler == player)
                ball.Dribbler = null;
            OnWaitAnimation();
            ShootBall(false, false, false);
        }
        else if (fixCounter < 0)
        {
            Log.Warning($"{player.playerName}'s kick has never shown; he plays \"{player.animator.StateName}\".");
            player.SetState<GamePlayerState_Auto>(null);
        }
    }

    // ---- what kinds of kicks differ in

    protected virtual void SetAnimationMethod()
    {
        bool looksAtBall = player.iidd == 0 && !player.manager.IsTeamIA(player.team) && this is GamePlayerState_SolveLooseInput or GamePlayerState_LoosePassing;
        player.SetAnimationMethod(0, looksAtBall ? 3 : 1, forwardAnimations);
    }

    protected virtual bool CancelButton() => !cannotCancel && player.PlayerInput.GetButtonDown("solvepass");

    protected virtual bool ChargeCondition() => true;

    /// <summary>One step more of charge.</summary>
    protected virtual void OnChargeBar()
    {
        ShowCharge();
        chargeTimeLeft -= Time.Delta;
    }

    /// <summary>He may strike as soon as he reaches the ball.</summary>
    protected virtual bool KickBallCondition() => !player.PlayerInput.GetButton(button) || chargeTimeLeft <= 0;

    /// <summary>How much the computer charges.</summary>
    protected virtual float IaRandomCharge() =>
        Chance.Float(player.manager.IsOnArea(player.Transform.Position, right: player.team == 0, center: false) ? 0.67f : 0.74f, player.maxShootStr);

    /// <param name="chargeFactor">0.1 to 1.</param>
    protected virtual Vector3 GetBallVelocityOnKick(float chargeFactor)
    {
        float elevation = ball.onGround ? float.Lerp(minAngle, maxAngle, chargeFactor) : float.Lerp(minJumpAngle, maxJumpAngle, chargeFactor);
        return Lift(player.facingDirection.Normalized() * float.Lerp(minStrength, maxStrength, chargeFactor), elevation);
    }

    /// <summary>Turns a velocity up by so many degrees.</summary>
    protected static Vector3 Lift(Vector3 velocity, float degrees) => Vectors.RotateTowards(velocity, Vector3.UnitY, degrees * Vectors.ToRadians, 0);

    /// <summary>Whether he stands in the crossing area in front of the attacked goal.</summary>
    protected virtual bool checkCenter(Vector3 target) => player.manager.IsOnArea(player.Transform.Position, right: player.team == 0, center: true);

    /// <param name="direct">The ball has left already.</param>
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

    /// <summary>The ball leaves, if it is still there.</summary>
    protected virtual void ShootBall(bool wasShoot, bool wasCenter, bool superShoot)
    {
        if (shootDone || !MayRelease())
            return;
        player.feetCollider.DisableCollider();
        ShootEvent();
        ball.ballPlayerFollow.NullUpdate();
        shootDone = true;
        (ball.wasShoot, ball.wasCenter, ball.wasSuperShoot) = (wasShoot, wasCenter, superShoot);
        var place = ball.Transform.Position;
        if (wasShoot && place.Y < LowestShot)
            ball.SetPosition(place with { Y = LowestShot });

        ball.SetState<BallState_Loose>(new FSMData { boolData = wasShoot, boolData2 = superShoot, boolData3 = wasCenter });
        var manager = player.manager;
        bool isSimplified = wasShoot && manager.easyMobileControllers && !manager.IsTeamIA(player.team);
        ball.SetVelocity(isSimplified ? ballVelocity * manager.easyMobileControllersShotFix : ballVelocity);
        if (!wasShoot && !wasCenter)
            Roll();
        ball.LastPlayerTouched = player;
    }

    // Whether it rolls or flies is known at once. If only its next contact told, a rolling pass would be braked like a hard landing,
    // and a lob would still be held back by the grass.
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

    /// <summary>For the state that lets the animation play out.</summary>
    protected FSMData AfterKick() => new("kick") { actionData = goNextState };

    // ---- tools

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

    /// <summary>A fast loose ball is struck in the very step in which he reaches it; the animation only follows.</summary>
    /// <returns>Whether it was so.</returns>
    private bool StrikesAtOnce()
    {
        if (ball.rb.Velocity.LengthSquared() <= player.manager.sqrBallSpeedToDirectShoot)
            return false;
        ShootBall(false, false, false);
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

    /// <summary>How much the computer charges for a team-mate so far away.</summary>
    protected float ChargeFor(GamePlayer? receiver)
    {
        float distance = receiver.Exists() ? Vector3.DistanceSquared(player.Transform.Position, receiver.Transform.Position) : 0;
        if (distance > 400)
            return 1;
        return distance < 200 ? Chance.Float(0.3f, 0.5f) : Chance.Float(0.2f, 0.3f);
    }

    /// <summary>The person behind the kicker drives the receiver from now on.</summary>
    /// <param name="goAuto">The kicker wakes up by himself a moment later.</param>
    protected void HandOver(GamePlayer receiver, bool goAuto, bool ignoreBallDribbler)
    {
        var manager = player.manager;
        int slot = manager.GetPlayerIDToPass(player.PlayerInput.GetId());

        // With two people on his side it is the other one. The man he leaves has nothing to finish and would only stand about.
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

    /// <summary>Plays the animation that the caller wanted, in the direction of the kick.</summary>
    protected void KickAs(string animation, Vector3 direction)
    {
        player.LookAlong(direction.Flat());
        player.rb.Velocity = Vector3.Zero;
        player.animationDemo.ForceAnimation(animation);
    }
}
