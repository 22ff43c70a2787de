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

    /// <summary>An opponent so many metres beside the way of a pass, or twice as far behind its receiver, can take it.</summary>
    private const float InTheWay = 3;

    /// <summary>Weight of a metre of wrong distance, against a metre off the line.</summary>
    private const float ByDistance = 0.3f;

    /// <param name="excluded">A team-mate who is never the receiver.</param>
    /// <param name="stick">Where the stick points, or the passer's facing.</param>
    /// <param name="mustBeInLine">If false and nobody stands in line, the nearest team-mate whom no opponent covers is meant.</param>
    /// <param name="nearest">Metres that a tap asks for.</param>
    /// <param name="furthest">Metres that a full charge asks for.</param>
    /// <returns>The corrected direction and charge; unchanged if nobody stands in line.</returns>
    public static (Vector3 Direction, float Charge) Correct(GamePlayer passer, GamePlayer? excluded, Vector3 stick, bool mustBeInLine, float charge, float nearest, float furthest)
    {
        Vector3? meant = null, nextBest = null;
        float least = float.MaxValue, shortest = Furthest;
        foreach (var mate in passer.manager.GetPlayers(passer.team))
        {
            if (!mate.Exists() || mate == passer || mate == excluded || mate.iidd == 0)
                continue;
            var way = (mate.Transform.Position - passer.Transform.Position).Flat();
            float distance = way.Length(), ahead = Vector3.Dot(way, stick);
            if (!mustBeInLine && distance < shortest && IsFree(passer, way, distance))
            {
                nextBest = way;
                shortest = distance;
            }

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

        meant ??= nextBest;
        return meant is { } to ? (to.Normalized(), Math.Clamp((to.Length() - nearest) / (furthest - nearest), 0, 1)) : (stick, charge);
    }

    private static bool IsFree(GamePlayer passer, Vector3 way, float distance)
    {
        foreach (var opponent in passer.manager.GetPlayers(passer.otherteam))
        {
            if (!opponent.Exists())
                continue;
            var to = (opponent.Transform.Position - passer.Transform.Position).Flat();
            float ahead = Vector3.Dot(to, way) / distance;
            if (ahead > 0 && ahead < distance + 2 * InTheWay && Vector3.Distance(to, way * (ahead / distance)) < InTheWay)
                return false;
        }

        return true;
    }
}
