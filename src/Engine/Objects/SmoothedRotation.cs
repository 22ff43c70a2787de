namespace Sevens.Engine;

/// <summary>Smooths a rotation for rendering only. Footballers turn instantly so that input feels immediate, and the drawn body catches up.</summary>
internal struct SmoothedRotation
{
    /// <summary>Seconds without being drawn after which the rotation snaps to the true one.</summary>
    private const float ResetAfter = 0.2f;

    private Quaternion smoothed;
    private double updatedAt;

    /// <param name="rate">Rate of the exponential smoothing, per second.</param>
    /// <param name="limit">Maximum angular speed, in radians per second.</param>
    public Quaternion Follow(Quaternion now, float rate, float limit, double time)
    {
        float passed = (float)(time - updatedAt);
        updatedAt = time;
        if (passed is < 0 or > ResetAfter)
            return smoothed = now;
        float fraction = 1 - MathF.Exp(-rate * passed);
        float angle = 2 * MathF.Acos(MathF.Min(1, MathF.Abs(Quaternion.Dot(smoothed, now))));
        if (angle * fraction > limit * passed)
            fraction = limit * passed / angle;
        return smoothed = Quaternion.Slerp(smoothed, now, fraction);
    }
}
