namespace Sevens.Players;

/// <summary>
/// Locomotion: sets a footballer's or the referee's velocity once per physics step. The current state plugs in four
/// delegates: direction, facing, movement and animation.
/// </summary>
public sealed partial class GamePlayerMover
{
    // Gaits, as returned by the movement methods.
    public const int IDLE = 0;
    public const int WALK = 1;
    public const int JOG = 2;
    public const int RUN = 3;

    /// <summary>Squared movement input from which he may sprint.</summary>
    private const float RunAt = 0.9f;

    // Metres from the centre spot to the advertising boards.
    public const float FarthestX = 75;
    public const float FarthestZ = 46;

    // Cosine thresholds between the stick and his facing or last direction, below which he makes a U-turn, a sharp turn
    // or a bend.
    private const float RoundFromStand = -0.6f;
    private const float SidewaysFromStand = 0.35f;
    private const float RoundWhileMoving = -0.15f;
    private const float BendWhileMoving = 0.98f;

    /// <summary>Seconds of running straight after which the leaning animation ("Angled") ends.</summary>
    private const float BendLasts = 0.5f;

    public readonly Human player;

    /// <summary>Returns the desired movement. Called once per physics step, so it may run timers.</summary>
    public Func<Vector3> MoveFunction;

    /// <summary>Updates his facing from the movement direction.</summary>
    public Action<Vector3> facingMethod;

    /// <summary>Sets the velocity from direction and speed factor, and returns the gait.</summary>
    public Func<Vector3, float, int> movementMethod;

    /// <summary>Updates the locomotion animation.</summary>
    public Action AnimationMethod;

    public Vector3 movementDir;
    public int movementState;

    /// <summary>He moves backwards or sideways relative to his facing.</summary>
    public bool notWalkingForward;

    /// <summary>The smoothed input direction of a turning ball carrier.</summary>
    public Vector3 processedDir;

    public bool turnSideRight;
    public float speedFactor = 1;
    public bool tired;
    public bool isRunning;
    public bool isJogging;
    public bool isWalking;

    /// <summary>While false his speed is zero, although the animation goes on.</summary>
    public bool dontBrake = true;

    // ---- delegates for the states, cached so that a change of state does not allocate

    /// <summary>Move function that follows the movement input.</summary>
    public readonly Func<Vector3> InputMove;

    public readonly Func<Vector3> FollowBallMove;
    public readonly Action SetFacingMovDirection;
    public readonly Action SetFacingInputDirection;
    public readonly Action SetFacingBall;

    /// <summary>Turns gradually; used while dribbling.</summary>
    public readonly Action SetFacingDelayedDirection;

    public readonly Action SetFacingNothing;

    private static readonly Func<Vector3> standStill = static () => Vector3.Zero;
    private readonly Func<Vector3, float, int> runWhereHeWants;
    private readonly Func<Vector3, float, int> runWhereHeFaces;
    private readonly Func<Vector3, float, int> holdStill;
    private readonly Action animateLegs;
    private readonly Action animateAndTurn;
    private readonly Action animateNothing = static () => { };

    // ---- turns with the ball

    private Vector3 oldDir;
    private Vector3 prevDir;
    private float timeSinceBend;

    public GamePlayerMover(Human player)
    {
        this.player = player;
        InputMove = () => 50 * Stick;
        FollowBallMove = () => WayToBall;
        SetFacingMovDirection = Facing(FaceMovement);
        SetFacingInputDirection = Facing(FaceStick);
        SetFacingBall = Facing(_ => player.facingDirection = WayToBall);
        SetFacingDelayedDirection = Facing(TurnGradually);
        SetFacingNothing = Facing(static _ => { });
        runWhereHeWants = RunWhereHeWants;
        runWhereHeFaces = RunWhereHeFaces;
        holdStill = HoldStill;
        animateLegs = AnimateLegs;
        animateAndTurn = AnimateAndTurn;

        MoveFunction = InputMove;
        facingMethod = FaceMovement;
        movementMethod = runWhereHeWants;
        AnimationMethod = animateLegs;
        SetAnimationMethod(0);
    }

    /// <summary>One physics step: get the direction, turn, move.</summary>
    /// <param name="modifier">Factor on the speed.</param>
    public void Step(float modifier)
    {
        movementDir = MoveFunction();
        facingMethod(movementDir);
        movementState = movementMethod(movementDir, modifier);
    }

    public void UpdateAnimation() => AnimationMethod();

    /// <summary>Stops him at the advertising boards.</summary>
    public void StayOnTheGrounds() => StayWithin(FarthestX, FarthestZ);

