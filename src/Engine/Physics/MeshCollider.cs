namespace Sevens.Engine;

/// <summary>A triangle mesh collider without thickness, for ground and walls. It collides with spheres and capsules, but not with boxes.</summary>
public sealed class MeshCollider : Collider
{
    private Triangle[] triangles = [];

    /// <summary>Local vertices, three per triangle. Assign the array again after changing its elements.</summary>
    public Vector3[] Triangles { get; set => Reshape(ref field, value); } = [];

    /// <summary>The triangles in world space.</summary>
    internal ReadOnlySpan<Triangle> Parts => triangles;

    internal override float Distance(Vector3 point, out Vector3 normal)
    {
        float nearest = float.MaxValue;
        normal = Vector3.UnitY;
        foreach (ref readonly var triangle in Parts)
        {
            float distance = triangle.Distance(point, out var away);
            if (distance < nearest)
                (nearest, normal) = (distance, away);
        }

        return nearest;
    }

    internal override bool HasFace(Vector3 normal)
    {
        foreach (ref readonly var triangle in Parts)
        {
            if (MathF.Abs(Vector3.Dot(normal, triangle.Normal)) > 0.99999f)
                return true;
        }

        return false;
    }

    private protected override Bounds Measure(Vector3 scale)
    {
        if (triangles.Length != Triangles.Length / 3)
            triangles = new Triangle[Triangles.Length / 3];
        var around = new Bounds(Middle, Middle);
        for (int i = 0; i < triangles.Length; i++)
        {
            var triangle = new Triangle(InWorld(Triangles[3 * i]), InWorld(Triangles[3 * i + 1]), InWorld(Triangles[3 * i + 2]));
            triangles[i] = triangle;
            around = i == 0 ? triangle.Bounds : around.With(triangle.Bounds);
        }

        return around;

        Vector3 InWorld(Vector3 corner) => Middle + AxisX * (corner.X * scale.X) + AxisY * (corner.Y * scale.Y) + AxisZ * (corner.Z * scale.Z);
    }
}
