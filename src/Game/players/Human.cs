namespace Sevens.Players;

/// <summary>
/// Base class of footballers and the referee. Only the model rotates, never the rigid body. It updates after the
/// states, so that it can clamp the velocity that they set. Tuned in "content/Match/tuning.json".
/// </summary>
[CallOrder(1)]
public abstract partial class Human : Component
{
    // Visual smoothing of the model's rotation, per second; the logical rotation is instant. Off the ball he may change his
    // direction several times a second, so he is drawn more calmly, and with a limit in radians per second.
    private const float SharpTurningHaste = 20;
    private const float CalmTurningHaste = 10;
    private const float CalmTurningLimit = 12;

    // ---- speeds

    /// <summary>
    /// Squared movement input above which he walks or jogs; each is also that gait's fraction of full speed.
    /// </summary>
    public float walkAt = 0.1f;

    public float jogAt = 0.5f;

    /// <summary>Fraction of full speed while he moves backwards or sideways.</summary>
    [Tuned] public float jogNotForward = 0.5f;

    public float runFactor = 1;
    public float tired = 0.5f;
    [Tuned] public float speed;
    [Tuned] public float dribblingSpeed;

    /// <summary>Turn rate while dribbling: the slerp factor per second.</summary>
    public float dribblingRotationSpeed = 3;

    public float delayAmount = 0.15f;

    /// <summary>Maximum turn of the smoothed input direction, in radians per step.</summary>
    public float delayCap = 0.2f;

    /// <summary>
    /// Cosine between movement and facing above which the forward animation plays: without and with the ball.
    /// </summary>
    public float animationDotAngle = 0.7f;

    public float animationDribblingDotAngle = 0.9f;

    // ---- stamina as fractions of the meter: rates per second, then costs per action

    [Tuned] public float RunningRepletionRate;
    [Tuned] public float joggingRepletionRecoveryRate;
    [Tuned] public float walkingRecoveryRate;
    [Tuned] public float dodgeStamina;
    [Tuned] public float dodgeAirStamina;
    public float pushHitStamina = 0.5f;

    // ---- identity and position

    /// <summary>His index within the team (not his shirt number); 0 is the goalkeeper.</summary>
    public int iidd;

    /// <summary>Template of his model.</summary>
    public Template? TPose;

    /// <summary>The model, which is the only part that rotates.</summary>
    public Transform modelTransform = null!;

    public Vector3 facingDirection = Vector3.UnitX;

    /// <summary>His place in the formation.</summary>
    public Vector3 initialPosition;

    public bool hasball;

    /// <summary>Cached by <see cref="GameStats"/>: no human plays on his side.</summary>
    public bool isTeamIA;

    /// <summary>Logs forced animations.</summary>
    public bool debug;

    public SimpleGameManager manager = null!;
    public RigidBody rb = null!;
    public GamePlayerMover mover = null!;
    public AnimationDemo animationDemo = null!;

    protected GameInput playerInput = null!;
    protected GameInput aiInput = null!;

    private bool injured;

    /// <summary>His current input: human or AI.</summary>
    public virtual GameInput PlayerInput { get => playerInput; set => playerInput = value; }

    [NotCopied]
    public bool Injured
    {
        get => injured;
        set
        {
            injured = value;
            animationDemo.SetInjury(value);
        }
    }

    /// <summary>The computer moves him, and he has not got the ball.</summary>
    public bool IsOffTheBall => PlayerInput is not Input_Human && manager.ball.Dribbler != this;

    public virtual State? GetCurrentState() => null;

    /// <summary>Trigger callback: one of his colliders has touched something, or the ball has touched him.</summary>
    public virtual void OnPlayerTriggerEnter(Collider other) { }

    public virtual void SetAIInput()
    {
        PlayerInput = aiInput;
        UpdateControllerIndicator();
    }

    public virtual void UpdateControllerIndicator() { }

    public virtual void Init(SimpleGameManager manager)
    {
        this.manager = manager;
        aiInput = playerInput = new Input_AI();
        animationDemo = new AnimationDemo();
        animationDemo.Awake(modelTransform, this);
        SmoothTurns(calmly: true);
    }

