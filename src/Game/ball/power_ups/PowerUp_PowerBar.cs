/*
 * Points each player's staminaUpdate at PoweredUpdateBar on entry and back at NormalUpdateBar on
 * leaving, while the base class runs the countdown.
 */
namespace Sevens.Balls;

/// <summary>The team does not lose stamina.</summary>
public class PowerUp_PowerBar : PowerUp
{
    protected override string Marker => "powerBar";

    public override void Enter(GamePlayer[] players, List<PowerUp> powerUps)
    {
        base.Enter(players, powerUps);
        foreach (var player in players)
            player.staminaUpdate = player.PoweredUpdateBar;
        // Skips the player with iidd 0, whose stamina is still covered.
        Grow();
    }

    public override void Leave()
    {
        foreach (var player in players)
            player.staminaUpdate = player.NormalUpdateBar;
        Shrink();
        base.Leave();
    }
}
