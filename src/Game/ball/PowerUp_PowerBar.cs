/*
 * Gives this power-up its own type, which PowerupsManager.IsPowerUpActive tests for; PowerUp does
 * the rest.
 */
namespace Sevens.Balls;

/// <summary>Nobody tires.</summary>
public class PowerUp_PowerBar : PowerUp
{
    public override void Enter(GamePlayer[] players, List<PowerUp> powerUps) => base.Enter(players, powerUps);

    public override void Leave() => base.Leave();
}
