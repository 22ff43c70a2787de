namespace Sevens.Engine;

/// <summary>
/// The simulation behind <see cref="Physics"/>: a few balls that spin and bounce, upright footballers and static colliders.
/// Everything is processed in creation order, so that a match is deterministic.
/// </summary>
internal sealed class PhysicsWorld
{
    private readonly List<Collider> colliders = [];
    private readonly List<RigidBody> bodies = [];
    private readonly ColliderGroup staticGroup = new(null);
    private readonly List<ColliderGroup> groups = [];
    private readonly ContactTracker contacts = new();
    private readonly TriggerTracker triggers = new();
    private readonly ContactSolver contactSolver;
    private bool groupsAreCurrent;

    public PhysicsWorld() => contactSolver = new ContactSolver(contacts);

    public Vector3 Gravity { get; set; } = new(0, -9.81f, 0);

    public LayerMatrix Layers { get; } = new();

    /// <summary>Step counter. It is incremented before the callbacks, so their changes belong to the next step.</summary>
    public long StepNumber { get; private set; } = 1;

    public void Step(float dt)
    {
        UpdateGroups();
        foreach (var body in bodies)
            body.BeginStep(Gravity, dt);
        foreach (var body in bodies)
            body.Colliders.BallDistance = DistanceToNearestBall(body, dt); // needs the new velocities of all bodies
        UpdateColliders(includeCulled: false); // culls by BallDistance
        contactSolver.Solve(groups, dt);
        foreach (var body in bodies)
            body.BallSolver?.Solve(groups, contacts, dt); // after the footballers, whose velocities are final now
        Move(dt);
        triggers.FindOverlaps(groups, dt); // after all motion, because it tests whole paths
        contacts.KeepRestingContacts(); // after all motion, because it looks for those that still touch
        SendCallbacks(); // last, because listeners may move, disable and destroy anything
    }

    private void Move(float dt)
    {
        foreach (var body in bodies)
            body.EndStep(dt);
        foreach (var group in groups)
            group.Move(dt);
    }

    // Trigger callbacks go first, so that a footballer receives a ball on the chest before its collision is reported.
    private void SendCallbacks()
    {
        triggers.DecideEvents(StepNumber);
        contacts.DecideEvents(StepNumber);
        StepNumber++;
        triggers.SendCallbacks();
        contacts.SendCallbacks();
    }

    // ---- registration

    public void Add(Collider collider)
    {
        Insert(colliders, collider);
        groupsAreCurrent = false;
    }

    public void Remove(Collider collider) => colliders.Remove(collider);

    public void Add(RigidBody body)
    {
        Insert(bodies, body);
        groupsAreCurrent = false;
    }

    public void Remove(RigidBody body)
    {
        bodies.Remove(body);
        groupsAreCurrent = false;
    }

    /// <summary>Call after reparenting: colliders may now belong to another rigid body.</summary>
    public void HierarchyChanged() => groupsAreCurrent = false;

    private static void Insert<T>(List<T> list, T item) where T : Component
    {
        int place = list.Count;
        while (place > 0 && item.Number < list[place - 1].Number)
            place--;
        list.Insert(place, item);
    }

    /// <summary>Updates the active colliders and sorts them into their groups.</summary>
    private void UpdateColliders(bool includeCulled)
    {
        foreach (var group in groups)
            group.Clear();
        uint nonBallLayers = 0; // layers that hold colliders other than balls
        foreach (var collider in colliders)
        {
            collider.UpdateLayer(Layers);
            if (!collider.IsBall)
                nonBallLayers |= collider.LayerBit;
        }

        foreach (var collider in colliders)
        {
            if (collider.IsAlive && (collider.UpdateCulling(nonBallLayers) || includeCulled))
                collider.Group.Add(collider);
        }
    }

    /// <summary>Lower bound of the distance from any ball to this body during the step.</summary>
    private float DistanceToNearestBall(RigidBody body, float dt)
    {
        float nearest = float.MaxValue;
        foreach (var ball in bodies)
        {
            if (ball.BallSolver == null)
                continue;
            float relativeSpeed = (ball.Colliders.Velocity - body.Colliders.Velocity).Length();
            nearest = MathF.Min(nearest, Vector3.Distance(ball.StartPosition, body.StartPosition) - relativeSpeed * dt);
        }

        return nearest;
    }

    private void UpdateGroups()
    {
        if (groupsAreCurrent)
            return;
        groupsAreCurrent = true;
        groups.Clear();
        groups.Add(staticGroup);
        foreach (var body in bodies)
        {
            body.UpdateBallSolver();
            groups.Add(body.Colliders);
        }

        foreach (var collider in colliders)
            collider.UpdateGroup(staticGroup);
    }

    // ---- queries

    /// <summary>Hits only solid colliders, and none that the sphere already overlaps.</summary>
    public bool SphereCast(Vector3 from, float radius, Vector3 direction, float max, uint mask, out RayHit hit)
    {
        UpdateGroups();
        UpdateColliders(includeCulled: true);
        hit = default;
        var sweep = new Sweep(from, direction.Normalized(), radius);
        float nearest = max;
        foreach (var group in groups)
        {
            foreach (var collider in group.Solids.Items)
            {
                var path = new Bounds(from, from).Swept(sweep.Velocity * nearest).Grown(radius + Sweep.Skin);
                if ((collider.LayerBit & mask) == 0 || !path.Overlaps(collider.WorldBounds) || collider.Distance(from, out _) < radius)
                    continue;
                if (sweep.Hits(collider, ref nearest, out var normal))
                    hit = new RayHit(collider, from + sweep.Velocity * nearest - normal * radius, normal, nearest);
            }
        }

        return hit.Collider != null;
    }

    public void OverlapSphere(Vector3 center, float radius, uint mask, List<Collider> into)
    {
        UpdateGroups();
        UpdateColliders(includeCulled: true);
        foreach (var collider in colliders)
        {
            if (collider.IsAlive && (collider.LayerBit & mask) != 0 && collider.Distance(center, out _) <= radius)
                into.Add(collider);
        }
    }
}
