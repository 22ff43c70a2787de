namespace Sevens.Engine;

/// <summary>A triangle mesh collider without thickness, for ground and walls. It collides with spheres and capsules, but not with boxes.</summary>
public sealed class MeshCollider : Collider
{
    private Triangle[] triangles = [];

    /// <summary>Local vertices, three per triangle. Assign the array again after changing its elements.</summary>
    public Vector3[] Triangles { get; set => SetShape(ref field, value); } = [];

    /// <summary>The triangles in world space.</summary>
    internal ReadOnlySpan<Triangle> WorldTriangles => triangles;

    internal override float Distance(Vector3 point, out Vector3 normal)
    {
        float nearest = float.MaxValue;
        normal = Vector3.UnitY;
        foreach (ref readonly var triangle in WorldTriangles)
        {
            float distance = triangle.Distance(point, out var triangleNormal);
            if (distance < nearest)
            {
                nearest = distance;
                normal = triangleNormal;
            }
        }

        return nearest;
    }

    internal override bool HasFace(Vector3 normal)
    {
        foreach (ref readonly var triangle in WorldTriangles)
        {
            if (MathF.Abs(Vector3.Dot(normal, triangle.Normal)) > 0.99999f)
                return true;
        }

        return false;
    }

    private protected override Bounds ComputeBounds(Vector3 scale)
    {
        if (triangles.Length != Triangles.Length / 3)
            triangles = new Triangle[Triangles.Length / 3];
        var bounds = new Bounds(WorldCenter, WorldCenter);
        for (int i = 0; i < triangles.Length; i++)
        {
            var triangle = new Triangle(ToWorld(Triangles[3 * i]), ToWorld(Triangles[3 * i + 1]), ToWorld(Triangles[3 * i + 2]));
            triangles[i] = triangle;
            bounds = i == 0 ? triangle.Bounds : bounds.With(triangle.Bounds);
        }

        return bounds;

        Vector3 ToWorld(Vector3 corner) => WorldCenter + AxisX * (corner.X * scale.X) + AxisY * (corner.Y * scale.Y) + AxisZ * (corner.Z * scale.Z);
    }
}
