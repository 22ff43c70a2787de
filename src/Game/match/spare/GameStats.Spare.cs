/*
 * Grants a power-up to a side in two steps: an event carries the side as intData, then the
 * manager's powerupsManager activates the matching type. It must be set by then, or the call
 * throws after the event was triggered.
 */
namespace Sevens.Match;

// Granting power-ups. No meter calls these.
public sealed partial class GameStats
{
    public RectTransform[] RunningContainer = [];
    public RectTransform[] RunningContainerIn = [];

    public void RunPowerUpSpeed(int side)
    {
        EventManager.TriggerEvent(GameEvents.PowerUpSpeed, intData: side);
        Manager.powerupsManager!.ActivatePowerUp<PowerUp_Speed>(side);
    }

    public void RunPowerUpTackle(GamePlayer player, int side)
    {
        EventManager.TriggerEvent(GameEvents.PowerUpTackle, intData: side);
        Manager.powerupsManager!.ActivatePowerUp<PowerUp_Tackle>(side);
    }

    public void RunPowerUpShoot(GamePlayer player, int side)
    {
        EventManager.TriggerEvent(GameEvents.PowerUpSuperShoot, intData: side);
        Manager.powerupsManager!.ActivatePowerUp<PowerUp_SuperShoot>(side);
    }
}
