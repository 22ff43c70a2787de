namespace Sevens.Engine;

/// <summary>
/// Moves an object and its colliders by physics. With a <see cref="SphereCollider"/> on the same object it is a ball, which spins
/// and bounces; other bodies stay upright. Setting the transform's position teleports it and keeps the velocity.
/// </summary>
public sealed class RigidBody : Component
{
    private Vector3 acceleration;
    private Vector3 boost;
    private Vector3? goal;

    public RigidBody() => Colliders = new ColliderGroup(this);

    public Vector3 Velocity { get; set; }

    /// <summary>Radians per second around the world axes.</summary>
    public Vector3 AngularVelocity { get; set; }

    public float Mass { get; set; } = 1;

    /// <summary>Linear damping: fraction of the velocity lost per second, applied in each step.</summary>
    public float Drag { get; set; }

    public float AngularDrag { get; set; } = 0.05f;
    public bool UseGravity { get; set; } = true;

    /// <summary>
    /// A kinematic body moves only when code moves it. Turning this on clears the velocity; one set afterwards applies when it is
    /// turned off.
    /// </summary>
    public bool IsKinematic
    {
        get;
        set
        {
            if (value && !field)
            {
                Velocity = AngularVelocity = Vector3.Zero;
                ContactBroken = Game.Current.Physics.Round;
            }

            field = value;
        }
    }

    public Constraints Frozen { get; set; }

    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force)
    {
        switch (mode)
        {
            case ForceMode.Force: acceleration += force / Mass; break;
            case ForceMode.Acceleration: acceleration += force; break;
            case ForceMode.Impulse: boost += force / Mass; break;
            case ForceMode.VelocityChange: boost += force; break;
        }
    }

    /// <summary>Moves it to a position during the next step, ignoring its velocity. It pushes other bodies and fires triggers on the way.</summary>
    public void MovePosition(Vector3 position) => goal = position;

    // ---- for the simulation

    internal readonly ColliderGroup Colliders;

    /// <summary>The ball solver; null unless this body is a ball.</summary>
    internal BallFlight? Flight;

    /// <summary>The simulation step in which it became kinematic, which ends its solid contacts.</summary>
    internal long ContactBroken;

    /// <summary>World position at the start of the step.</summary>
    internal Vector3 Place;

    /// <summary>True if it is kinematic or has a pending <see cref="MovePosition"/>.</summary>
    internal bool IsLed => IsKinematic || goal != null;

    internal bool Turns => (Frozen & Constraints.Rotation) != Constraints.Rotation;

    protected override void OnCreated() => Transform.HasBody = true;

    protected override void OnEnabled() => Game.Current.Physics.Join(this);

    protected override void OnDisabled() => Game.Current.Physics.Leave(this);

    protected override void OnDestroyed() => Transform.HasBody = false;

    /// <summary>Updates <see cref="Flight"/> after a sphere collider may have been added or removed.</summary>
    internal void FindBall()
    {
        var sphere = Object.Get<SphereCollider>();
        if (sphere == Flight?.Ball)
            return;
        Flight = sphere == null ? null : new BallFlight(this, sphere);
    }

    /// <summary>Integrates forces, gravity and drag into the velocity, without moving the body.</summary>
    internal void BeginStep(Vector3 gravity, float dt)
    {
        Place = Transform.Position;
        if (!IsKinematic)
        {
            var pull = UseGravity ? gravity + acceleration : acceleration;
            Velocity = (Velocity + pull * dt + boost) * MathF.Max(0, 1 - Drag * dt) * Free(Constraints.PositionX);
            if (AngularVelocity != Vector3.Zero)
                AngularVelocity *= MathF.Max(0, 1 - AngularDrag * dt) * Free(Constraints.RotationX);
        }

        acceleration = boost = Vector3.Zero;
        Colliders.Lightness = IsLed ? Vector3.Zero : Free(Constraints.PositionX) / Mass;
        Colliders.Pace = goal is { } place ? (place - Place) / dt : IsKinematic ? Vector3.Zero : Velocity;
    }

    /// <summary>Applies the solved motion to the transform.</summary>
    internal void EndStep(float dt)
    {
        var way = Colliders.Pace * dt;
        if (way != Vector3.Zero)
            Transform.MoveInStep(goal ?? Place + way);
        if (AngularVelocity != Vector3.Zero && !IsKinematic)
            Transform.Rotation = Turned(Transform.Rotation, dt);
        goal = null;
    }

    private Quaternion Turned(Quaternion from, float dt)
    {
        float speed = AngularVelocity.Length();
        return Quaternion.Normalize(Quaternion.CreateFromAxisAngle(AngularVelocity / speed, speed * dt) * from);
    }

    /// <summary>Per axis, 1 if free and 0 if frozen. Pass PositionX or RotationX to select the three flags.</summary>
    private Vector3 Free(Constraints first)
    {
        int flags = (int)Frozen / (int)first;
        return flags == 0 ? Vector3.One : new Vector3(1 - (flags & 1), 1 - (flags >> 1 & 1), 1 - (flags >> 2 & 1));
    }
}
