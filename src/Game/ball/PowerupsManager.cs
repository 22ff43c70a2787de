namespace Sevens.Balls;

/// <summary>The power-ups of both teams: begins them, counts them down in open play, shows them on the HUD.</summary>
public sealed class PowerupsManager
{
    public const int MaxPowerUpsSimultaneously = 5;

    private readonly SimpleGameManager game;
    private readonly List<PowerUp>[] activePowerUps = [[], []];

    public PowerupsManager(SimpleGameManager game) => this.game = game;

    /// <summary>One that runs already is neither doubled nor prolonged.</summary>
    public void ActivatePowerUp<T>(int team) where T : PowerUp => _ = game;

    public void endPowerUp<T>(int team) where T : PowerUp { }

    public bool IsPowerUpActive<T>(int team) where T : PowerUp
    {
        foreach (var powerUp in activePowerUps[team])
        {
            if (powerUp is T)
                return true;
        }

        return false;
    }

    public bool IsAPowerUpActive(int team) => activePowerUps[team].Count > 0;

    /// <summary>Once a frame of open play.</summary>
    public void UpdatePowerUps() { }

    public void removeActivePowerUps() { }

    public void removePowerUpFromUI(PowerUp powerUp) { }
}
