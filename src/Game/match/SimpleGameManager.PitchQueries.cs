namespace Sevens.Match;

// Spatial queries about the pitch and the footballers. They run many times per frame, so they do not allocate.
public sealed partial class SimpleGameManager
{
    public GamePlayer[] GetPlayers(int team) => players[team];

    public int GetEnemyTeam(int team) => 1 - team;

    /// <summary>True if no human plays for that side.</summary>
    public bool IsTeamIA(int team)
    {
        foreach (var input in gameInput)
        {
            if (input != null && input.team == team)
                return false;
        }

        return true;
    }

    /// <summary>
    /// The slot that controls the receiver of a pass: another human of the same side if there is one, else the
    /// passer's.
    /// </summary>
    public int GetPlayerIDToPass(int slot)
    {
        if (slot < 0 || !switchToOtherPlayer)
            return slot;
        for (int other = 0; other < gameInput.Length; other++)
        {
            if (other != slot && gameInput[other] is { } input && input.currentPlayer.Exists() && input.team == gameInput[slot]!.team)
                return other;
        }

        return slot;
    }

    /// <summary>The nearest footballer by ground distance; a tie goes to the lower index.</summary>
    /// <param name="anyInput">Include human-controlled footballers.</param>
    public GamePlayer? GetClosetPlayerToPoint(
        int team, Vector3 point, GamePlayer? excluded1 = null, GamePlayer? excluded2 = null, bool anyInput = true, GamePlayer? excluded3 = null)
    {
        GamePlayer? nearest = null;
        float least = float.MaxValue;
        foreach (var player in players[team])
        {
            if (!player.Exists() || player == excluded1 || player == excluded2 || player == excluded3 || !anyInput && player.PlayerInput is Input_Human)
                continue;
            float distance = SqrGroundDistance(player, point);
            if (distance < least)
            {
                nearest = player;
                least = distance;
            }
        }

        return nearest;
    }

    private static float SqrGroundDistance(GamePlayer player, Vector3 point) => (player.Transform.Position - point).Flat().LengthSquared();

    /// <summary>
    /// Collects a team's footballers within a radius who are left (or right) of the point's x plus <c>xOffset</c>.
    /// </summary>
    /// <param name="toLeft">Those with a smaller x, else those with a larger one.</param>
    /// <param name="into">Cleared first.</param>
    public void GetClosetPlayersToPoint(Vector3 point, int team, bool toLeft, float xOffset, float sqrMaxDistance, List<GamePlayer> into)
    {
        into.Clear();
        float border = point.X + xOffset;
        foreach (var player in players[team])
        {
            if (!player.Exists())
                continue;
            float x = player.Transform.Position.X;
            if ((toLeft ? x < border : x > border) && SqrGroundDistance(player, point) < sqrMaxDistance)
                into.Add(player);
        }
    }

    /// <param name="right">The area at +x, which side 0 attacks.</param>
    /// <param name="center">Test the large area for crosses instead of the penalty area.</param>
    public bool IsOnArea(Vector3 point, bool right, bool center) =>
        IsOnObject(point, (right ? center ? CenterRight : AreaRight : center ? CenterLeft : AreaLeft).Transform);

    /// <summary>True if the point is inside the ground rectangle given by the marker's position and scale.</summary>
    public bool IsOnObject(Vector3 point, Transform box)
    {
        var away = point - box.Position;
        return MathF.Abs(away.X) < box.LocalScale.X / 2 && MathF.Abs(away.Z) < box.LocalScale.Z / 2;
    }

    /// <summary>
    /// The shooter's distance zone, which selects the shot's strength, lift and gravity. 0 is nearest to the goal.
    /// </summary>
    public int FindShootingZone(GamePlayer shooter)
    {
        float distance = Vector3.DistanceSquared(shooter.Transform.Position, shooter.goalPointTransform.Position);
        int zone = 0;
        while (zone < shootingAreaDivisions.Length && distance >= shootingAreaDivisions[zone])
            zone++;
        return zone;
    }

    /// <param name="team">The side that attacks the goal.</param>
    public bool isBallCloseToGoal(int team, float distance) =>
        players[team][0].Exists() && Vector3.Distance(ball.Transform.Position, players[team][0].goalPoint) < distance;
}
