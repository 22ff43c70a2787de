namespace Sevens.Engine;

/// <summary>
/// A sphere cast that finds the time of impact by conservative advancement. Each iteration advances to the tangent plane at the
/// nearest point; a convex shape lies wholly behind that plane, so nothing is skipped.
/// </summary>
/// <param name="EdgeFilter">Recently touched faces, whose seams are ignored.</param>
internal readonly record struct Sweep(Vector3 From, Vector3 Velocity, float Radius, InternalEdgeFilter? EdgeFilter = null)
{
    /// <summary>Contact tolerance in metres. The sweep aims to stop half of it short of the surface.</summary>
    public const float Skin = 0.0005f;

    private const int MaxIterations = 64;

    /// <param name="time">In: the time limit. Out: the time of impact, if there is one.</param>
    public bool Hits(Collider collider, ref float time, out Vector3 normal)
    {
        if (collider is not MeshCollider mesh)
            return HitsConvex(collider, ref time, out normal);
        bool found = false;
        normal = default;
        foreach (ref readonly var triangle in mesh.WorldTriangles)
        {
            if (HitsConvex(triangle, ref time, out var triangleNormal))
            {
                found = true;
                normal = triangleNormal;
            }
        }

        return found;
    }

    private bool HitsConvex<T>(T shape, ref float time, out Vector3 normal) where T : ISurface
    {
        float now = 0;
        normal = default;
        for (int i = 0; i < MaxIterations && now <= time; i++)
        {
            var at = From + Velocity * now;
            float distance = shape.Distance(at, out normal) - Radius;
            float approach = -Vector3.Dot(Velocity, normal);
            if (approach < 1e-6f)
                return false;
            if (distance < Skin)
            {
                if (EdgeFilter?.IsInternalEdge(at, Velocity, normal, at - normal * (Radius + distance), Radius) == true)
                    return false;
                time = now;
                return true;
            }

            now += (distance - Skin / 2) / approach;
        }

        return false;
    }
}
