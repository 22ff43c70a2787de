namespace Sevens.Engine;

/// <summary>Distance and time-of-impact tests between two colliders.</summary>
internal static class Gap
{
    private const float GoldenShare = 0.618034f;

    /// <returns>The distance; negative is the penetration depth.</returns>
    /// <param name="normal">Points from b to a.</param>
    public static float Between(Collider a, Collider b, out Vector3 normal, out Vector3 point)
    {
        if (a is RoundCollider round)
            return FromRound(round, b, out normal, out point);
        if (b is RoundCollider other)
        {
            float gap = FromRound(other, a, out normal, out point);
            normal = -normal;
            return gap;
        }

        if (a is BoxCollider box && b is BoxCollider second)
            return BoxGap.Between(box, second, out normal, out point);
        normal = point = Vector3.Zero;
        return float.MaxValue; // boxes do not collide with planes or meshes
    }

    /// <summary>Sweep test: whether a hits b when moving at this relative velocity.</summary>
    /// <param name="time">In: the time limit in seconds. Out: the time of impact, if there is one.</param>
    public static bool Closes(Collider a, Collider b, Vector3 pace, ref float time, out Vector3 normal)
    {
        if (a is RoundCollider round)
            return new Sweep(NearestOnLine(round, b), pace, round.Thickness).Meets(b, ref time, out normal);
        if (b is RoundCollider other)
        {
            bool touches = new Sweep(NearestOnLine(other, a), -pace, other.Thickness).Meets(a, ref time, out normal);
            normal = -normal;
            return touches;
        }

        float gap = Between(a, b, out normal, out _);
        float approach = -Vector3.Dot(pace, normal);
        if (approach * time < gap)
            return false;
        time = gap / approach;
        return true;
    }

    private static float FromRound(RoundCollider a, Collider b, out Vector3 normal, out Vector3 point)
    {
        var nearest = NearestOnLine(a, b);
        float gap = b.Distance(nearest, out normal) - a.Thickness;
        point = nearest - normal * (a.Thickness + gap);
        return gap;
    }

    /// <summary>The point on a's centre segment that is nearest to b.</summary>
    private static Vector3 NearestOnLine(RoundCollider a, Collider b)
    {
        if (a.HalfLine == 0)
            return a.Middle;
        if (b is not (PlaneCollider or MeshCollider) && MathF.Abs(Vector3.Dot(a.AxisY, b.AxisY)) > 0.9999f)
            return At(Math.Clamp(Vector3.Dot(b.Middle - a.Middle, a.AxisY), -a.HalfLine, a.HalfLine)); // fast path: parallel axes, the usual case

        // Golden-section search: the distance has a single minimum along the segment.
        float low = -a.HalfLine, high = a.HalfLine;
        for (int i = 0; i < 20; i++)
        {
            float step = (high - low) * GoldenShare;
            if (b.Distance(At(high - step), out _) <= b.Distance(At(low + step), out _))
                high = low + step;
            else
                low = high - step;
        }

        return At((low + high) / 2);

        Vector3 At(float height) => a.Middle + a.AxisY * height;
    }
}
