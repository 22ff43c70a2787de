namespace Sevens.Balls;

/// <summary>Only shows the "doubleGoal" marker above the team's heads.</summary>
public class PowerUp_Area : PowerUp
{
    protected override string Marker => "doubleGoal";
}
