/*
 * Answers signed distance and face queries for an oriented box by working in its own axes, where
 * the box is a symmetric range per axis. `ComputeBounds` stores the half extents that `Distance`
 * reads, so the world shape must be up to date before a query.
 */
namespace Sevens.Engine;

public sealed class BoxCollider : Collider
{
    public Vector3 Size { get; set => SetShape(ref field, value); } = Vector3.One;

    /// <summary>Half extents in world units.</summary>
    internal Vector3 HalfExtents { get; private set; }

    internal override float Distance(Vector3 point, out Vector3 normal)
    {
        var offset = point - WorldCenter;
        var local = new Vector3(Vector3.Dot(offset, AxisX), Vector3.Dot(offset, AxisY), Vector3.Dot(offset, AxisZ));
        // Zero on each axis where the point lies within the box, so the length is the distance to
        // the nearest face, edge or corner.
        var outside = local - Vector3.Clamp(local, -HalfExtents, HalfExtents);
        float length = outside.Length();
        if (length == 0)
            return DistanceFromInside(local, out normal);
        normal = (AxisX * outside.X + AxisY * outside.Y + AxisZ * outside.Z) / length;
        return length;
    }

    // For a point inside: minus the penetration depth, measured to the nearest face, and that face's normal.
    private float DistanceFromInside(Vector3 local, out Vector3 normal)
    {
        // Inside, all are at most 0 and the largest marks the nearest face: half extents (1, 2, 3)
        // and local (0.5, 0, 0) give (-0.5, -2, -3), so x wins with -0.5.
        var depth = Vector3.Abs(local) - HalfExtents;
        if (depth.X >= depth.Y && depth.X >= depth.Z)
        {
            normal = local.X < 0 ? -AxisX : AxisX;
            return depth.X;
        }

        if (depth.Y >= depth.Z)
        {
            normal = local.Y < 0 ? -AxisY : AxisY;
            return depth.Y;
        }

        normal = local.Z < 0 ? -AxisZ : AxisZ;
        return depth.Z;
    }

    /// <summary>
    /// Either direction along an axis counts; for a unit normal the tolerance is about 0.26
    /// degrees.
    /// </summary>
    internal override bool HasFace(Vector3 normal) =>
        MathF.Max(MathF.Abs(Vector3.Dot(normal, AxisX)), MathF.Max(MathF.Abs(Vector3.Dot(normal, AxisY)), MathF.Abs(Vector3.Dot(normal, AxisZ)))) > 0.99999f;

    private protected override Bounds ComputeBounds(Vector3 scale)
    {
        // A negative size would turn the clamp range in `Distance` upside down, hence the absolute
        // value.
        HalfExtents = Vector3.Abs(Size) * scale / 2;
        // Sums each axis's reach: a unit half-extent box turned 45 degrees around y reaches 1.41
        // along x.
        var worldHalf = Vector3.Abs(AxisX) * HalfExtents.X + Vector3.Abs(AxisY) * HalfExtents.Y + Vector3.Abs(AxisZ) * HalfExtents.Z;
        return new Bounds(WorldCenter - worldHalf, WorldCenter + worldHalf);
    }
}
