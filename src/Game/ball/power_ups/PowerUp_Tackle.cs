namespace Sevens.Balls;

/// <summary>Slides go further: whoever slides asks whether it runs.</summary>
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
