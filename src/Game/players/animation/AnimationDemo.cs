namespace Sevens.Players;

/// <summary>
/// Plays what a person's body does. It picks the loop for the way he moves and faces, and touches the animator only when
/// the loop changes.
/// </summary>
public partial class AnimationDemo
{
    /// <summary>Length of a fade as a share of the loop that is left.</summary>
    public const float CROSSFADE = 0.1f;

    /// <summary>Seconds of the longest fade into a run. A tenth of a long idle would be felt as a late start.</summary>
    private const float LongestStart = 0.07f;

    /// <summary>Seconds of a stride.</summary>
    private const float Stride = 0.6f;

    // Squared length of the movement from which he walks and jogs with the ball.
    private const float WalkingFrom = 0.065f;
    private const float JoggingFrom = 0.49f;

    /// <summary>Degrees by which a sharp turn begins at once.</summary>
    private const float SharpTurnBegins = 10;

    /// <summary>Saves begin a little later than their clips: the keeper is ready already.</summary>
    private const float SaveStartsAt = 0.12f;

    // Shares of a goalkeeper's height that decide with which catch he takes the ball.
    private const float OverHead = 0.9f;
    private const float AtHisFeet = 0.2f;

    private const string AcrossWithRight = "centra con derecha";
    private const string AcrossWithLeft = "centra con izquierda";

    public Animator animator = null!;

    /// <summary>The movement state whose loop plays; -1 forces a new choice.</summary>
    public int lastState;

    public string lastAnimation = "";

    /// <summary>Degrees around each axis, put on the model by <see cref="UpdateMovement"/>.</summary>
    public Vector3 facingDirection;

    public bool needsUTurn;
    public bool needsSharpTurn;
    public bool turnSideRight;

    /// <summary>He faces where the ball is being turned to, not where he moves.</summary>
    public bool overrideDirection;

    private Human human = null!;
    private Transform transform = null!;

    /// <summary>Seconds for which the run loop goes on after GoIdle, since the next state usually runs on.</summary>
    private const float StopsAfter = 0.12f;

    // The loop in which he last walked or ran.
    private string stride = "";

    // Seconds until he stands; 0 when nobody has told him to.
    private float stops;

    // Loops by way of moving: stand, walk, jog, run.
    private string[] animationForward = new string[4];
    private string[] animationBackward = new string[4];
    private string[] animationLeft = new string[4];
    private string[] animationRight = new string[4];

    private float animationCounter;

    // Seconds until the direction of the loop may change at the same pace, and until he may come to a stand.
    private float animationRunVariationTimerCounter;
    private float animationIdleVariationTimerCounter;

    public void Awake(Transform model, Human owner)
    {
        transform = model;
        human = owner;
        animator = model.Object.Get<Animator>()!;
    }

    public void setAnimations(string[] forward, string[] backward, string[] left, string[] right)
    {
        animationForward = forward;
        animationBackward = backward;
        animationLeft = left;
        animationRight = right;
    }

    public void ResetAnimationStates() => lastAnimation = "";

    public void ResetAnimationValues()
    {
        animationRunVariationTimerCounter = animationIdleVariationTimerCounter = 0;
        lastState = -1;
    }

    // ---- moving

    /// <summary>Plays the loop that fits.</summary>
    /// <param name="lockLookDirection">Turns him so that his legs go with the movement.</param>
    /// <param name="animationAngle">Cosine from which a movement counts as forward.</param>
    /// <returns>True when he moves backwards or sideways.</returns>
    public bool UpdateMovement4(int movementState, Vector3 movementDirection, Vector3 lookingDirection, bool lockLookDirection, float animationAngle)
    {
        animationRunVariationTimerCounter -= Time.Delta;
        animationIdleVariationTimerCounter -= Time.Delta;
        animationCounter = (animationCounter + Time.Delta) % Stride;
        if (movementState == GamePlayerMover.IDLE)
        {
            Stand(lookingDirection, lockLookDirection);
            return false;
        }

        var way = movementDirection.Normalized();
        var look = lookingDirection.Normalized();
        float ahead = Vector3.Dot(way, look);
        if (ahead > animationAngle)
        {
            if (!KeepsSprinting(movementState))
                Play(animationForward, movementState);
            Look(way, lockLookDirection);
            return false;
        }

        if (ahead < -animationAngle)
        {
            Play(animationBackward, movementState);
            Look(-way, lockLookDirection);
            return true;
        }

        var right = new Vector3(way.Z, 0, -way.X);
        bool looksRight = Vector3.Dot(right, look) >= 0;
        Play(looksRight ? animationRight : animationLeft, movementState);
        Look(looksRight ? right : -right, lockLookDirection);
        return true;
    }

