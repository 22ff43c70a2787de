namespace Sevens.Balls;

/// <summary>A marker over the team's heads.</summary>
public class PowerUp_Area : PowerUp
{
    protected override string Marker => "doubleGoal";
}
