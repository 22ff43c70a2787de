namespace Sevens.Engine;

/// <summary>Separating axis test for two boxes, over 15 axes: the three of each box and their nine cross products.</summary>
internal static class SeparatingAxisTest
{
    /// <returns>The distance; negative is the penetration depth.</returns>
    /// <param name="normal">Points from b to a.</param>
    public static float Distance(BoxCollider a, BoxCollider b, out Vector3 normal, out Vector3 point)
    {
        normal = Vector3.UnitY;
        point = (a.WorldCenter + b.WorldCenter) / 2;
        ReadOnlySpan<Vector3> axesOfA = [a.AxisX, a.AxisY, a.AxisZ], axesOfB = [b.AxisX, b.AxisY, b.AxisZ];
        float separation = float.MinValue;
        foreach (var axis in axesOfA)
            TestAxis(a, b, axis, 0, ref separation, ref normal);
        foreach (var axis in axesOfB)
            TestAxis(a, b, axis, 0, ref separation, ref normal);
        foreach (var one in axesOfA)
        {
            foreach (var other in axesOfB)
            {
                var axis = Vector3.Cross(one, other);
                float length = axis.Length();
                if (length > 0.001f)
                    TestAxis(a, b, axis / length, 0.0001f, ref separation, ref normal);
            }
        }

        return separation;
    }

    /// <param name="margin">
    /// Margin by which this axis must beat the best so far. It favours face axes, which give steadier normals than edge axes.
    /// </param>
    private static void TestAxis(BoxCollider a, BoxCollider b, Vector3 axis, float margin, ref float separation, ref Vector3 normal)
    {
        float offset = Vector3.Dot(a.WorldCenter - b.WorldCenter, axis);
        float distance = MathF.Abs(offset) - HalfExtentAlong(a, axis) - HalfExtentAlong(b, axis);
        if (distance <= separation + margin)
            return;
        separation = distance;
        normal = offset < 0 ? -axis : axis;
    }

    private static float HalfExtentAlong(BoxCollider box, Vector3 axis)
    {
        var half = box.HalfExtents;
        return MathF.Abs(Vector3.Dot(box.AxisX, axis)) * half.X
            + MathF.Abs(Vector3.Dot(box.AxisY, axis)) * half.Y
            + MathF.Abs(Vector3.Dot(box.AxisZ, axis)) * half.Z;
    }
}