    private void Stand(Vector3 look, bool lockLookDirection)
    {
        if ((lastState == GamePlayerMover.IDLE && lastAnimation == animationForward[0]) || animationIdleVariationTimerCounter >= 0)
            return;
        lastAnimation = animationForward[0];
        lastState = GamePlayerMover.IDLE;
        animator.FadeTo(lastAnimation, CROSSFADE, animationCounter);
        Look(look, lockLookDirection);
    }

    // People let go of the sprint for moments only: their man does not change his step at once.
    private bool KeepsSprinting(int movementState) =>
        movementState == GamePlayerMover.JOG && lastState == GamePlayerMover.RUN
        && human is GamePlayer player && !human.manager.IsTeamIA(player.team) && human.PlayerInput.touchJoystickMagnitude <= 0;

    private void Play(string[] loops, int movementState)
    {
        stops = 0;
        if (movementState == lastState && (lastAnimation == loops[movementState] || animationRunVariationTimerCounter >= 0))
            return;
        animationRunVariationTimerCounter = human.manager.animationRunVariationTimer;
        animationIdleVariationTimerCounter = human.manager.animationIdleVariationTimer;
        // All loops begin with the left foot: in the same phase nobody changes feet.
        float phase = Runs ? animator.Progress % 1 : animationCounter;
        lastAnimation = stride = loops[movementState];
        lastState = movementState;
        animator.FadeTo(lastAnimation, MathF.Min(CROSSFADE, LongestStart / animator.StateLength), Runs ? null : phase);
    }

    private void Look(Vector3 direction, bool lockLookDirection)
    {
        if (lockLookDirection)
            human.LookAlong(direction);
    }

    /// <summary>Turns him where the last call saw him go, and notes whether he walks or jogs.</summary>
    /// <param name="delayedDirection">Where a turning carrier is on his way to.</param>
    public void UpdateMovement(Vector3 movementDirection, Vector3 delayedDirection)
    {
        if (!needsUTurn && !needsSharpTurn && facingDirection != Vector3.Zero)
            transform.EulerAngles = facingDirection;

        var way = overrideDirection ? delayedDirection : animator.GetBool("Walking") ? movementDirection : Vector3.Zero;
        if (way.X != 0)
        {
            float yaw = Vectors.Angle(Vector3.UnitZ, way);
            facingDirection = new Vector3(0, way.X > 0 ? yaw : 360 - yaw, 0);
        }

        UpdateInputMovement(movementDirection.Flat());
    }

    public void UpdateInputMovement(Vector3 movement)
    {
        if (movement == Vector3.Zero)
            SetWalkingAndJogging(false, false);
        else
            UpdateInputMovementWithMag(movement.LengthSquared());
    }

    private void UpdateInputMovementWithMag(float sqrMagnitude)
    {
        bool jogs = sqrMagnitude > JoggingFrom, walks = sqrMagnitude > WalkingFrom;
        SetWalkingAndJogging(walks, jogs);
        human.mover.SetJogging(jogs);
        human.mover.SetWalking(walks);
    }

    public void setRunning(bool running) => animator.SetBool("Running", running);

    public bool getRunning() => animator.GetBool("Running");

    public void ResetMovement()
    {
        SetWalkingAndJogging(false, false);
        setRunning(false);
    }

    private void SetWalkingAndJogging(bool walks, bool jogs)
    {
        animator.SetBool("Walking", walks);
        animator.SetBool("Jogging", jogs);
    }

