/*
 * Marks longer slides by type for PowerupsManager.IsPowerUpActive; Enter and Leave defer to
 * PowerUp.
 */
namespace Sevens.Balls;

/// <summary>Slides go further.</summary>
public class PowerUp_Tackle : PowerUp
{
    public override void Enter(GamePlayer[] players, List<PowerUp> powerUps) => base.Enter(players, powerUps);

    public override void Leave() => base.Leave();
}
