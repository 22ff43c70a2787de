namespace Sevens.Engine;

/// <summary>Smooths a rotation for rendering only. Footballers turn instantly so that input feels immediate, and the drawn body catches up.</summary>
internal struct SeenTurn
{
    /// <summary>Seconds without being drawn after which the rotation snaps to the true one.</summary>
    private const float Forgotten = 0.2f;

    private Quaternion seen;
    private double seenAt;

    /// <param name="haste">Rate of the exponential smoothing, per second.</param>
    /// <param name="limit">Maximum angular speed, in radians per second.</param>
    public Quaternion Follow(Quaternion now, float haste, float limit, double time)
    {
        float passed = (float)(time - seenAt);
        seenAt = time;
        if (passed is < 0 or > Forgotten)
            return seen = now;
        float share = 1 - MathF.Exp(-haste * passed);
        float angle = 2 * MathF.Acos(MathF.Min(1, MathF.Abs(Quaternion.Dot(seen, now))));
        if (angle * share > limit * passed)
            share = limit * passed / angle;
        return seen = Quaternion.Slerp(seen, now, share);
    }
}