    /// <summary>Sets how the model's turns are drawn; the game itself never notices.</summary>
    protected void SmoothTurns(bool calmly)
    {
        modelTransform.TurningHaste = calmly ? CalmTurningHaste : SharpTurningHaste;
        modelTransform.TurningLimit = calmly ? CalmTurningLimit : float.PositiveInfinity;
    }

    // Footballers in menus have no mover.
    protected override void OnPhysicsStep() => mover?.StayOnTheGrounds();

    /// <summary>Attaches a set of state components. Call before his state machine is built.</summary>
    /// <param name="statesName">"PlayerStates", "GoalKeeperStates" or "RefereeStates".</param>
    public void SetStates(string statesName) =>
        Resources.Need<Template>("PlayerStates/" + statesName).Clone().Transform.SetParent(Transform, keepWorld: false);

    /// <summary>Places him on a formation marker, whose coordinates are for side 0.</summary>
    /// <param name="flip">-1 mirrors it onto the right half.</param>
    public virtual void SetInitialPosition(Transform marker, int flip, float offset)
    {
        initialPosition = SpotOf(marker, flip, offset);
        Transform.Position = initialPosition;
    }

    /// <summary>A marker's world position, including its parent's offset.</summary>
    protected Vector3 SpotOf(Transform marker, int flip, float offset)
    {
        float x = marker.LocalPosition.X;
        if (marker.Parent is { } line)
        {
            x += line.LocalPosition.X;
            offset += line.Parent?.Position.X ?? 0;
        }

        return new Vector3(offset + x * flip, manager.gamePlayerY, marker.Position.Z);
    }

    // ---- turning

    public void LookAtBall() => LookAtPoint(manager.ball.Transform.Position);

    public void LookAtPoint(Vector3 point)
    {
        var way = point - Transform.Position;
        Face(way, way.X >= 0);
    }

    /// <summary>
    /// Like <see cref="LookAtDirection"/>, but also accepts directions exactly along z, which keys and the d-pad often
    /// give.
    /// </summary>
    public void LookAlong(Vector3 direction)
    {
        if (direction != Vector3.Zero)
            Face(direction, direction.X >= 0);
    }

    private void Face(Vector3 way, bool toTheRight)
    {
        float yaw = Vectors.Angle(Vector3.UnitZ, way);
        modelTransform.EulerAngles = new Vector3(0, toTheRight ? yaw : 360 - yaw, 0);
    }

    // ---- moving

    /// <summary>
    /// Configures the mover and the locomotion clips; the codes are those of <see cref="GamePlayerMover"/>.
    /// </summary>
    /// <param name="facingMethod">One of the mover's facing setters, such as
    /// <see cref="GamePlayerMover.SetFacingBall"/>.</param>
    public void SetAnimationMethod(
        int movMethod, int animMethod, Action facingMethod, string[] forwardAnimations, string[] backwardsAnimations, string[] leftAnimations, string[] rightAnimations)
    {
        animationDemo.ResetAnimationStates();
        mover.SetMovementMethod(movMethod);
        mover.SetAnimationMethod(animMethod);
        facingMethod();
        animationDemo.setAnimations(forwardAnimations, backwardsAnimations, rightAnimations, leftAnimations);
    }

    /// <summary>Overload for a footballer who faces where he runs, and so needs only forward clips.</summary>
    public void SetAnimationMethod(int movMethod, int animMethod, string[] animations) =>
        SetAnimationMethod(movMethod, animMethod, mover.SetFacingMovDirection, animations, animations, animations, animations);

    /// <summary>Returns this frame's change of stamina.</summary>
    public float UpdateStamina(bool running, bool jogging)
    {
        if (running)
            return -RunningRepletionRate * Time.Delta;
        if (jogging)
            return (mover.tired ? -1 : joggingRepletionRecoveryRate) * Time.Delta;
        return walkingRecoveryRate * Time.Delta;
    }
}
