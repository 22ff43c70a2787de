namespace Sevens.Engine;

/// <summary>Thin ground or walls of any form. Only balls and people notice it, not boxes.</summary>
public sealed class MeshCollider : Collider
{
    private Triangle[] triangles = [];

    /// <summary>Corners, three for each triangle. Set the list again after changing what is in it.</summary>
    public Vector3[] Triangles { get; set => Reshape(ref field, value); } = [];

    /// <summary>The same in the world.</summary>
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
