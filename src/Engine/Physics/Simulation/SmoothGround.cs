namespace Sevens.Engine;

/// <summary>
/// The faces that a ball touched last: floor, wall, another wall.
/// An edge that lies flush with one of them is the seam between two pieces of ground; without this a rolling ball would hop over it.
/// </summary>
internal sealed class SmoothGround
{
    /// <summary>Metres a second. What presses a ball harder against a face is a blow, and a blow counts wherever it lands.</summary>
    private const float StrongestPress = 1;

    private Plane newest, older, oldest;

    public void Remember(Vector3 normal, Vector3 point)
    {
        if (Vector3.Dot(newest.Normal, normal) < 0.999f)
            (oldest, older) = (older, newest);
        newest = new Plane(normal, -Vector3.Dot(normal, point));
    }

    /// <param name="ball">Its middle.</param>
    /// <param name="normal">How the edge would push the ball away.</param>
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
