namespace Sevens.Balls;

/// <summary>Slide tackles go further. The sliding code checks whether it is active.</summary>
public class PowerUp_Tackle : PowerUp
{
    protected override string Marker => "tackle";

    public override void Enter(GamePlayer[] players, List<PowerUp> powerUps)
    {
        base.Enter(players, powerUps);
        Grow();
    }

    public override void Leave()
    {
        Shrink();
        base.Leave();
    }
}
