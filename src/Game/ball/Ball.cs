namespace Sevens.Balls;

/// <summary>
/// The ball. Tracks its carrier and the last touch, reports changes of possession, and forwards collisions to its current state
/// and to the match. Tuned in "content/Match/tuning.json".
/// </summary>
public partial class Ball : Component, ICollisionListener, ITriggerListener
{
    /// <summary>Fraction of its speed that the ball keeps when its carrier is robbed.</summary>
    private const float KeptWhenLost = 0.3f;

    // ---- set by the scene

    /// <summary>The visible model. Only it spins, not the body.</summary>
    public Transform model = null!;

    /// <summary>This is the ball of a menu scene.</summary>
    public bool menuBall;

    /// <summary>The centre spot.</summary>
    public Vector3 initialPosition;

    public Trail? superShootTrail;

    // ---- tuning

    /// <summary>Share of the horizontal speed that is left after a hard landing, and the squared speed from which a landing is hard.</summary>
    public float brakeOnGroundMultiplier = 0.5f;

    public float SqrVelocityToBrake = 150;

    /// <summary>Factor on the velocity of a shot that bounces off a footballer.</summary>
    public float playerBounceMultiplier = -0.7f;

    /// <summary>Carrying: squared dead zone around the point before the feet, and the pull towards that point (per second).</summary>
    public float dribblingCorrection = 0.0017f;

    [Tuned] public float speedDribblingCorrection;

    // ---- possession

    /// <summary>Called when possession changes.</summary>
    public Action onChangePosession = static () => { };

    public BallPlayerFollow ballPlayerFollow = null!;

    /// <summary>Squared distance to the carrier at the last touch sound.</summary>
    public float lastDribblingDistance;

    /// <summary>Whether footballers may kick it while it is loose.</summary>
    public bool shootingAllowed = true;

    // ---- runtime state

    public RigidBody rb = null!;
    public Collider ownCollider = null!;
    public Trail? trail;
    public BallEffects? ballEffects;
    
    /// <summary>Null for the ball of a menu.</summary>
    public SimpleGameManager? manager;

    public IAManager? iaMan;

    /// <summary>The ball rests or rolls on the ground.</summary>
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

    /// <summary>The footballer who carries it, at his feet or in his hands; null if nobody does.</summary>
    [NotCopied]
    public GamePlayer? Dribbler
    {
        get => dribbler;
        set
        {
            dribbler = value;
            lastDribblingDistance = 0;
        }
    }

    /// <summary>The last footballer to touch it. Setting it raises the touch and possession events and updates the AI.</summary>
    [NotCopied]
    public GamePlayer? LastPlayerTouched
    {
        get => lastPlayerTouched;
        set
        {
            if (value == null)
            {
                lastPlayerTouched = null;
                lastTeamDebug = -1;
                return;
            }

            if (!lastPlayerTouched.Exists())
            {
                UpdateLastPlayerTouched(value);
                onChangePosession();
            }
            else if (value != lastPlayerTouched)
            {
                if (lastTeamDebug != value.team || manager is { defenseForced: true })
                {
                    UpdateLastPlayerTouched(value);
                    TellTouch(value);
                    onChangePosession();
                }
                else
                {
                    TellTouch(value);
                    UpdateLastPlayerTouched(value);
                }
            }

            lastTeamDebug = value.team;
            iaMan?.UpdateTeamPosetion(value.team);
        }
    }

