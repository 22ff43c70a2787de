/*
 * Sets harder shots apart by type for PowerupsManager.IsPowerUpActive, with Enter and Leave passed
 * to PowerUp.
 */
namespace Sevens.Balls;

/// <summary>Shots of outfielders are harder.</summary>
public class PowerUp_SuperShoot : PowerUp
{
    public override void Enter(GamePlayer[] players, List<PowerUp> powerUps) => base.Enter(players, powerUps);

    public override void Leave() => base.Leave();
}
