namespace Sevens.Balls;

/// <summary>A marker over the team's heads.</summary>
public class PowerUp_Area : PowerUp
{
    public override void Enter(GamePlayer[] players, List<PowerUp> powerUps) => base.Enter(players, powerUps);

    public override void Leave() => base.Leave();
}
