namespace Sevens.Engine;

/// <summary>
/// The planes that a ball touched last: floor, wall, another wall.
/// An edge that lies flush with one of them is the seam between two pieces of floor; without this a rolling ball would hop over it.
/// </summary>
internal sealed class SmoothGround
{
    private Plane newest, older, oldest;

    public void Remember(Vector3 normal, Vector3 point)
    {
        var plane = new Plane(normal, -Vector3.Dot(normal, point));
        if (Vector3.Dot(newest.Normal, normal) < 0.999f)
            (oldest, older) = (older, newest);
        newest = plane;
    }

    /// <param name="ball">Its middle.</param>
    /// <param name="normal">How the edge would push the ball away.</param>
    public bool IsSeam(Vector3 ball, Vector3 normal, Vector3 point, float radius) =>
        IsFlush(newest, ball, normal, point, radius) || IsFlush(older, ball, normal, point, radius) || IsFlush(oldest, ball, normal, point, radius);

    private static bool IsFlush(Plane plane, Vector3 ball, Vector3 normal, Vector3 point, float radius)
    {
        float likeness = Vector3.Dot(plane.Normal, normal);
        return likeness is > 0.3f and < 0.99999f
            && MathF.Abs(Plane.DotCoordinate(plane, point)) < 0.002f
            && MathF.Abs(Plane.DotCoordinate(plane, ball) - radius) < 0.005f;
    }
}
