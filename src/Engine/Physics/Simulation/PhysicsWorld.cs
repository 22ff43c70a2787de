namespace Sevens.Engine;

/// <summary>
/// The simulation behind <see cref="Physics"/>: a few balls that spin and bounce, upright footballers and static colliders.
/// Everything is processed in creation order, so that a match is deterministic.
/// </summary>
internal sealed class PhysicsWorld
{
    private readonly List<Collider> colliders = [];
    private readonly List<RigidBody> bodies = [];
    private readonly ColliderGroup still = new(null);
    private readonly List<ColliderGroup> groups = [];
    private readonly ContactBook contacts = new();
    private readonly TriggerBook triggers = new();
    private readonly PeopleContacts people;
    private bool grouped;

    public PhysicsWorld() => people = new PeopleContacts(contacts);

    public Vector3 Gravity { get; set; } = new(0, -9.81f, 0);

    public LayerMatrix Layers { get; } = new();

    /// <summary>Step counter. It is incremented before the callbacks, so their changes belong to the next step.</summary>
    public long Round { get; private set; } = 1;

    public void Step(float dt)
    {
        FindGroups();
        foreach (var body in bodies)
            body.BeginStep(Gravity, dt);
        foreach (var body in bodies)
            body.Colliders.BallDistance = NearestBall(body, dt);
        Gather(idleToo: false);
        people.Part(groups, dt);
        foreach (var body in bodies)
            body.Flight?.Fly(groups, contacts, dt); // after the footballers, whose velocities are final now
        Move(dt);
        triggers.Look(groups, dt); // after all motion, because it tests whole paths
        contacts.KeepResting();
        TellListeners();
    }

    private void Move(float dt)
    {
        foreach (var body in bodies)
            body.EndStep(dt);
        foreach (var group in groups)
            group.Move(dt);
    }

    // Trigger callbacks go first, so that a footballer receives a ball on the chest before its collision is reported.
    private void TellListeners()
    {
        triggers.Conclude(Round);
        contacts.Conclude(Round);
        Round++;
        triggers.Tell();
        contacts.Tell();
    }

    // ---- registration

    public void Join(Collider collider)
    {
        Insert(colliders, collider);
        grouped = false;
    }

    public void Leave(Collider collider) => colliders.Remove(collider);

    public void Join(RigidBody body)
    {
        Insert(bodies, body);
        grouped = false;
    }

    public void Leave(RigidBody body)
    {
        bodies.Remove(body);
        grouped = false;
    }

    /// <summary>Call after reparenting: colliders may now belong to another rigid body.</summary>
    public void TreeChanged() => grouped = false;

    private static void Insert<T>(List<T> list, T item) where T : Component
    {
        int place = list.Count;
        while (place > 0 && item.Number < list[place - 1].Number)
            place--;
        list.Insert(place, item);
    }

    /// <summary>Updates the active colliders and sorts them into their groups.</summary>
    private void Gather(bool idleToo)
    {
        foreach (var group in groups)
            group.Clear();
        uint others = 0; // layers that hold colliders other than balls
        foreach (var collider in colliders)
        {
            collider.TakeLayer(Layers);
            if (!collider.IsBall)
                others |= collider.LayerBit;
        }

        foreach (var collider in colliders)
        {
            if (collider.IsAlive && (collider.MayBeMet(others) || idleToo))
                collider.Group.Add(collider);
        }
    }

    /// <summary>Lower bound of the distance from any ball to this body during the step.</summary>
    private float NearestBall(RigidBody body, float dt)
    {
        float nearest = float.MaxValue;
        foreach (var ball in bodies)
        {
            if (ball.Flight != null)
                nearest = MathF.Min(nearest, Vector3.Distance(ball.Place, body.Place) - (ball.Colliders.Pace - body.Colliders.Pace).Length() * dt);
        }

        return nearest;
    }

    private void FindGroups()
    {
        if (grouped)
            return;
        grouped = true;
        groups.Clear();
        groups.Add(still);
        foreach (var body in bodies)
        {
            body.FindBall();
            groups.Add(body.Colliders);
        }

        foreach (var collider in colliders)
            collider.FindGroup(still);
    }

    // ---- queries

    /// <summary>Hits only solid colliders, and none that the sphere already overlaps.</summary>
    public bool SphereCast(Vector3 from, float radius, Vector3 direction, float max, uint mask, out RayHit hit)
    {
        FindGroups();
        Gather(idleToo: true);
        hit = default;
        var sweep = new Sweep(from, direction.Normalized(), radius);
        float nearest = max;
        foreach (var group in groups)
        {
            foreach (var collider in group.Solids.Items)
            {
                var path = new Bounds(from, from).Swept(sweep.Velocity * nearest).Grown(radius + Sweep.Skin);
                if ((collider.LayerBit & mask) == 0 || !path.Overlaps(collider.Reach) || collider.Distance(from, out _) < radius)
                    continue;
                if (sweep.Meets(collider, ref nearest, out var normal))
                    hit = new RayHit(collider, from + sweep.Velocity * nearest - normal * radius, normal, nearest);
            }
        }

        return hit.Collider != null;
    }

    public void OverlapSphere(Vector3 center, float radius, uint mask, List<Collider> into)
    {
        FindGroups();
        Gather(idleToo: true);
        foreach (var collider in colliders)
        {
            if (collider.IsAlive && (collider.LayerBit & mask) != 0 && collider.Distance(center, out _) <= radius)
                into.Add(collider);
        }
    }
}