    /// <summary>Stops him at these distances from the centre spot by removing the outward part of his velocity.</summary>
    public void StayWithin(float farthestX, float farthestZ)
    {
        var velocity = player.rb.Velocity;
        var next = player.Transform.Position + velocity * Time.Delta;
        if (MathF.Abs(next.X) > farthestX && next.X * velocity.X > 0)
            velocity.X = 0;
        if (MathF.Abs(next.Z) > farthestZ && next.Z * velocity.Z > 0)
            velocity.Z = 0;
        player.rb.Velocity = velocity;
    }

    // ---- movement methods

    /// <param name="code">-1 stands still; 0 and 2 move in the desired direction; 1 moves along his facing (dribbling).
    /// Other codes change nothing.</param>
    public void SetMovementMethod(int code)
    {
        switch (code)
        {
            case -1:
                movementMethod = holdStill;
                break;
            case 0 or 2:
                movementMethod = runWhereHeWants;
                break;
            case 1:
                movementMethod = runWhereHeFaces;
                oldDir = Vector3.Zero;
                break;
        }
    }

    private int HoldStill(Vector3 direction, float modifier)
    {
        player.rb.Velocity = Vector3.Zero;
        return IDLE;
    }

    private int RunWhereHeWants(Vector3 direction, float modifier)
    {
        int state = GetClampedSpeed(direction.LengthSquared(), out float share);
        float fall = player.rb.UseGravity ? player.rb.Velocity.Y : 0; // or who ends a jump in this state would glide down
        player.rb.Velocity = direction.Normalized() * (player.speed * Pace(share, modifier)) + new Vector3(0, fall, 0);
        return state;
    }

    private int RunWhereHeFaces(Vector3 direction, float modifier)
    {
        dontBrake = direction != Vector3.Zero;
        int state = GetClampedSpeed(direction.LengthSquared(), out float share);
        if (player.facingDirection.LengthSquared() > 1.1f)
            player.facingDirection = player.facingDirection.Normalized();
        player.rb.Velocity = player.facingDirection * (player.dribblingSpeed * Pace(share, modifier));
        return state;
    }

    private float Pace(float share, float modifier)
    {
        if (tired)
            speedFactor = player.tired;
        return dontBrake ? share * speedFactor * modifier : 0;
    }

    // Chooses the gait and its fraction of full speed; he accelerates by one gait per step. The jog clears isRunning,
    // so a sprint must be requested again in every frame.
    private int GetClampedSpeed(float wish, out float share)
    {
        if (wish >= RunAt && isRunning && !notWalkingForward && isJogging)
        {
            share = 1;
            return RUN;
        }

        if (wish > player.jogAt && (isWalking || isRunning))
        {
            share = notWalkingForward ? player.jogNotForward : player.jogAt;
            isWalking = true;
            isJogging = true;
            isRunning = false;
            return JOG;
        }

        bool walks = wish > player.walkAt;
        share = walks ? player.walkAt : 0;
        isWalking = walks;
        isJogging = false;
        isRunning = false;
        return walks ? WALK : IDLE;
    }

    // ---- directions

    private Vector3 Stick => new(player.PlayerInput.GetAxis("Move Horizontal"), 0, player.PlayerInput.GetAxis("Move Vertical"));

    private Vector3 WayToBall => (player.manager.ball.Transform.Position - player.Transform.Position).Flat();

    // ---- facing methods

    private Action Facing(Action<Vector3> method) => () => facingMethod = method;

    private void FaceMovement(Vector3 direction)
    {
        if (direction != Vector3.Zero)
            player.facingDirection = direction;
    }

    private void FaceStick(Vector3 direction) => FaceMovement(Stick.Normalized());

    private void TurnGradually(Vector3 direction)
    {
        if (direction == Vector3.Zero)
            return;
        player.facingDirection = Vectors.Slerp(player.facingDirection, direction.Normalized(), Time.Delta * player.dribblingRotationSpeed);
        player.LookAlong(player.facingDirection);
    }

    // ---- animation methods

    /// <param name="code">-1: no animation; 0 and 3: animate without rotating the model (0 also resets the timers);
    /// others: animate and rotate the model.</param>
    public void SetAnimationMethod(int code)
    {
        switch (code)
        {
            case -1:
                movementState = IDLE;
                AnimationMethod = animateNothing;
                break;
            case 0:
                player.animationDemo.ResetAnimationValues();
                AnimationMethod = animateLegs;
                dontBrake = true;
                break;
            default:
                player.animationDemo.lastState = -1;
                AnimationMethod = code == 3 ? animateLegs : animateAndTurn;
                break;
        }
    }

    private void AnimateAndTurn() =>
        notWalkingForward = player.animationDemo.UpdateMovement4(movementState, movementDir, player.facingDirection, lockLookDirection: true, player.animationDotAngle);

