namespace Sevens.Players;

/// <summary>
/// Somebody on the pitch: a footballer or the referee. Only his model turns, never the object that physics moves.
/// His turn comes after his states, which may throw him about as they like.
/// </summary>
[CallOrder(1)]
public abstract class Human : Component
{
    /// <summary>The game turns him at once; on the screen most of it takes a tenth of a second.</summary>
    private const float TurningHaste = 20;

    // ---- speeds

    /// <summary>Squared length of the wish to move from which he walks; also that share of his speed.</summary>
    public float walkAt = 0.1f;

    public float jogAt = 0.5f;

    /// <summary>Share of his speed while he moves backwards or sideways.</summary>
    [Tuned] public float jogNotForward = 0.5f;

    public float runFactor = 1;
    public float tired = 0.5f;
    [Tuned] public float speed;
    [Tuned] public float dribblingSpeed;

    /// <summary>How fast he turns with the ball.</summary>
    public float dribblingRotationSpeed = 3;

    public float delayAmount = 0.15f;

    /// <summary>Radians a step.</summary>
    public float delayCap = 0.2f;

    /// <summary>Cosine up to which a movement counts as forward, without and with the ball.</summary>
    public float animationDotAngle = 0.7f;

    public float animationDribblingDotAngle = 0.9f;

    // ---- stamina, in shares of the meter, a second or once

    [Tuned] public float RunningRepletionRate;
    [Tuned] public float joggingRepletionRecoveryRate;
    [Tuned] public float walkingRecoveryRate;
    [Tuned] public float dodgeStamina;
    [Tuned] public float dodgeAirStamina;
    public float pushHitStamina = 0.5f;

    // ---- who and where

    /// <summary>His number within his side: 0 is the goalkeeper.</summary>
    public int iidd;

    /// <summary>What he looks like.</summary>
    public Template? TPose;

    /// <summary>The part of him that turns.</summary>
    public Transform modelTransform = null!;

    public Vector3 facingDirection = Vector3.UnitX;

    /// <summary>His place in the formation.</summary>
    public Vector3 initialPosition;

    public bool hasball;

    /// <summary>Nobody drove a man of his side when the statistics last looked.</summary>
    public bool isTeamIA;

    /// <summary>Writes his animations into the log.</summary>
    public bool debug;

    public SimpleGameManager manager = null!;
    public RigidBody rb = null!;
    public GamePlayerMover mover = null!;
    public AnimationDemo animationDemo = null!;

    protected GameInput playerInput = null!;
    protected GameInput aiInput = null!;

    private bool injured;

    /// <summary>Who drives him now: a person or the computer.</summary>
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

    public virtual State? GetCurrentState() => null;

    /// <summary>One of his colliders, or the ball, has touched something.</summary>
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
        modelTransform.TurningHaste = TurningHaste;
    }

    // The footballers of menus have nothing that moves them.
    protected override void OnPhysicsStep() => mover?.StayOnTheGrounds();

    /// <summary>Gives him a set of states, before his state machine is built.</summary>
    /// <param name="statesName">"PlayerStates", "GoalKeeperStates" or "RefereeStates".</param>
    public void SetStates(string statesName) =>
        Resources.Need<Template>("PlayerStates/" + statesName).Clone().Transform.SetParent(Transform, keepWorld: false);

    /// <summary>Puts him on a spot of a formation, which is drawn for the left half.</summary>
    /// <param name="flip">-1 mirrors it onto the right half.</param>
    public virtual void SetInitialPosition(Transform marker, int flip, float offset)
    {
        initialPosition = SpotOf(marker, flip, offset);
        Transform.Position = initialPosition;
    }

    /// <summary>A marker's place on the pitch, together with that of the formation it belongs to.</summary>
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

    /// <summary>Straight up or down the pitch (x is 0) he keeps facing as he did.</summary>
    public void LookAtDirection(Vector3 direction)
    {
        if (direction.X != 0)
            Face(direction, direction.X > 0);
    }

    /// <summary>As <see cref="LookAtDirection"/>, but also straight up and down the pitch, where keys and the cross pad often send him.</summary>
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

    /// <summary>Installs a way of moving; the codes are those of <see cref="GamePlayerMover"/>.</summary>
    /// <param name="facingMethod">One of the mover's set-ups, such as <see cref="GamePlayerMover.SetFacingBall"/>.</param>
    public void SetAnimationMethod(
        int movMethod, int animMethod, Action facingMethod, string[] forwardAnimations, string[] backwardsAnimations, string[] leftAnimations, string[] rightAnimations)
    {
        animationDemo.ResetAnimationStates();
        mover.SetMovementMethod(movMethod);
        mover.SetAnimationMethod(animMethod);
        facingMethod();
        animationDemo.setAnimations(forwardAnimations, backwardsAnimations, rightAnimations, leftAnimations);
    }

    /// <summary>For one who looks where he runs, and so only ever runs forwards.</summary>
    public void SetAnimationMethod(int movMethod, int animMethod, string[] animations) =>
        SetAnimationMethod(movMethod, animMethod, mover.SetFacingMovDirection, animations, animations, animations, animations);

    /// <summary>What this frame does to his stamina.</summary>
    public float UpdateStamina(bool running, bool jogging)
    {
        if (running)
            return -RunningRepletionRate * Time.Delta;
        if (jogging)
            return (mover.tired ? -1 : joggingRepletionRecoveryRate) * Time.Delta;
        return walkingRecoveryRate * Time.Delta;
    }
}
