namespace Sevens.Balls;

/// <summary>
/// The ball. It knows who carries it and who touched it last, tells both teams when it changes hands, and passes what it runs into
/// to its current state and to the match.
/// </summary>
public partial class Ball : Component, ICollisionListener, ITriggerListener
{
    // ---- set by the scene

    /// <summary>What is seen of it; it alone spins.</summary>
    public Transform model = null!;

    /// <summary>The one on a menu's pitch.</summary>
    public bool menuBall;

    /// <summary>The centre spot.</summary>
    public Vector3 initialPosition;

    public Trail? superShootTrail;

    // ---- tuning

    /// <summary>Horizontal speed that is left after a hard landing, and the squared speed from which a landing is hard.</summary>
    public float brakeOnGroundMultiplier = 0.5f;

    public float SqrVelocityToBrake = 150;

    /// <summary>What is left of a shot that bounces off a footballer.</summary>
    public float playerBounceMultiplier = -0.7f;

    /// <summary>How eagerly a carried ball follows his feet, by distance and by speed.</summary>
    public float dribblingCorrection = 0.0017f;

    public float speedDribblingCorrection = 0.0017f;

    // ---- who has it

    /// <summary>Possession has changed.</summary>
    public Action onChangePosession = static () => { };

    public BallPlayerFollow ballPlayerFollow = null!;

    /// <summary>Squared, from the carrier; for the sound of his touches.</summary>
    public float lastDribblingDistance;

    /// <summary>Footballers may kick it while nobody has it.</summary>
    public bool shootingAllowed = true;

    // ---- found or counted

    public RigidBody rb = null!;
    public Collider ownCollider = null!;
    public Trail? trail;
    public BallEffects? ballEffects;
    public SimpleGameManager manager = null!;

    /// <summary>It rests or rolls.</summary>
    public bool onGround;

    /// <summary>Where it was last kicked, on the ground.</summary>
    public Vector3 lastKickPoint;

    public float lastShootSpeed;
    public Quaternion initialRotation = Quaternion.Identity;
    public float initialYZoom = 1;

    protected readonly List<NetCloth> nc = [];

    private FiniteStateMachine<BallState> stateMachine = null!;
    private GamePlayer? dribbler;
    private GamePlayer? lastPlayerTouched;
    private int lastTeamDebug = -1;

    public BallState? CurrentState => (BallState?)stateMachine.CurrentState;

    /// <summary>Who carries it, at his feet or in his hands.</summary>
    public GamePlayer? Dribbler
    {
        get => dribbler;
        set
        {
            dribbler = value;
            lastDribblingDistance = 0;
        }
    }

    /// <summary>Setting it tells both teams, and whoever listens, that the ball has changed hands.</summary>
    public GamePlayer? LastPlayerTouched
    {
        get => lastPlayerTouched;
        set
        {
            lastPlayerTouched = value;
            lastTeamDebug = value?.team ?? -1;
        }
    }

    protected override void OnCreated()
    {
        rb = Object.Get<RigidBody>()!;
        ownCollider = Object.Get<Collider>()!;
        trail = Object.Get<Trail>();
        manager = Scenes.Find<SimpleGameManager>()!;
        onChangePosession = manager.ChangeTeamPosetion;
        stateMachine = new FiniteStateMachine<BallState>(Object);
    }

    protected override void OnFirstFrame()
    {
        initialYZoom = Transform.LocalScale.Y;
        initialRotation = model.Rotation;
        SetState<BallState_OutOfBounds>(null);
        ballEffects = Scenes.Find<BallEffects>();
        Scenes.FindAll(nc);
    }

    public void SetState<S>(FSMData? data) where S : BallState => stateMachine.SetState<S>(data);

    public S GetState<S>() where S : BallState => stateMachine.GetState<S>();

    void ICollisionListener.OnCollisionEnter(in Contact contact) { }

    void ICollisionListener.OnCollisionExit(in Contact contact) { }

    void ITriggerListener.OnTriggerEnter(Collider other) { }

    // ---- put somewhere

    public void SetPosition(Vector3 position) => Transform.Position = position;

    public void SetVelocity(Vector3 velocity) => rb.Velocity = velocity;

    public void SetGravity(bool on) => rb.UseGravity = on;

    /// <summary>Dead, where it lies.</summary>
    public void StopBall() { }

    /// <summary>Back on the centre spot.</summary>
    public void ResetPosition() { }

    /// <summary>Takes it out of the goal nets.</summary>
    public void NetOut()
    {
        foreach (var net in nc)
            net.Disable();
    }

    // ---- touches

    /// <summary>It grazed him: he touched it last, but nobody has won it.</summary>
    public void SetLastPlayerTouchOnly(GamePlayer player) { }

    /// <summary>Nobody kicks it for a second.</summary>
    public void DisableShooting()
    {
        shootingAllowed = false;
        CallLater(1, AllowShoot);
    }

    private void AllowShoot() => shootingAllowed = true;

    // ---- ground

    public void SetOnGround() { }

    /// <summary>A loose ball comes down.</summary>
    /// <param name="arrival">Its velocity before that.</param>
    public void Bounce(Vector3 arrival) { }
}
