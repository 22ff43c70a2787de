namespace Sevens.Engine;

/// <summary>
/// Prevents ghost collisions: a rolling ball would hop over the seam between two flush colliders. Remembers the last three faces
/// that the ball touched; an edge that lies in one of them is such a seam and is ignored.
/// </summary>
internal sealed class InternalEdgeFilter
{
    /// <summary>In m/s. A ball moving into a face faster than this is an impact, which also counts on a seam.</summary>
    private const float MinImpactSpeed = 1;

    private Plane newest, older, oldest;

    public void Remember(Vector3 normal, Vector3 point)
    {
        if (Vector3.Dot(newest.Normal, normal) < 0.999f)
        {
            oldest = older;
            older = newest;
        }

        newest = new Plane(normal, -Vector3.Dot(normal, point));
    }

    /// <param name="ball">The ball's centre.</param>
    /// <param name="normal">The contact normal of the edge.</param>
    public bool IsInternalEdge(Vector3 ball, Vector3 velocity, Vector3 normal, Vector3 point, float radius)
    {
        return IsFlush(newest) || IsFlush(older) || IsFlush(oldest);

        bool IsFlush(Plane face)
        {
            float cosine = Vector3.Dot(face.Normal, normal);
            return cosine is > 0.3f and < 0.99999f
                && Vector3.Dot(face.Normal, velocity) > -MinImpactSpeed
                && MathF.Abs(Plane.DotCoordinate(face, point)) < 0.002f
                && MathF.Abs(Plane.DotCoordinate(face, ball) - radius) < 0.005f;
        }
    }
}
