namespace Sevens.Match;

// Questions about places and men, asked many times in every frame: they change nothing and need no memory.
public sealed partial class SimpleGameManager
{
    public GamePlayer[] GetPlayers(int team) => players[team];

    public int GetEnemyTeam(int team) => 1 - team;

    /// <summary>No person plays for that side.</summary>
    public bool IsTeamIA(int team)
    {
        foreach (var input in gameInput)
        {
            if (input != null && input.team == team)
                return false;
        }

        return true;
    }

    /// <summary>Which slot takes over after a pass.</summary>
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

    /// <summary>The nearest man on the ground; of two equally near the one with the lower number.</summary>
    /// <param name="anyInput">Men whom a person drives count too.</param>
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
                (nearest, least) = (player, distance);
        }

        return nearest;
    }

    private static float SqrGroundDistance(GamePlayer player, Vector3 point) => (player.Transform.Position - point).Flat().LengthSquared();

    /// <summary>All men of a side within a radius who stand on one side of the point.</summary>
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

    /// <param name="right">At the end that side 0 attacks.</param>
    /// <param name="center">The large area for crosses, else the penalty area.</param>
    public bool IsOnArea(Vector3 point, bool right, bool center) =>
        IsOnObject(point, (right ? center ? CenterRight : AreaRight : center ? CenterLeft : AreaLeft).Transform);

    /// <summary>Inside the box that the marker's place and scale draw on the ground.</summary>
    public bool IsOnObject(Vector3 point, Transform box)
    {
        var away = point - box.Position;
        return MathF.Abs(away.X) < box.LocalScale.X / 2 && MathF.Abs(away.Z) < box.LocalScale.Z / 2;
    }

    /// <summary>Which strength, lift and fall a shot from where he stands has: 0 next to the goal, one more beyond each division.</summary>
    public int FindShootingZone(GamePlayer shooter)
    {
        float distance = Vector3.DistanceSquared(shooter.Transform.Position, shooter.goalPointTransform.Position);
        int zone = 0;
        while (zone < shootingAreaDivisions.Length && distance >= shootingAreaDivisions[zone])
            zone++;
        return zone;
    }

    /// <param name="team">The side that attacks the goal in question.</param>
    public bool isBallCloseToGoal(int team, float distance) =>
        players[team][0].Exists() && Vector3.Distance(ball.Transform.Position, players[team][0].goalPoint) < distance;
}
