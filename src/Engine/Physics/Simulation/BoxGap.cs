namespace Sevens.Engine;

/// <summary>Separating axis test for two boxes, over 15 axes: the three of each box and their nine cross products.</summary>
internal static class BoxGap
{
    public static float Between(BoxCollider a, BoxCollider b, out Vector3 normal, out Vector3 point)
    {
        normal = Vector3.UnitY;
        point = (a.Middle + b.Middle) / 2;
        ReadOnlySpan<Vector3> axesOfA = [a.AxisX, a.AxisY, a.AxisZ], axesOfB = [b.AxisX, b.AxisY, b.AxisZ];
        float widest = float.MinValue;
        foreach (var axis in axesOfA)
            Look(a, b, axis, 0, ref widest, ref normal);
        foreach (var axis in axesOfB)
            Look(a, b, axis, 0, ref widest, ref normal);
        foreach (var one in axesOfA)
        {
            foreach (var other in axesOfB)
            {
                var axis = Vector3.Cross(one, other);
                float length = axis.Length();
                if (length > 0.001f)
                    Look(a, b, axis / length, 0.0001f, ref widest, ref normal);
            }
        }

        return widest;
    }

    /// <param name="least">
    /// Margin by which this axis must beat the best so far. It favours face axes, which give steadier normals than edge axes.
    /// </param>
    private static void Look(BoxCollider a, BoxCollider b, Vector3 axis, float least, ref float widest, ref Vector3 normal)
    {
        float way = Vector3.Dot(a.Middle - b.Middle, axis);
        float gap = MathF.Abs(way) - Shadow(a, axis) - Shadow(b, axis);
        if (gap <= widest + least)
            return;
        widest = gap;
        normal = way < 0 ? -axis : axis;
    }

    private static float Shadow(BoxCollider box, Vector3 axis)
    {
        var half = box.Half;
        return MathF.Abs(Vector3.Dot(box.AxisX, axis)) * half.X + MathF.Abs(Vector3.Dot(box.AxisY, axis)) * half.Y + MathF.Abs(Vector3.Dot(box.AxisZ, axis)) * half.Z;
    }
}
