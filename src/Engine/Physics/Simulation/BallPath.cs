namespace Sevens.Engine;

/// <summary>A ball's path through one step, as straight legs between impacts. Triggers are tested along all of it.</summary>
internal sealed class BallPath
{
    private readonly record struct Leg(float Start, float End, Vector3 From, Vector3 Velocity)
    {
        public Vector3 To => From + Velocity * (End - Start);
    }

    private readonly List<Leg> legs = [];
    private float radius;

    public Bounds WorldBounds { get; private set; }

    public void Begin(float ballRadius)
    {
        legs.Clear();
        radius = ballRadius;
        WorldBounds = Bounds.Empty;
    }

    public void Add(float start, float end, Vector3 from, Vector3 velocity)
    {
        var leg = new Leg(start, end, from, velocity);
        legs.Add(leg);
        WorldBounds = WorldBounds.With(new Bounds(from, from).Swept(leg.To - from).Grown(radius));
    }

    /// <summary>Whether the ball touched a collider that moved at constant velocity to its current position during the step.</summary>
    /// <param name="time">Seconds from the beginning of the step; 0 if they touched from the beginning.</param>
    /// <param name="lasts">False if they touched at the start of the step but no longer at its end.</param>
    public bool Touches(Collider collider, Vector3 velocity, out float time, out bool lasts)
    {
        var last = legs[^1];
        time = 0;
        lasts = true;
        if (collider.Distance(legs[0].From + velocity * last.End, out _) <= radius)
        {
            lasts = collider.Distance(last.To, out _) <= radius;
            return true;
        }

        foreach (var leg in legs)
        {
            float impact = leg.End - leg.Start;
            var sweep = new Sweep(leg.From + velocity * (last.End - leg.Start), leg.Velocity - velocity, radius);
            if (sweep.Hits(collider, ref impact, out _))
            {
                time = leg.Start + impact;
                return true;
            }
        }

        return false;
    }
}
