namespace Sevens.Players;

/// <summary>
/// Aim assist for shots with stick or keys. Who holds no direction did not choose the goalkeeper as his target: his shot
/// goes to the open side. From afar every shot is hard enough to get there.
/// </summary>
public static class ShotAim
{
    /// <summary>Dead zone of the stick across the pitch.</summary>
    private const float DeadZone = 0.1f;

    // The assist grows between these distances from the goal, in metres.
    private const float HelpsFrom = 15;
    private const float HelpsFullyFrom = 22;

    /// <summary>Fraction of the way from the middle to the corner, near the goal; from afar it is the corner.</summary>
    private const float SideWhenNear = 0.5f;

    /// <summary>Charge of a long shot, at least.</summary>
    private const float ChargeFromAfar = 0.7f;

    /// <returns>-1 to 1: the corner that he aims at, 0 is the middle.</returns>
    public static float Side(GamePlayer shooter)
    {
        float stick = shooter.GetControlsVec().Z;

        // scaled, so that a diagonal stick still reaches the corner
        if (MathF.Abs(stick) > DeadZone)
            return Math.Clamp(1.5f * stick, -1, 1);
        if (shooter.manager.GetPlayers(shooter.otherteam)[0] is not { } goalkeeper || !goalkeeper.Exists())
            return 0;
        return float.Lerp(SideWhenNear, 1, Help(shooter)) * (goalkeeper.Transform.Position.Z > shooter.goalPoint.Z ? -1 : 1);
    }

    /// <param name="least">The minimum for every shot.</param>
    public static float LeastCharge(GamePlayer shooter, float least) =>
        float.Lerp(least, ChargeFromAfar, Help(shooter));

    private static float Help(GamePlayer shooter) =>
        Math.Clamp((Vector3.Distance(shooter.Transform.Position, shooter.goalPoint) - HelpsFrom) / (HelpsFullyFrom - HelpsFrom), 0, 1);
}
