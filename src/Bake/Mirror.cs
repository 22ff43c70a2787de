namespace Sevens.Bake;

/// <summary>
/// GLB files are right-handed: looking along z, x points to the left. In the game it points to the right, so everything is mirrored once, here.
/// A mirrored triangle shows its other side, and a mirrored view turns it back: the order of corners stays.
/// </summary>
public static class Mirror
{
    public static Vector3 Mirrored(this Vector3 v) => new(-v.X, v.Y, v.Z);

    public static Quaternion Mirrored(this Quaternion q) => new(q.X, -q.Y, -q.Z, q.W);

    public static Matrix4x4 Mirrored(this Matrix4x4 m)
    {
        var flip = Matrix4x4.CreateScale(-1, 1, 1);
        return flip * m * flip;
    }
}
