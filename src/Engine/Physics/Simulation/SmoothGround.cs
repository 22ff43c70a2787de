namespace Sevens.Engine;

/// <summary>
/// Remembers the last three faces that a ball touched. An edge flush with one of them is a seam between two colliders and is
/// ignored, or a rolling ball would hop over it.
/// </summary>
internal sealed class SmoothGround
{
    /// <summary>In m/s. A ball moving into a face faster than this is an impact, which also counts on a seam.</summary>
    private const float StrongestPress = 1;

    private Plane newest, older, oldest;

    public void Remember(Vector3 normal, Vector3 point)
    {
        if (Vector3.Dot(newest.Normal, normal) < 0.999f)
            (oldest, older) = (older, newest);
        newest = new Plane(normal, -Vector3.Dot(normal, point));
    }

    /// <param name="ball">The ball's centre.</param>
    /// <param name="normal">The contact normal of the edge.</param>
    public bool IsSeam(Vector3 ball, Vector3 velocity, Vector3 normal, Vector3 point, float radius)
    {
        return IsFlush(newest) || IsFlush(older) || IsFlush(oldest);

        bool IsFlush(Plane face)
        {
            float likeness = Vector3.Dot(face.Normal, normal);
            return likeness is > 0.3f and < 0.99999f
                && Vector3.Dot(face.Normal, velocity) > -StrongestPress
                && MathF.Abs(Plane.DotCoordinate(face, point)) < 0.002f
                && MathF.Abs(Plane.DotCoordinate(face, ball) - radius) < 0.005f;
        }
    }
}