    private void AnimateLegs()
    {
        notWalkingForward = false;
        player.animationDemo.UpdateMovement4(movementState, movementDir, player.facingDirection, lockLookDirection: false, player.animationDribblingDotAngle);
    }

    // ---- running, tired, standing

    /// <summary>
    /// Starts or stops the sprint; a tired footballer cannot sprint. Every call that sprints raises the "smoke" event.
    /// </summary>
    public void SetRunning(bool running)
    {
        isRunning = running && !tired;
        speedFactor = isRunning ? player.runFactor : 1;
        if (isRunning)
            EventManager.TriggerEvent(GameEvents.Smoke, human: player);
        player.animationDemo.setRunning(isRunning);
    }

    public void SetTired(bool isTired)
    {
        tired = isTired;
        if (isTired)
        {
            isRunning = false;
            player.animationDemo.setRunning(false);
        }

        player.animationDemo.animator.SetBool("Tired", isTired);
    }

    public void SetJogging(bool jogging)
    {
        if (player.GetCurrentState() is GamePlayerState_Dribbling)
        {
            speedFactor = isRunning ? player.runFactor : 1;
            if (isRunning)
                return;
        }

        isJogging = jogging;
    }

    public void SetWalking(bool walking)
    {
        speedFactor = 1;
        isWalking = walking;
    }

    /// <param name="isIA">Sprint without the run button.</param>
    public void UpdateRunning(bool isIA) => SetRunning(isIA || player.PlayerInput.GetButton("run"));

    /// <summary>Stops him until a state tells him to move again.</summary>
    public void StopMovement()
    {
        isRunning = isJogging = false;
        player.rb.Velocity = Vector3.Zero;
        PrevFunction = MoveFunction;
        MoveFunction = standStill;
        player.animationDemo.UpdateMovement(Vector3.Zero, processedDir);
    }

    // ---- turns with the ball

    public void resetPrevDir() => prevDir = Vector3.Zero;

    public void UpdateMovDir() => player.animationDemo.UpdateInputMovement(MoveFunction());

    /// <summary>
    /// Detects U-turns and sharp turns in the input, rotates the model at once, and flags the turn for the animation.
    /// </summary>
    public void GetDotPelota()
    {
        var stick = MoveFunction();
        processedDir = DelayDir(stick);
        var turn = Turn.None;
        if (stick == Vector3.Zero)
        {
            SetAngled(false);
        }
        else
        {
            UpdateTurnSideRight(stick);
            turn = oldDir == Vector3.Zero ? TurnFromStand(stick.Normalized()) : TurnWhileMoving(stick.Normalized());
        }

        player.animationDemo.needsUTurn = turn == Turn.Round;
        player.animationDemo.needsSharpTurn = turn == Turn.Sharp;
        oldDir = stick;
    }

    private enum Turn { None, Sharp, Round }

    private Turn TurnFromStand(Vector3 stick)
    {
        SetAngled(false);
        float ahead = Vector3.Dot(player.modelTransform.Forward, stick);
        if (ahead < RoundFromStand)
            return TurnModel(180, Turn.Round);
        return ahead < SidewaysFromStand ? TurnModel(turnSideRight ? 90 : -90, Turn.Sharp) : Turn.None;
    }

    private Turn TurnWhileMoving(Vector3 stick)
    {
        float ahead = Vector3.Dot(oldDir.Normalized(), stick);
        if (ahead < RoundWhileMoving)
        {
            SetAngled(false);
            return TurnModel(180, Turn.Round);
        }

        timeSinceBend = ahead < BendWhileMoving ? 0 : timeSinceBend + Time.Delta;
        if (timeSinceBend == 0)
            SetAngled(true);
        else if (timeSinceBend >= BendLasts)
            SetAngled(false);
        return Turn.None;
    }

    private Turn TurnModel(float degrees, Turn kind)
    {
        player.modelTransform.Rotation = Vectors.FromAngles(new Vector3(0, degrees, 0)) * player.modelTransform.Rotation;
        return kind;
    }

    private void UpdateTurnSideRight(Vector3 stick)
    {
        turnSideRight = Vector3.Dot(player.modelTransform.Right, stick) > 0;
        player.animationDemo.UpdateTurnSide(turnSideRight);
        player.animationDemo.animator.SetBool("BallSideRight", !turnSideRight);
    }

    private Vector3 DelayDir(Vector3 stick)
    {
        if (prevDir == Vector3.Zero)
            return prevDir = stick;
        var towards = Vector3.Lerp(prevDir.Normalized(), stick.Normalized(), player.delayAmount);
        return prevDir = Vectors.RotateTowards(prevDir, towards, player.delayCap, 1);
    }

    private void SetAngled(bool angled) => player.animationDemo.animator.SetBool("Angled", angled);
}
