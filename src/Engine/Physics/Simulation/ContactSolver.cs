namespace Sevens.Engine;

/// <summary>
/// Contact solver for everything but free balls: keeps footballers out of each other and out of walls. Game code sets their
/// velocity in every step, so it only removes the part that would penetrate; nothing bounces or spins.
/// </summary>
internal sealed class ContactSolver(ContactTracker contacts)
{
    /// <summary>Solver iterations; several are needed for an impulse to pass along a row of footballers.</summary>
    private const int Iterations = 8;

    /// <summary>Fraction of an overlap resolved per step, limited to <c>MaxDepenetrationSpeed</c> m/s.</summary>
    private const float DepenetrationFraction = 0.5f;
    private const float MaxDepenetrationSpeed = 5;

    private struct ContactConstraint
    {
        public Collider A, B;
        public Vector3 Normal; // from B to A
        public float TargetSpeed; // least separating speed needed, in m/s; negative while there is still a gap
        public float Impulse;
    }

    private ContactConstraint[] constraints = new ContactConstraint[32];
    private int count;

    /// <summary>Solves the contacts by changing velocities only; colliders do not move yet.</summary>
    public void Solve(List<ColliderGroup> groups, float dt)
    {
        count = 0;
        for (int i = 0; i < groups.Count; i++)
        {
            for (int j = i + 1; j < groups.Count; j++)
                Compare(groups[i], groups[j], dt);
        }

        for (int iteration = 0; iteration < Iterations; iteration++)
        {
            for (int i = count - 1; i >= 0; i--)
                ApplyImpulse(ref constraints[i]); // in reverse, so that static contacts are solved last and win
        }

        foreach (ref var constraint in constraints.AsSpan(0, count))
        {
            constraint.A.Group.ApplyVelocity();
            constraint.B.Group.ApplyVelocity();
        }
    }

    private void Compare(ColliderGroup first, ColliderGroup second, float dt)
    {
        if ((first.Solids.CollisionMask & second.Solids.Layers) == 0 || first.IsFreeBall || second.IsFreeBall || !(first.IsDynamic || second.IsDynamic))
            return;
        var relativeVelocity = first.Velocity - second.Velocity;
        if (!first.Solids.WorldBounds.Swept(relativeVelocity * dt).Overlaps(second.Solids.WorldBounds))
            return;
        foreach (var a in first.Solids.Items)
        {
            var path = a.WorldBounds.Swept(relativeVelocity * dt);
            foreach (var b in second.Solids.Items)
            {
                if (a.MayCollideWith(b) && path.Overlaps(b.WorldBounds))
                    AddConstraint(a, b, relativeVelocity, dt);
            }
        }
    }

    private void AddConstraint(Collider a, Collider b, Vector3 relativeVelocity, float dt)
    {
        float distance = NarrowPhase.Distance(a, b, out var normal, out var point);
        float targetSpeed = MathF.Min(-distance * DepenetrationFraction / dt, MaxDepenetrationSpeed);
        if (distance > 0)
        {
            // Not touching yet: allow them to close the gap but no more. A near miss is no contact.
            float time = dt;
            if (!NarrowPhase.TimeOfImpact(a, b, relativeVelocity, ref time, out normal))
                return;
            targetSpeed = Vector3.Dot(relativeVelocity, normal) * time / dt;
        }

        contacts.AddContact(a, b, point, normal);
        if (count == constraints.Length)
            Array.Resize(ref constraints, count * 2);
        constraints[count++] = new ContactConstraint { A = a, B = b, Normal = normal, TargetSpeed = targetSpeed };
    }

    /// <summary>One solver iteration for a contact. The accumulated impulse may shrink again but never becomes negative.</summary>
    private static void ApplyImpulse(ref ContactConstraint constraint)
    {
        ColliderGroup a = constraint.A.Group, b = constraint.B.Group;
        float inverseMass = Vector3.Dot(constraint.Normal * constraint.Normal, a.InverseMass + b.InverseMass);
        if (inverseMass == 0)
            return;
        float speedError = constraint.TargetSpeed - Vector3.Dot(a.Velocity - b.Velocity, constraint.Normal);
        float impulse = MathF.Max(0, constraint.Impulse + speedError / inverseMass);
        var change = constraint.Normal * (impulse - constraint.Impulse);
        constraint.Impulse = impulse;
        a.Velocity += change * a.InverseMass;
        b.Velocity -= change * b.InverseMass;
    }
}
