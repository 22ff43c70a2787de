namespace Sevens.Engine;

/// <summary>Vector and rotation helpers that System.Numerics lacks. Angles are in degrees unless a name says radians.</summary>
public static class Vectors
{
    public const float ToRadians = MathF.PI / 180;
    public const float ToDegrees = 180 / MathF.PI;

    /// <summary>The vector projected onto the ground (y = 0).</summary>
    public static Vector3 Flat(this Vector3 v) => new(v.X, 0, v.Z);

    /// <summary>Length 1, or zero for a vector too short to have a direction.</summary>
    public static Vector3 Normalized(this Vector3 v)
    {
        float length = v.Length();
        return length > 1e-5f ? v / length : Vector3.Zero;
    }

    /// <summary>The angle between two vectors, 0 to 180 degrees; 0 if either is zero.</summary>
    public static float Angle(Vector3 a, Vector3 b)
    {
        float lengths = MathF.Sqrt(a.LengthSquared() * b.LengthSquared());
        return lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) * ToDegrees;
    }

    /// <summary>Spherical interpolation of the direction, linear of the length. Opposite directions rotate about y.</summary>
    public static Vector3 Slerp(Vector3 a, Vector3 b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        float from = a.Length(), to = b.Length();
        if (from < 1e-5f || to < 1e-5f)
            return Vector3.Lerp(a, b, t);
        float angle = MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / (from * to), -1, 1));
        return Turned(a / from, b / to, angle * t) * float.Lerp(from, to, t);
    }

    /// <summary>Rotates a towards b by at most <paramref name="radians"/> and changes its length by at most <paramref name="length"/>.</summary>
    public static Vector3 RotateTowards(Vector3 a, Vector3 b, float radians, float length)
    {
        float from = a.Length(), to = b.Length();
        if (from < 1e-5f || to < 1e-5f)
            return MoveTowards(a, b, length);
        float angle = MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / (from * to), -1, 1));
        var direction = radians >= angle ? b / to : Turned(a / from, b / to, radians);
        return direction * MoveTowards(from, to, length);
    }

    public static Vector3 MoveTowards(Vector3 from, Vector3 to, float most)
    {
        var way = to - from;
        float length = way.Length();
        return length <= most || length < 1e-9f ? to : from + way / length * most;
    }

    public static float MoveTowards(float from, float to, float most) => MathF.Abs(to - from) <= most ? to : from + MathF.CopySign(most, to - from);

    private static Vector3 Turned(Vector3 a, Vector3 b, float radians)
    {
        var axis = Vector3.Cross(a, b);
        if (axis.LengthSquared() < 1e-10f)
            axis = MathF.Abs(a.Y) < 0.99f ? Vector3.UnitY : Vector3.UnitX;
        return Vector3.Transform(a, Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), radians));
    }

    // ---- rotations

    /// <summary>The rotation that faces a direction, without roll. A zero vector gives the identity.</summary>
    public static Quaternion LookRotation(Vector3 forward)
    {
        forward = forward.Normalized();
        if (forward == Vector3.Zero)
            return Quaternion.Identity;
        float yaw = MathF.Atan2(forward.X, forward.Z), pitch = -MathF.Asin(Math.Clamp(forward.Y, -1, 1));
        return Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0);
    }

    /// <summary>A rotation from Euler angles in degrees: x is pitch, y yaw, z roll.</summary>
    public static Quaternion FromAngles(Vector3 degrees)
    {
        var radians = degrees * ToRadians;
        return Quaternion.CreateFromYawPitchRoll(radians.Y, radians.X, radians.Z);
    }

    /// <summary>Euler angles around x, y and z, each 0 to 360 degrees.</summary>
    public static Vector3 ToAngles(Quaternion q)
    {
        float sine = Math.Clamp(2 * (q.W * q.X - q.Y * q.Z), -1, 1);
        float pitch = MathF.Asin(sine), yaw, roll;
        if (MathF.Abs(sine) > 0.99999f)
        {
            yaw = 2 * MathF.Atan2(q.Y, q.W);
            roll = 0;
        }
        else
        {
            yaw = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            roll = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }

        return new Vector3(Positive(pitch), Positive(yaw), Positive(roll));
    }

    /// <summary>The shortest signed difference between two angles, -180 to 180 degrees.</summary>
    public static float DeltaAngle(float from, float to)
    {
        float delta = (to - from) % 360;
        return delta > 180 ? delta - 360 : delta <= -180 ? delta + 360 : delta;
    }

    private static float Positive(float radians)
    {
        float degrees = radians * ToDegrees;
        return degrees < -0.00001f ? degrees + 360 : MathF.Max(0, degrees);
    }
}
