namespace Sevens.Engine;

/// <summary>Tracks contacts between solid colliders and sends the collision callbacks.</summary>
internal sealed class ContactTracker : PairTracker
{
    /// <summary>Metres that two colliders must separate before their contact ends.</summary>
    private const float BreakingDistance = 0.01f;

    /// <summary>Records a contact. Call it before changing velocities: it stores them as the impact velocities.</summary>
    /// <param name="normal">Points from the other collider to the own one.</param>
    public void AddContact(Collider own, Collider other, Vector3 point, Vector3 normal, float time = 0)
    {
        if (Record(own, other, time) is not { } pair)
            return;
        pair.Point = point;
        pair.NormalOfA = pair.A == own ? normal : -normal;
        pair.ImpactVelocityOfA = VelocityOf(pair.A);
        pair.ImpactVelocityOfB = VelocityOf(pair.B);
    }

    /// <summary>
    /// Keeps resting contacts alive, since a ball lying on the grass has no impact in every step. Call it after all bodies have
    /// moved.
    /// </summary>
    public void KeepRestingContacts()
    {
        foreach (var pair in Pairs)
        {
            if (!pair.Touches && CanCollide(pair.A, pair.B) && NarrowPhase.Distance(pair.A, pair.B, out var normal, out var point) < BreakingDistance)
                AddContact(pair.A, pair.B, point, normal);
        }
    }

    /// <summary>True if both are active and solid, may collide, and at least one is dynamic.</summary>
    private static bool CanCollide(Collider a, Collider b) =>
        IsActive(a) && IsActive(b) && !a.IsTrigger && !b.IsTrigger && a.MayCollideWith(b) && (IsDynamic(a) || IsDynamic(b));

    private static bool IsActive(Collider collider) => collider.IsRunning && collider.PassedCulling;

    private static bool IsDynamic(Collider collider) => collider.Group.Body is { IsKinematic: false };

    private static Vector3 VelocityOf(Collider collider) => collider.Group.Body?.Velocity ?? Vector3.Zero;

    protected override bool WasEndedByCode(Pair pair, long step) => WasEndedByCode(pair.A, step) || WasEndedByCode(pair.B, step);

    private static bool WasEndedByCode(Collider collider, long step) =>
        collider.ContactsEndedInStep == step || collider.Group.Body?.ContactsEndedInStep == step;

    protected override bool IsListener(ComponentClass type) => type.ListensToCollisions;

    protected override void Call(Component listener, Pair pair, Collider own, Collider other)
    {
        var target = (ICollisionListener)listener;
        bool isA = own == pair.A;
        var contact = new Contact(own, other, pair.Point, isA ? pair.NormalOfA : -pair.NormalOfA, isA ? pair.ImpactVelocityOfA : pair.ImpactVelocityOfB);
        switch (pair.Event)
        {
            case PairEvent.Enter: target.OnCollisionEnter(contact); break;
            case PairEvent.Stay: target.OnCollisionStay(contact); break;
            case PairEvent.Exit: target.OnCollisionExit(contact); break;
        }
    }
}