    protected override void OnCreated()
    {
        ownCollider = Object.Get<SphereCollider>()!;
        trail = Object.Get<Trail>();
        rb = Object.Get<RigidBody>()!;
        onChangePosession = OnChangePosessionIA;
        stateMachine = new FiniteStateMachine<BallState>(Object);
        manager = Scenes.Find<SimpleGameManager>();
        iaMan = Scenes.Find<IAManager>();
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

    // ---- collisions

    void ICollisionListener.OnCollisionEnter(in Contact contact)
    {
        // Ignore ground contacts of a rising ball: it only grazed the grass.
        if (contact.Arrival.Y <= 0 || contact.Other.Object.Layer != Layers.Default || contact.Other.Object.Tag == "Post")
            CurrentState?.OnBallCollisionEnter(contact);
    }

    void ICollisionListener.OnCollisionExit(in Contact contact)
    {
        if (contact.Other.Object.Tag == "Ground")
            LeaveGround();
    }

    void ITriggerListener.OnTriggerEnter(Collider other)
    {
        if (other.Object.Layer == Layers.Net)
        {
            ShortenInNet(trail);
            ShortenInNet(superShootTrail);
            onShootUpdate = NoFlight;
            SetGravity(true);
            return;
        }

        CurrentState?.OnBallTriggerEnter(other);
        manager?.OnBoundsTrigger(other);
    }

    // ---- placement

    public void SetPosition(Vector3 position) => Transform.Position = position;

    public void SetVelocity(Vector3 velocity) => rb.Velocity = velocity;

    /// <summary>Takes the ball from its carrier and slows it, or it would roll on at his speed, often into the goal.</summary>
    public void BreakLoose()
    {
        SetState<BallState_Loose>(null);
        rb.Velocity *= KeptWhenLost;
    }

    public void SetGravity(bool on) => rb.UseGravity = on;

    /// <summary>Stops the ball where it is.</summary>
    public void StopBall()
    {
        StopTrail();
        LieStill();
        onGround = true;
        NetOut();
        wasShoot = wasCenter = false;
        rb.Drag = dragOnGround;
    }

    /// <summary>Puts the ball back on the centre spot.</summary>
    public void ResetPosition()
    {
        SetState<BallState_Loose>(null);
        SetPosition(initialPosition);
        LieStill();
    }

    private void LieStill()
    {
        rb.Velocity = rb.AngularVelocity = Vector3.Zero;
        Transform.Rotation = initialRotation;
    }

    /// <summary>Releases the ball from the goal nets and flattens them.</summary>
    public void NetOut()
    {
        foreach (var net in nc)
            net.Disable();
    }

    // ---- touches

    /// <summary>Records a deflection: he is the last toucher, but possession does not change.</summary>
    public void SetLastPlayerTouchOnly(GamePlayer player)
    {
        UpdateLastPlayerTouched(player);
        manager?.defenseForced = true;
    }

    private void UpdateLastPlayerTouched(GamePlayer player)
    {
        if (lastPlayerTouched.Exists() && lastPlayerTouched.team != player.team)
            EventManager.TriggerEvent(GameEvents.BallRecover, player);
        lastPlayerTouched = player;
    }

    private static void TellTouch(GamePlayer player) => EventManager.TriggerEvent(GameEvents.PlayerTouch, player);

    private void OnChangePosessionIA() => manager?.ChangeTeamPosetion();

    /// <summary>Blocks kicks for one second.</summary>
    public void DisableShooting()
    {
        shootingAllowed = false;
        CancelCalls(nameof(AllowShoot));
        CallLater(1, AllowShoot);
    }

    private void AllowShoot() => shootingAllowed = true;

    // ---- ground

    public void SetOnGround()
    {
        onGround = true;
        ballEffects?.HideSuperShot();
        rb.Drag = dragOnGround;
        rb.AngularDrag = angularDragOnGround;
    }

    public void LeaveGround()
    {
        onGround = false;

        // Shots and crosses have a drag of their own.
        if (!wasShoot && !wasCenter)
        {
            rb.Drag = dragOnAir;
            rb.AngularDrag = angularDragOnAir;
        }
    }

    /// <summary>Handles a loose ball landing: sound event and brake.</summary>
    /// <param name="arrival">The velocity before the impact; the rigid body has already bounced.</param>
    public void Bounce(Vector3 arrival)
    {
        if (onGround)
            return;
        if (!dribbler.Exists())
            EventManager.TriggerEvent(GameEvents.BallBounce, vector3Data: Transform.Position, floatData: arrival.Y);
        if (arrival.LengthSquared() > SqrVelocityToBrake)
            rb.Velocity *= new Vector3(brakeOnGroundMultiplier, 1, brakeOnGroundMultiplier);
        StopTrail();
        SetOnGround();
    }
}
