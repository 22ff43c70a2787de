namespace Sevens.Players;

/// <summary>
/// Aim assist for crosses: the ball comes down in front of the goal, as near as its receiver can get there in time.
/// </summary>
public static class CrossAim
{
    /// <summary>Metres from the goal to the place where a cross is best met; further in, the goalkeeper takes it.</summary>
    private const float BeforeGoal = 15;

    /// <summary>Metres that the receiver can run while the ball is in the air.</summary>
    private const float Run = 8;

    public static Vector3 Landing(GamePlayer receiver)
    {
        var place = receiver.Transform.Position.Flat();
        var way = (receiver.goalPoint - new Vector3(BeforeGoal * receiver.courtSide, 0, 0) - place).Flat();
        return place + way.Normalized() * MathF.Min(way.Length(), Run);
    }
}
