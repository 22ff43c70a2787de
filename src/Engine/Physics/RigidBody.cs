namespace Sevens.Engine;

/// <summary>
/// Moves an object and its colliders by physics. With a <see cref="SphereCollider"/> on the same object it is a ball, which spins
/// and bounces; other bodies stay upright. Setting the transform's position teleports it and keeps the velocity.
/// </summary>
public sealed class RigidBody : Component
{
    private Vector3 acceleration;
    private Vector3 velocityChange;
    private Vector3? target;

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
                Velocity = Vector3.Zero;
                AngularVelocity = Vector3.Zero;
                ContactsEndedInStep = Game.Current.Physics.StepNumber;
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
            case ForceMode.Impulse: velocityChange += force / Mass; break;
            case ForceMode.VelocityChange: velocityChange += force; break;
        }
    }

    /// <summary>Moves it to a position during the next step, ignoring its velocity. It pushes other bodies and fires triggers on the way.</summary>
    public void MovePosition(Vector3 position) => target = position;

    // ---- for the simulation

    internal readonly ColliderGroup Colliders;

    /// <summary>The ball solver; null unless this body is a ball.</summary>
    internal BallSolver? BallSolver;

    /// <summary>The simulation step in which it became kinematic, which ends its solid contacts.</summary>
    internal long ContactsEndedInStep;

    /// <summary>World position at the start of the step.</summary>
    internal Vector3 StartPosition;

    /// <summary>True if it is kinematic or has a pending <see cref="MovePosition"/>.</summary>
    internal bool IsMovedByCode => IsKinematic || target != null;

    internal bool CanRotate => (Frozen & Constraints.Rotation) != Constraints.Rotation;

    protected override void OnCreated() => Transform.HasBody = true;

    protected override void OnEnabled() => Game.Current.Physics.Add(this);

    protected override void OnDisabled() => Game.Current.Physics.Remove(this);

    protected override void OnDestroyed() => Transform.HasBody = false;

    /// <summary>Updates <see cref="BallSolver"/> after a sphere collider may have been added or removed.</summary>
    internal void UpdateBallSolver()
    {
        var sphere = Object.Get<SphereCollider>();
        if (sphere == BallSolver?.Ball)
            return;
        BallSolver = sphere == null ? null : new BallSolver(this, sphere);
    }

    /// <summary>Integrates forces, gravity and drag into the velocity, without moving the body.</summary>
    internal void BeginStep(Vector3 gravity, float dt)
    {
        StartPosition = Transform.Position;
        if (!IsKinematic)
        {
            var totalAcceleration = UseGravity ? gravity + acceleration : acceleration;
            Velocity = (Velocity + totalAcceleration * dt + velocityChange) * MathF.Max(0, 1 - Drag * dt) * FreeAxes(Constraints.PositionX);
            if (AngularVelocity != Vector3.Zero)
                AngularVelocity *= MathF.Max(0, 1 - AngularDrag * dt) * FreeAxes(Constraints.RotationX);
        }

        acceleration = Vector3.Zero;
        velocityChange = Vector3.Zero;
        Colliders.InverseMass = IsMovedByCode ? Vector3.Zero : FreeAxes(Constraints.PositionX) / Mass;
        Colliders.Velocity = target is { } position ? (position - StartPosition) / dt : IsKinematic ? Vector3.Zero : Velocity;
    }

    /// <summary>Applies the solved motion to the transform.</summary>
    internal void EndStep(float dt)
    {
        var displacement = Colliders.Velocity * dt;
        if (displacement != Vector3.Zero)
            Transform.MoveInStep(target ?? StartPosition + displacement);
        if (AngularVelocity != Vector3.Zero && !IsKinematic)
            Transform.Rotation = Rotated(Transform.Rotation, dt);
        target = null;
    }

    private Quaternion Rotated(Quaternion from, float dt)
    {
        float speed = AngularVelocity.Length();
        return Quaternion.Normalize(Quaternion.CreateFromAxisAngle(AngularVelocity / speed, speed * dt) * from);
    }

    /// <summary>Per axis, 1 if free and 0 if frozen. Pass PositionX or RotationX to select the three flags.</summary>
    private Vector3 FreeAxes(Constraints first)
    {
        int flags = (int)Frozen / (int)first;
        return flags == 0 ? Vector3.One : new Vector3(1 - (flags & 1), 1 - (flags >> 1 & 1), 1 - (flags >> 2 & 1));
    }
}
