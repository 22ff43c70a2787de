namespace Sevens.Engine;

/// <summary>Tracks contacts between solid colliders and sends the collision callbacks.</summary>
internal sealed class ContactBook : PairBook
{
    /// <summary>Metres that two colliders must separate before their contact ends.</summary>
    private const float Slack = 0.01f;

    /// <summary>Records a contact. Call it before changing velocities: it stores them as the impact velocities.</summary>
    /// <param name="normal">Points from the other collider to the own one.</param>
    public void Touch(Collider own, Collider other, Vector3 point, Vector3 normal, float when = 0)
    {
        if (Note(own, other, when) is not { } pair)
            return;
        pair.Point = point;
        pair.NormalOfA = pair.A == own ? normal : -normal;
        pair.ArrivalOfA = VelocityOf(pair.A);
        pair.ArrivalOfB = VelocityOf(pair.B);
    }

    /// <summary>
    /// Keeps resting contacts alive, since a ball lying on the grass has no impact in every step. Call it after all bodies have
    /// moved.
    /// </summary>
    public void KeepResting()
    {
        foreach (var pair in Pairs)
        {
            if (!pair.Touches && CanTouch(pair.A, pair.B) && Gap.Between(pair.A, pair.B, out var normal, out var point) < Slack)
                Touch(pair.A, pair.B, point, normal);
        }
    }

    /// <summary>True if both are active and solid, may collide, and at least one is dynamic.</summary>
    private static bool CanTouch(Collider a, Collider b) =>
        IsThere(a) && IsThere(b) && !a.IsTrigger && !b.IsTrigger && a.MayMeet(b) && (IsFree(a) || IsFree(b));

    private static bool IsThere(Collider collider) => collider.IsRunning && collider.IsPresent;

    private static bool IsFree(Collider collider) => collider.Group.Body is { IsKinematic: false };

    private static Vector3 VelocityOf(Collider collider) => collider.Group.Body?.Velocity ?? Vector3.Zero;

    protected override bool IsBroken(Pair pair, long round) => IsBroken(pair.A, round) || IsBroken(pair.B, round);

    private static bool IsBroken(Collider collider, long round) => collider.ContactBroken == round || collider.Group.Body?.ContactBroken == round;

    protected override bool Hears(ComponentClass kind) => kind.HearsCollisions;

    protected override void Call(Component listener, Pair pair, Collider own, Collider other)
    {
        var hearer = (ICollisionListener)listener;
        bool isA = own == pair.A;
        var contact = new Contact(own, other, pair.Point, isA ? pair.NormalOfA : -pair.NormalOfA, isA ? pair.ArrivalOfA : pair.ArrivalOfB);
        switch (pair.News)
        {
            case PairNews.Enter: hearer.OnCollisionEnter(contact); break;
            case PairNews.Stay: hearer.OnCollisionStay(contact); break;
            case PairNews.Exit: hearer.OnCollisionExit(contact); break;
        }
    }
}
