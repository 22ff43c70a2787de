namespace Sevens.Bake;

/// <summary>
/// Converts from glTF's right-handed coordinates to the game's left-handed ones by negating x. The triangle winding stays: the
/// mirrored mesh and the left-handed view cancel out.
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
