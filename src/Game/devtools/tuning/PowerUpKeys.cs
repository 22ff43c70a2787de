namespace Sevens.DevTools;

/// <summary>In a match with "--debug" the keys 0 to 6 give side 0 a power-up. Only in open play: one from the half-time break would stay with the other side.</summary>
public sealed class PowerUpKeys : Component
{
    private static readonly Action<PowerupsManager>[] kinds =
    [
        Give<PowerUp_Speed>, Give<PowerUp_SuperShoot>, Give<PowerUp_Test2>, Give<PowerUp_Test3>, Give<PowerUp_Area>, Give<PowerUp_PowerBar>, Give<PowerUp_Tackle>,
    ];

    protected override void OnFrame()
    {
        if (SimpleGameManager.Instance is not { CurrentState: GameManagerState_PlayOn, powerupsManager: { } powerUps })
            return;
        for (int i = 0; i < kinds.Length; i++)
        {
            if (Controls.KeyPressed(Key.D0 + i))
                kinds[i](powerUps);
        }
    }

    private static void Give<T>(PowerupsManager powerUps) where T : PowerUp => powerUps.ActivatePowerUp<T>(0);
}
