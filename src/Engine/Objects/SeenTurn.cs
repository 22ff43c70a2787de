namespace Sevens.Engine;

/// <summary>
/// How far a turn has come on the screen. People turn at once, so that the game answers at once; bodies need a moment for it.
/// </summary>
internal struct SeenTurn
{
    /// <summary>Nobody looked for so long: whatever happened meanwhile is over.</summary>
    private const double Forgotten = 0.2;

    private Quaternion seen;
    private double seenAt;

    /// <param name="haste">Share of what is left that is made up for in a second, were it to go on like that.</param>
    public Quaternion Follow(Quaternion now, float haste, double time)
    {
        double passed = time - seenAt;
        seenAt = time;
        return seen = passed is < 0 or > Forgotten ? now : Quaternion.Slerp(seen, now, 1 - (float)Math.Exp(-haste * passed));
    }
}
