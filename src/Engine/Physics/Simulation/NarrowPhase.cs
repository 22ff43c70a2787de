namespace Sevens.Engine;

/// <summary>Narrow phase: distance and time-of-impact tests between two colliders.</summary>
internal static class NarrowPhase
{
    private const float GoldenRatio = 0.618034f;

    /// <returns>The distance; negative is the penetration depth.</returns>
    /// <param name="normal">Points from b to a.</param>
    public static float Distance(Collider a, Collider b, out Vector3 normal, out Vector3 point)
    {
        if (a is RoundCollider round)
            return DistanceFromRound(round, b, out normal, out point);
        if (b is RoundCollider other)
        {
            float distance = DistanceFromRound(other, a, out normal, out point);
            normal = -normal;
            return distance;
        }

        if (a is BoxCollider box && b is BoxCollider second)
            return SeparatingAxisTest.Distance(box, second, out normal, out point);
        normal = Vector3.Zero;
        point = Vector3.Zero;
        return float.MaxValue; // boxes do not collide with planes or meshes
    }

    /// <summary>Sweep test: whether a hits b when moving at this relative velocity.</summary>
    /// <param name="time">In: the time limit in seconds. Out: the time of impact, if there is one.</param>
    public static bool TimeOfImpact(Collider a, Collider b, Vector3 relativeVelocity, ref float time, out Vector3 normal)
    {
        if (a is RoundCollider round)
            return new Sweep(NearestOnSegment(round, b), relativeVelocity, round.WorldRadius).Hits(b, ref time, out normal);
        if (b is RoundCollider other)
        {
            bool touches = new Sweep(NearestOnSegment(other, a), -relativeVelocity, other.WorldRadius).Hits(a, ref time, out normal);
            normal = -normal;
            return touches;
        }

        float distance = Distance(a, b, out normal, out _);
        float approach = -Vector3.Dot(relativeVelocity, normal);
        if (approach * time < distance)
            return false;
        time = distance / approach;
        return true;
    }

    private static float DistanceFromRound(RoundCollider a, Collider b, out Vector3 normal, out Vector3 point)
    {
        var nearest = NearestOnSegment(a, b);
        float distance = b.Distance(nearest, out normal) - a.WorldRadius;
        point = nearest - normal * (a.WorldRadius + distance);
        return distance;
    }

    /// <summary>The point on a's centre segment that is nearest to b.</summary>
    private static Vector3 NearestOnSegment(RoundCollider a, Collider b)
    {
        if (a.HalfSegment == 0)
            return a.WorldCenter;

        // Fast path for parallel axes, the usual case.
        if (b is not (PlaneCollider or MeshCollider) && MathF.Abs(Vector3.Dot(a.AxisY, b.AxisY)) > 0.9999f)
            return At(Math.Clamp(Vector3.Dot(b.WorldCenter - a.WorldCenter, a.AxisY), -a.HalfSegment, a.HalfSegment));

        // Golden-section search: the distance has a single minimum along the segment.
        float low = -a.HalfSegment, high = a.HalfSegment;
        for (int i = 0; i < 20; i++)
        {
            float step = (high - low) * GoldenRatio;
            if (b.Distance(At(high - step), out _) <= b.Distance(At(low + step), out _))
                high = low + step;
            else
                low = high - step;
        }

        return At((low + high) / 2);

        Vector3 At(float height) => a.WorldCenter + a.AxisY * height;
    }
}
