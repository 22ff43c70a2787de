namespace Sevens.Players;

/// <summary>
/// Aim assist for passes. Keys have only eight directions and a tap has no length, so both are corrected towards the
/// team-mate who is evidently meant.
/// </summary>
public static class PassAim
{
    /// <summary>Cosine of the widest angle between the stick and a team-mate who may be meant.</summary>
    private const float InLine = 0.8f;

    /// <summary>The same if nobody stands in line: a pass to nobody would roll a third of the pitch.</summary>
    private const float Beside = 0.5f;

    /// <summary>Metres that a pass can reach.</summary>
    private const float Furthest = 45;

    /// <summary>An opponent so many metres beside the way of a pass, or twice as far behind its receiver, can take it.</summary>
    private const float InTheWay = 3;

    /// <summary>Weight of a metre of wrong distance, against a metre off the line.</summary>
    private const float ByDistance = 0.3f;

    /// <summary>Metres off the line that a covered team-mate counts more for a goalkeeper: a lost ball would lie before his own goal.</summary>
    private const float CoveredForKeeper = 20;

    /// <summary>Corrects a direction and charge towards the team-mate who is meant. Both stay unchanged if nobody is.</summary>
    /// <param name="excluded">A team-mate who is never meant.</param>
    /// <param name="stick">Where the stick points, or the passer's facing.</param>
    /// <param name="isPointed">He points with the stick. If not and nobody stands in line, the nearest team-mate whom no opponent covers is meant.</param>
    /// <param name="wanted">Metres to the man whom so long a press means.</param>
    /// <param name="nearest">Metres that a pass without charge flies.</param>
    /// <param name="furthest">Metres that one with full charge flies.</param>
    public static (Vector3 Direction, float Charge) Correct(
        GamePlayer passer, GamePlayer? excluded, Vector3 stick, bool isPointed, float charge, float wanted, float nearest, float furthest)
    {
        if (FindMeant(passer, excluded, stick, isPointed, wanted) is not { } meant)
            return (stick, charge);
        var way = WayTo(passer, meant);
        return (way.Normalized(), Math.Clamp((way.Length() - nearest) / (furthest - nearest), 0, 1));
    }

    private static GamePlayer? FindMeant(GamePlayer passer, GamePlayer? excluded, Vector3 stick, bool isPointed, float wanted)
    {
        GamePlayer? meant = null, nextBest = null, goalkeeper = null;
        float least = float.MaxValue, leastOfNext = float.MaxValue;
        float beside = passer.manager.ball.CurrentState is BallState_OutOfBounds ? InLine : Beside; // at a free kick he has time to aim
        foreach (var mate in passer.manager.GetPlayers(passer.team))
        {
            if (!mate.Exists() || mate == passer || mate == excluded)
                continue;
            var way = WayTo(passer, mate);
            float distance = way.Length();
            if (distance > Furthest)
                continue;
            float inLine = Vector3.Dot(way, stick) / distance;
            if (mate.iidd == 0)
            {
                if (isPointed && inLine > beside)
                    goalkeeper = mate;
                continue;
            }

            bool mayBeNext = isPointed ? inLine > beside : IsFree(passer, way, distance);
            float costOfNext = isPointed ? -inLine : distance;
            if (mayBeNext && costOfNext < leastOfNext)
            {
                nextBest = mate;
                leastOfNext = costOfNext;
            }

            if (inLine < InLine)
                continue;
            float cost = Aside(way, stick) + ByDistance * MathF.Abs(distance - wanted);
            if (passer.iidd == 0 && !IsFree(passer, way, distance))
                cost += CoveredForKeeper;
            if (cost < least)
            {
                meant = mate;
                least = cost;
            }
        }

        return meant ?? nextBest ?? goalkeeper; // past him the ball would roll into his goal
    }

    /// <summary>For throw-ins: the nearest team-mate in line with the stick; null if nobody stands there within reach.</summary>
    /// <param name="receiver">The present receiver. Other team-mates are left out if a person drives them.</param>
    public static GamePlayer? FindNearest(GamePlayer thrower, GamePlayer receiver, Vector3 stick, float reach)
    {
        GamePlayer? meant = null;
        float least = reach;
        foreach (var mate in thrower.manager.GetPlayers(thrower.team))
        {
            if (!mate.Exists() || mate == thrower || mate.iidd == 0 || mate != receiver && mate.PlayerInput is Input_Human)
                continue;
            var way = WayTo(thrower, mate);
            float distance = way.Length();
            if (Vector3.Dot(way, stick) < InLine * distance || distance >= least)
                continue;
            meant = mate;
            least = distance;
        }

        return meant;
    }

    private static bool IsFree(GamePlayer passer, Vector3 way, float distance)
    {
        foreach (var opponent in passer.manager.GetPlayers(passer.otherteam))
        {
            if (!opponent.Exists())
                continue;
            var to = WayTo(passer, opponent);
            float ahead = Vector3.Dot(to, way) / distance;
            if (ahead > 0 && ahead < distance + 2 * InTheWay && Aside(to, way / distance) < InTheWay)
                return false;
        }

        return true;
    }

    private static Vector3 WayTo(GamePlayer passer, GamePlayer other) => (other.Transform.Position - passer.Transform.Position).Flat();

    /// <summary>Metres between a point and the line in that direction.</summary>
    private static float Aside(Vector3 to, Vector3 direction) => Vector3.Distance(to, direction * Vector3.Dot(to, direction));
}
