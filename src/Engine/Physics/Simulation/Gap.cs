namespace Sevens.Engine;

/// <summary>How far two colliders are apart.</summary>
internal static class Gap
{
    private const float GoldenShare = 0.618034f;

    /// <returns>Negative when they overlap: how deep.</returns>
    /// <param name="normal">From the second to the first.</param>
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
        return float.MaxValue; // boxes do not notice planes and meshes
    }

    private static float FromRound(RoundCollider a, Collider b, out Vector3 normal, out Vector3 point)
    {
        var nearest = a.Middle + a.AxisY * NearestOnLine(a, b);
        float gap = b.Distance(nearest, out normal) - a.Thickness;
        point = nearest - normal * (a.Thickness + gap);
        return gap;
    }

    /// <summary>How far up the line in a the point lies that is nearest to b.</summary>
    private static float NearestOnLine(RoundCollider a, Collider b)
    {
        if (a.HalfLine == 0)
            return 0;
        if (b is not (PlaneCollider or MeshCollider) && MathF.Abs(Vector3.Dot(a.AxisY, b.AxisY)) > 0.9999f)
            return Math.Clamp(Vector3.Dot(b.Middle - a.Middle, a.AxisY), -a.HalfLine, a.HalfLine); // both stand upright, as nearly always

        // The distance falls and then rises along the line: narrow it down around the lowest place.
        float low = -a.HalfLine, high = a.HalfLine;
        for (int i = 0; i < 20; i++)
        {
            float step = (high - low) * GoldenShare;
            if (DistanceAt(high - step) <= DistanceAt(low + step))
                high = low + step;
            else
                low = high - step;
        }

        return (low + high) / 2;

        float DistanceAt(float height) => b.Distance(a.Middle + a.AxisY * height, out _);
    }
}
