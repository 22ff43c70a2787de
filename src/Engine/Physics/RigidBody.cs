namespace Sevens.Engine;

/// <summary>
/// Lets an object move by the laws of physics, with the colliders on it and below it.
/// With a <see cref="SphereCollider"/> on the same object it is a ball, which spins and bounces; all others stay upright.
/// Setting the transform's position teleports it and keeps the velocity.
/// </summary>
public sealed class RigidBody : Component
{
    private Vector3 acceleration;
    private Vector3 boost;
    private Vector3? goal;

    public RigidBody() => Colliders = new ColliderGroup(this);

    public Vector3 Velocity { get; set; }

    /// <summary>Radians a second around each axis of the world.</summary>
    public Vector3 AngularVelocity { get; set; }

    public float Mass { get; set; } = 1;

    /// <summary>Share of the velocity that is lost in a second, step by step.</summary>
    public float Drag { get; set; }

    public float AngularDrag { get; set; } = 0.05f;
    public bool UseGravity { get; set; } = true;

    /// <summary>It goes only where it is put. Becoming so clears the velocity; one written later counts once it is free.</summary>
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

    /// <summary>Takes it there during the next step, whatever its velocity: it pushes others away and meets triggers on its path.</summary>
    public void MovePosition(Vector3 position) => goal = position;

    // ---- for the simulation

    internal readonly ColliderGroup Colliders;

    /// <summary>Set for balls: how they fly.</summary>
    internal BallFlight? Flight;

    /// <summary>The round of the simulation in which it became kinematic, which ends its solid contacts.</summary>
    internal long ContactBroken;

    /// <summary>Where it stands when the step begins.</summary>
    internal Vector3 Place;

    /// <summary>It is kinematic or on its way to a given place.</summary>
    internal bool IsLed => IsKinematic || goal != null;

    internal bool Turns => (Frozen & Constraints.Rotation) != Constraints.Rotation;

    protected override void OnCreated() => Transform.HasBody = true;

    protected override void OnEnabled() => Game.Current.Physics.Join(this);

    protected override void OnDisabled() => Game.Current.Physics.Leave(this);

    protected override void OnDestroyed() => Transform.HasBody = false;

    /// <summary>Call it when the sphere may have come or gone.</summary>
    internal void FindBall()
    {
        var sphere = Object.Get<SphereCollider>();
        if (sphere == Flight?.Ball)
            return;
        Flight = sphere == null ? null : new BallFlight(this, sphere);
    }

    /// <summary>Forces and drag change the velocity; the body itself stays where it is.</summary>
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

    /// <summary>Moves the object along the way that the simulation has found.</summary>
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

    /// <summary>1 for each axis that is not frozen, 0 for the others. Turns follow the places in the flags.</summary>
    private Vector3 Free(Constraints first)
    {
        int flags = (int)Frozen / (int)first;
        return flags == 0 ? Vector3.One : new Vector3(1 - (flags & 1), 1 - (flags >> 1 & 1), 1 - (flags >> 2 & 1));
    }
}
