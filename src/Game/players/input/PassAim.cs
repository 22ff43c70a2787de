namespace Sevens.Players;

/// <summary>
/// Aim assist for passes. Keys have only eight directions and a tap has no length, so both are corrected towards the
/// team-mate who is evidently meant. The pass then finds its receiver by its own rule.
/// </summary>
public static class PassAim
{
    /// <summary>Cosine of the widest angle between the stick and a team-mate who may be meant.</summary>
    private const float InLine = 0.8f;

    /// <summary>Metres that a pass can reach.</summary>
    private const float Furthest = 45;

    /// <summary>Weight of a metre of wrong distance, against a metre off the line.</summary>
    private const float ByDistance = 0.3f;

    /// <param name="excluded">A team-mate who is never the receiver.</param>
    /// <param name="nearest">Metres that a tap asks for.</param>
    /// <param name="furthest">Metres that a full charge asks for.</param>
    /// <returns>The corrected direction and charge; unchanged if nobody stands in line.</returns>
    public static (Vector3 Direction, float Charge) Correct(GamePlayer passer, GamePlayer? excluded, Vector3 stick, float charge, float nearest, float furthest)
    {
        Vector3? meant = null;
        float least = float.MaxValue;
        foreach (var mate in passer.manager.GetPlayers(passer.team))
        {
            if (!mate.Exists() || mate == passer || mate == excluded || mate.iidd == 0)
                continue;
            var way = (mate.Transform.Position - passer.Transform.Position).Flat();
            float distance = way.Length(), ahead = Vector3.Dot(way, stick);
            if (distance > Furthest || ahead < InLine * distance)
                continue;
            float aside = MathF.Sqrt(MathF.Max(0, distance * distance - ahead * ahead));
            float cost = aside + ByDistance * MathF.Abs(distance - float.Lerp(nearest, furthest, charge));
            if (cost < least)
            {
                meant = way;
                least = cost;
            }
        }

        return meant is { } to ? (to.Normalized(), Math.Clamp((to.Length() - nearest) / (furthest - nearest), 0, 1)) : (stick, charge);
    }
}
