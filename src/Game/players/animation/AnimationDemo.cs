namespace Sevens.Players;

/// <summary>
/// The animation driver of a footballer or the referee. It picks the locomotion loop from gait and facing, and
/// cross-fades only when the loop changes.
/// </summary>
public partial class AnimationDemo
{
    /// <summary>Cross-fade length as a fraction of the current clip.</summary>
    public const float CROSSFADE = 0.1f;

    /// <summary>Cap in seconds on the cross-fade into a run: a tenth of a long idle clip would feel like input lag.</summary>
    private const float LongestStart = 0.07f;

    // Off the ball, the computer's wishes change several times a second. So that the loops do not, a moving gait lasts for
    // some time, and idle begins after some time of standing. In seconds.
    private const float CalmGaitLasts = 0.3f;
    private const float CalmStandsAfter = 0.2f;

    /// <summary>Length of a run cycle in seconds.</summary>
    private const float Stride = 0.6f;

    // Squared movement input above which a dribbler walks, and jogs.
    private const float WalkingFrom = 0.065f;
    private const float JoggingFrom = 0.49f;

    /// <summary>Start offset into the save clips, which skips their wind-up.</summary>
    private const float SaveStartsAt = 0.12f;

    // Ball heights, as fractions of the goalkeeper's, that choose the high and the low catch.
    private const float OverHead = 0.9f;
    private const float AtHisFeet = 0.2f;

    private const string AcrossWithRight = "centra con derecha";
    private const string AcrossWithLeft = "centra con izquierda";

    public Animator animator = null!;

    /// <summary>The gait whose loop is playing; -1 forces a new choice.</summary>
    public int lastState;

    public string lastAnimation = "";

    /// <summary>Euler angles in degrees, applied to the model by <see cref="UpdateMovement"/>.</summary>
    public Vector3 facingDirection;

    public bool needsUTurn;
    public bool needsSharpTurn;
    public bool turnSideRight;

    /// <summary>Face the smoothed input direction instead of the movement.</summary>
    public bool overrideDirection;

    private Human human = null!;
    private Transform transform = null!;

    /// <summary>Seconds for which the run loop goes on after GoIdle, since the next state usually runs on.</summary>
    private const float StopsAfter = 0.12f;

    // The last locomotion loop played.
    private string stride = "";

    // Countdown in seconds to the idle animation; 0 if none is pending.
    private float stops;

    // Loops indexed by gait: idle, walk, jog, run.
    private string[] animationForward = new string[4];
    private string[] animationBackward = new string[4];
    private string[] animationLeft = new string[4];
    private string[] animationRight = new string[4];

    private float animationCounter;

    // Cooldowns in seconds against flicker: until the gait may change, until the loop's direction may, and until idle may
    // play.
    private float gaitCounter;
    private float animationRunVariationTimerCounter;
    private float animationIdleVariationTimerCounter;

    // Seconds since he last moved.
    private float still;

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

    /// <summary>Plays the locomotion loop for this gait and direction.</summary>
    /// <param name="lockLookDirection">Rotate the model to match the chosen loop.</param>
    /// <param name="animationAngle">Cosine above which a movement counts as forward.</param>
    /// <returns>True when he moves backwards or sideways.</returns>
    public bool UpdateMovement4(int movementState, Vector3 movementDirection, Vector3 lookingDirection, bool lockLookDirection, float animationAngle)
    {
        gaitCounter -= Time.Delta;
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
        still += Time.Delta;
        if ((lastState == GamePlayerMover.IDLE && lastAnimation == animationForward[0]) || animationIdleVariationTimerCounter >= 0)
            return;
        if (still < CalmStandsAfter && human.IsOffTheBall)
            return;
        lastAnimation = animationForward[0];
        lastState = GamePlayerMover.IDLE;
        animator.FadeTo(lastAnimation, CROSSFADE, animationCounter);
        Look(look, lockLookDirection);
    }

    // On a human team the run loop is kept when the gait drops to a jog, so that tapping sprint does not make it
    // flicker.
    private bool KeepsSprinting(int movementState) =>
        movementState == GamePlayerMover.JOG && lastState == GamePlayerMover.RUN
        && human is GamePlayer player && !human.manager.IsTeamIA(player.team) && human.PlayerInput.touchJoystickMagnitude <= 0;

    // Who stands may start at once, or he would slide over the grass.
    private bool KeepsGait => lastState > GamePlayerMover.IDLE && gaitCounter > 0 && human.IsOffTheBall;

    private void Play(string[] loops, int movementState)
    {
        stops = 0;
        still = 0;
        if (movementState == lastState ? lastAnimation == loops[movementState] || animationRunVariationTimerCounter >= 0 : KeepsGait)
            return;
        gaitCounter = CalmGaitLasts;
        animationRunVariationTimerCounter = human.manager.animationRunVariationTimer;
        animationIdleVariationTimerCounter = human.manager.animationIdleVariationTimer;
        // All loops start on the left foot, so keeping the phase keeps the feet in step.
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

    /// <summary>Applies the facing computed by the previous call, and updates the walk and jog flags.</summary>
    /// <param name="delayedDirection">The smoothed input direction of a turning carrier.</param>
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
            SetWalkingAndJogging(walks: false, jogs: false);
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
        SetWalkingAndJogging(walks: false, jogs: false);
        setRunning(false);
    }

    private void SetWalkingAndJogging(bool walks, bool jogs)
    {
        animator.SetBool("Walking", walks);
        animator.SetBool("Jogging", jogs);
    }

    /// <summary>Cross-fades to the dribbling loop for his current gait.</summary>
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

    /// <summary>
    /// Plays the kick animation: straight, or across the body if the goal is to his side.
    /// </summary>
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

    /// <summary>Plays a goalkeeper's standing catch: high, middle or low.</summary>
    /// <param name="height">The ball's height as a fraction of his own.</param>
    public void CatchStanding(float height) =>
        ForceAnimation(height >= OverHead ? "HandGrabTop" : height < AtHisFeet ? "HandGrabDown" : "HandGrabMiddle");

    public void SetTackling() => animator.FadeTo("Soccer Tackle");

    public void SetTurningAround()
    {
        animator.FadeTo("U Turn");
        facingDirection = Vector3.Zero;
    }

    public void UpdateTurnSide(bool right) => turnSideRight = right;

    public bool IsTurning() => animator.HasTag("Turn");

    public void SetBallPosession(bool has) => animator.SetBool("HasBall", has);

    public void ModoAtk(bool attacking) => animator.SetBool("ModoAtaque", attacking);

    public void SetInjury(bool injured) => animator.SetBool("Injured", injured);

    /// <summary>Sets the animator's "State": 11, 12 and 14 are falls, 15 is losing the ball.</summary>
    public void SetActionState(int state) => animator.SetInt("State", state);

    // ---- goalkeepers

    /// <summary>Plays a save unless one is under way.</summary>
    /// <returns>The animation's name, whether it was started or not.</returns>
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

    public void SetNormalSpeed() => animator.Speed = 1;

    private string Block(string state, float speed)
    {
        animator.Speed = speed;
        animator.FadeTo(state, CROSSFADE, SaveStartsAt);
        return state;
    }
}