    /// <summary>Fades into the carrier's loop that fits how he moves.</summary>
    public void ForceConnectedAnimation()
    {
        if (Runs)
            return;
        string loop = !animator.GetBool("Walking") ? "Offensive Idle 0"
            : !animator.GetBool("Jogging") ? "Walk_Ball"
            : getRunning() ? "Fast Run 0" : "run_Dribble";
        animator.FadeTo(loop, CROSSFADE);
    }

    // ---- single actions

    public void GoIdle()
    {
        if (!Runs)
            animator.FadeTo("idle");
        else if (stops <= 0)
            stops = StopsAfter;
    }

    private bool Runs => stride != "" && animator.IsIn(stride);

    /// <summary>Fades to idle when the delay after GoIdle is over. Call in every frame.</summary>
    public void Settle()
    {
        if (stops <= 0)
            return;
        stops -= Time.Delta;
        if (stops <= 0 && Runs)
            animator.FadeTo("idle", CROSSFADE);
    }

    public void ForceAnimation(string state)
    {
        if (human.debug)
            Log.Info(" ForceAnimation" + state);
        animator.FadeTo(state);
    }

    /// <summary>The foot strikes, straight on or across the body.</summary>
    public void KickBall()
    {
        var way = (((GamePlayer)human).goalPoint - human.Transform.Position).Flat().Normalized();
        var ahead = transform.Forward;
        if (MathF.Abs(Vector3.Dot(way, ahead)) >= 0.5f)
            animator.SetTrigger("ShootPush");
        else
            ForceAnimation(way.X > 0 ? ahead.Z > 0 ? AcrossWithRight : AcrossWithLeft : ahead.Z < 0 ? AcrossWithRight : AcrossWithLeft);
        SetBallPosession(false);
    }

    /// <summary>A goalkeeper takes the ball with his hands without leaving his place.</summary>
    /// <param name="height">Of the ball, as a share of his own.</param>
    public void CatchStanding(float height) =>
        ForceAnimation(height >= OverHead ? "HandGrabTop" : height < AtHisFeet ? "HandGrabDown" : "HandGrabMiddle");

    public void SetTackling() => animator.FadeTo("Soccer Tackle");

    public void SetTurningAround()
    {
        animator.FadeTo("U Turn");
        facingDirection = Vector3.Zero;
    }

    public void SetTurningSharp()
    {
        animator.FadeTo(turnSideRight ? "Turn to R" : "Turn to L");
        transform.EulerAngles += new Vector3(0, turnSideRight ? SharpTurnBegins : -SharpTurnBegins, 0);
        facingDirection = Vector3.Zero;
    }

    public void UpdateTurnSide(bool right) => turnSideRight = right;

    public bool IsTurning() => animator.HasTag("Turn");

    public void SetBallPosession(bool has) => animator.SetBool("HasBall", has);

    public void ModoAtk(bool attacking) => animator.SetBool("ModoAtaque", attacking);

    public void SetInjury(bool injured) => animator.SetBool("Injured", injured);

    /// <summary>11, 12 and 14 are falls, 15 a stolen ball.</summary>
    public void SetActionState(int state) => animator.SetInt("State", state);

    // ---- goalkeepers

    /// <summary>Plays a save unless one is under way.</summary>
    /// <returns>The chosen one in either case.</returns>
    public string SetSaving(bool right, string rightName, string leftName)
    {
        string name = right ? rightName : leftName;
        if (!animator.HasTag("Save"))
            animator.FadeTo(name);
        return name;
    }

    public string SetCenterMiddle() => Block("catch 4", 0.6f);

    public string SetCenterBlockingBack() => Block("Goalie Middle Backward", 0.7f);

    public string SetCenterBlocking() => Block("catch 2", 0.7f);

    public string SetCenterBlockingForward() => Block("catch 3", 0.7f);

    public string SetCenterMiddleBlockingForward() => Block("Goalie Middle Forward", 0.7f);

    public void SetNormalSpeed() => animator.Speed = 1;

    private string Block(string state, float speed)
    {
        animator.Speed = speed;
        animator.FadeTo(state, CROSSFADE, SaveStartsAt);
        return state;
    }
}
