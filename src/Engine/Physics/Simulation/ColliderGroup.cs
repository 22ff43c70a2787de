namespace Sevens.Engine;

/// <summary>Colliders that move as one and never meet each other: those of a body, or all that stand still.</summary>
internal sealed class ColliderGroup(RigidBody? body)
{
    /// <summary>None for what stands still.</summary>
    public RigidBody? Body => body;

    public readonly ColliderSet Solids = new();
    public readonly ColliderSet Triggers = new();

    /// <summary>The velocity with which it goes through this step. Teleports and animation are no motion.</summary>
    public Vector3 Pace;

    /// <summary>What an impulse changes along each axis; nothing for what gives no way.</summary>
    public Vector3 Lightness;

    /// <summary>How near a ball comes to the body in this step. What stands still is always looked at: that costs nothing.</summary>
    public float BallDistance;

    public bool IsFree => Lightness != Vector3.Zero;

    /// <summary>A ball that is not held.</summary>
    public bool Flies => body?.Flight != null && IsFree;

    public void Clear()
    {
        Solids.Clear();
        Triggers.Clear();
    }

    public void Add(Collider collider)
    {
        collider.Follow();
        (collider.IsTrigger ? Triggers : Solids).Add(collider);
    }

    /// <summary>Lets a body that gave way keep the velocity that it is left with.</summary>
    public void TakePace()
    {
        if (IsFree)
            body!.Velocity = Pace;
    }

    /// <summary>Takes the colliders along to where the step ends.</summary>
    public void Move(float dt)
    {
        if (Pace != Vector3.Zero)
        {
            Solids.Move(Pace * dt);
            Triggers.Move(Pace * dt);
        }

        if (body?.Flight is { } flight)
            (flight.Ball.IsTrigger ? Triggers : Solids).Cover(flight.Path.Reach);
    }
}
