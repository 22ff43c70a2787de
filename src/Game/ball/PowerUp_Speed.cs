namespace Sevens.Balls;

/// <summary>Outfielders run faster, in golden boots.</summary>
public class PowerUp_Speed : PowerUp
{
    public float speedAdd;

    /// <summary>Of the boots.</summary>
    public Material? material;

    public override void Enter(GamePlayer[] players, List<PowerUp> powerUps) => base.Enter(players, powerUps);

    public override void Leave() => base.Leave();
}
