namespace Sevens.Engine;

/// <summary>The colliders of one rigid body, or all static ones. They move together and never collide with each other.</summary>
internal sealed class ColliderGroup(RigidBody? body)
{
    /// <summary>Null for the static group.</summary>
    public RigidBody? Body => body;

    public readonly ColliderSet Solids = new();
    public readonly ColliderSet Triggers = new();

    /// <summary>Velocity during this step. Teleports and animation do not count.</summary>
    public Vector3 Velocity;

    /// <summary>Inverse mass per axis; 0 on frozen axes and for static or kinematic groups.</summary>
    public Vector3 InverseMass;

    /// <summary>Lower bound of the distance from any ball to the body in this step. Always 0 for the static group, which is never culled.</summary>
    public float BallDistance;

    public bool IsDynamic => InverseMass != Vector3.Zero;

    /// <summary>True for a ball that moves freely (not held or kinematic).</summary>
    public bool IsFreeBall => body?.BallSolver != null && IsDynamic;

    public void Clear()
    {
        Solids.Clear();
        Triggers.Clear();
    }

    public void Add(Collider collider)
    {
        collider.UpdateWorldShape();
        (collider.IsTrigger ? Triggers : Solids).Add(collider);
    }

    /// <summary>Writes the solved velocity back to a dynamic body.</summary>
    public void ApplyVelocity()
    {
        if (IsDynamic)
            body!.Velocity = Velocity;
    }

    /// <summary>Moves the cached collider shapes to their end-of-step positions.</summary>
    public void Move(float dt)
    {
        if (Velocity != Vector3.Zero)
        {
            Solids.Move(Velocity * dt);
            Triggers.Move(Velocity * dt);
        }

        if (body?.BallSolver is { } solver)
            (solver.Ball.IsTrigger ? Triggers : Solids).ExtendBounds(solver.Path.WorldBounds);
    }
}
