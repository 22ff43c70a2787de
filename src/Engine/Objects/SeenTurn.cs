namespace Sevens.Engine;

/// <summary>Smooths a rotation for rendering only. Footballers turn instantly so that input feels immediate, and the drawn body catches up.</summary>
internal struct SeenTurn
{
    /// <summary>Seconds without being drawn after which the rotation snaps to the true one.</summary>
    private const double Forgotten = 0.2;

    private Quaternion seen;
    private double seenAt;

    /// <param name="haste">Rate of the exponential smoothing, per second.</param>
    public Quaternion Follow(Quaternion now, float haste, double time)
    {
        double passed = time - seenAt;
        seenAt = time;
        return seen = passed is < 0 or > Forgotten ? now : Quaternion.Slerp(seen, now, 1 - (float)Math.Exp(-haste * passed));
    }
}
