namespace Sevens.Engine;

/// <summary>
/// Continuous collision detection for a ball: moves it from impact to impact within a step, so that it never tunnels through a
/// post. Other bodies count as moving at constant velocity; their colliders are still at the step's start.
/// </summary>
internal sealed class BallSolver(RigidBody body, SphereCollider ball)
{
    private const int MaxImpacts = 8;

    /// <summary>Bounce threshold in m/s. Slower impacts do not bounce, so that a ball can come to rest.</summary>
    private const float BounceThreshold = 2;

    /// <summary>Maximum depenetration speed in m/s.</summary>
    private const float MaxDepenetrationSpeed = 10;

    private readonly InternalEdgeFilter edgeFilter = new();
    private readonly List<Collider> candidates = [];
    private Vector3 center;

    private readonly record struct Impact(Collider Other, Vector3 Normal, float Time);

    public SphereCollider Ball => ball;

    /// <summary>The ball's path during the last step.</summary>
    public BallPath Path { get; } = new();

    public void Solve(List<ColliderGroup> groups, ContactTracker contacts, float dt)
    {
        Path.Begin(ball.WorldRadius);
        center = ball.WorldCenter;
        float now = 0;
        if (body.IsMovedByCode || !ball.IsRunning || ball.IsTrigger)
        {
            Path.Add(0, dt, center, body.Colliders.Velocity);
            return;
        }

        FindCandidates(groups, now, dt, MaxDepenetrationSpeed * dt);
        Depenetrate(contacts, dt); // before the sweeps, which must not start inside a collider
        for (int i = 0; i < MaxImpacts && now < dt; i++)
        {
            bool hits = FindImpact(now, dt, out var impact);
            if (impact.Time > now)
                Path.Add(now, impact.Time, center, body.Velocity);
            center += body.Velocity * (impact.Time - now);
            now = impact.Time;
            if (!hits)
                break;
            Bounce(impact, contacts);
            FindCandidates(groups, now, dt, Sweep.Skin); // again after each bounce, which sends the ball elsewhere
        }

        if (now < dt)
            Path.Add(now, dt, center, Vector3.Zero); // out of impacts (wedged in): stay here until the next step
        body.Colliders.Velocity = (center - ball.WorldCenter) / dt;
    }

    /// <summary>Broad phase: lists the solid colliders that the ball could reach in the rest of the step.</summary>
    private void FindCandidates(List<ColliderGroup> groups, float now, float end, float margin)
    {
        candidates.Clear();
        var pathBounds = new Bounds(center, center).Swept(body.Velocity * (end - now)).Grown(ball.WorldRadius + margin);
        foreach (var group in groups)
        {
            var displacement = group.Velocity * end;
            if ((ball.CollisionMask & group.Solids.Layers) == 0 || !pathBounds.Overlaps(group.Solids.WorldBounds.Swept(displacement)))
                continue;
            foreach (var collider in group.Solids.Items)
            {
                if (pathBounds.Overlaps(collider.WorldBounds.Swept(displacement)) && ball.MayCollideWith(collider))
                    candidates.Add(collider);
            }
        }
    }

    /// <summary>Pushes the ball out of overlapping colliders without entering others. Static colliders are resolved last, so they win.</summary>
    private void Depenetrate(ContactTracker contacts, float dt)
    {
        for (int i = candidates.Count - 1; i >= 0; i--)
        {
            float depth = ball.WorldRadius - candidates[i].Distance(center, out var normal);
            if (depth < Sweep.Skin)
                continue;
            // Counts as a contact: an animated hand has no velocity, so no sweep would hit it.
            contacts.AddContact(ball, candidates[i], center - normal * ball.WorldRadius, normal);
            var push = new Sweep(center, normal * MathF.Min(depth, MaxDepenetrationSpeed * dt), ball.WorldRadius);
            float fraction = 1;
            foreach (var obstacle in candidates)
                push.Hits(obstacle, ref fraction, out _);
            center += push.Velocity * fraction;
        }
    }

    private bool FindImpact(float now, float end, out Impact first)
    {
        first = new Impact(ball, default, end);
        foreach (var other in candidates)
        {
            var otherVelocity = other.Group.Velocity;
            var sweep = new Sweep(center - otherVelocity * now, body.Velocity - otherVelocity, ball.WorldRadius, edgeFilter);
            float time = first.Time - now;
            if (sweep.Hits(other, ref time, out var normal))
                first = new Impact(other, normal, now + time);
        }

        return first.Other != ball;
    }

    /// <summary>Applies the bounce impulse, and friction that turns sliding into rolling.</summary>
    private void Bounce(Impact impact, ContactTracker contacts)
    {
        var (other, normal, time) = impact;
        var otherBody = other.Group.Body;
        var arm = normal * -ball.WorldRadius;
        contacts.AddContact(ball, other, center + arm, normal, time);

        var contactVelocity = body.Velocity + Vector3.Cross(body.AngularVelocity, arm) - other.Group.Velocity;
        float approach = -Vector3.Dot(contactVelocity, normal);
        float bounciness = approach > BounceThreshold ? PhysicMaterial.BouncinessOf(ball.Material, other.Material) : 0;
        float inverseMass = 1 / body.Mass + Vector3.Dot(normal * normal, other.Group.InverseMass);
        float normalImpulse = MathF.Max(0, (1 + bounciness) * approach / inverseMass);
        var slip = contactVelocity + normal * approach; // only its tangential part is left
        var frictionImpulse = Friction(slip, normalImpulse, other.Material);

        body.Velocity += (normal * normalImpulse + frictionImpulse) / body.Mass;
        if (body.CanRotate)
            body.AngularVelocity += Vector3.Cross(arm, frictionImpulse) / Inertia;
        if (otherBody != null)
            otherBody.Velocity -= normal * other.Group.InverseMass * normalImpulse;
        else if (other.HasFace(normal))
            edgeFilter.Remember(normal, center + arm);
    }

    private float Inertia => 0.4f * body.Mass * ball.WorldRadius * ball.WorldRadius;

    /// <summary>The tangential impulse: enough to stop the slip if static friction allows it, otherwise dynamic friction.</summary>
    private Vector3 Friction(Vector3 slip, float normalImpulse, PhysicMaterial surface)
    {
        float speed = slip.Length();
        if (speed < 1e-6f)
            return Vector3.Zero;
        float inverseMass = 1 / body.Mass + (body.CanRotate ? ball.WorldRadius * ball.WorldRadius / Inertia : 0);
        float stoppingImpulse = speed / inverseMass;
        float dynamicImpulse = PhysicMaterial.DynamicFrictionOf(ball.Material, surface) * normalImpulse;
        float maxStaticImpulse = MathF.Max(dynamicImpulse, PhysicMaterial.StaticFrictionOf(ball.Material, surface) * normalImpulse);
        return slip * (-(stoppingImpulse <= maxStaticImpulse ? stoppingImpulse : dynamicImpulse) / speed);
    }
}
