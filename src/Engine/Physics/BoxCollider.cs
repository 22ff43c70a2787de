namespace Sevens.Engine;

public sealed class BoxCollider : Collider
{
    public Vector3 Size { get; set => Reshape(ref field, value); } = Vector3.One;

    /// <summary>Half extents in world units.</summary>
    internal Vector3 Half { get; private set; }

    internal override float Distance(Vector3 point, out Vector3 normal)
    {
        var way = point - Middle;
        var seen = new Vector3(Vector3.Dot(way, AxisX), Vector3.Dot(way, AxisY), Vector3.Dot(way, AxisZ));
        var outside = seen - Vector3.Clamp(seen, -Half, Half);
        float length = outside.Length();
        if (length == 0)
            return FromInside(seen, out normal);
        normal = (AxisX * outside.X + AxisY * outside.Y + AxisZ * outside.Z) / length;
        return length;
    }

    // For a point inside: negative distance to the nearest face, and that face's normal.
    private float FromInside(Vector3 seen, out Vector3 normal)
    {
        var depth = Vector3.Abs(seen) - Half;
        if (depth.X >= depth.Y && depth.X >= depth.Z)
        {
            normal = seen.X < 0 ? -AxisX : AxisX;
            return depth.X;
        }

        if (depth.Y >= depth.Z)
        {
            normal = seen.Y < 0 ? -AxisY : AxisY;
            return depth.Y;
        }

        normal = seen.Z < 0 ? -AxisZ : AxisZ;
        return depth.Z;
    }

    internal override bool HasFace(Vector3 normal) =>
        MathF.Max(MathF.Abs(Vector3.Dot(normal, AxisX)), MathF.Max(MathF.Abs(Vector3.Dot(normal, AxisY)), MathF.Abs(Vector3.Dot(normal, AxisZ)))) > 0.99999f;

    private protected override Bounds Measure(Vector3 scale)
    {
        Half = Vector3.Abs(Size) * scale / 2;
        var half = Vector3.Abs(AxisX) * Half.X + Vector3.Abs(AxisY) * Half.Y + Vector3.Abs(AxisZ) * Half.Z;
        return new Bounds(Middle - half, Middle + half);
    }
}
