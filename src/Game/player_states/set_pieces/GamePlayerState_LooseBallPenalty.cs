/*
 * Varies the ordinary strike for penalties: Enter shows an emptied HUD bar, OnChargeBar fills it,
 * Aim shifts the target along Z, and YCalculator builds the kick vector.
 */
namespace Sevens.PlayerStates;

/// <summary>A human's penalty: he aims sideways, and the charge fills the power bar on the HUD.</summary>
public class GamePlayerState_LooseBallPenalty : GamePlayerState_LooseBallStrike
{
    protected Image shootBar = null!;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        shootBar = Scenes.FindByTag("penaltyShotBar")!.Get<Image>()!;
        shootBar.Enabled = true;
        shootBar.Fill = 0;
        Scenes.FindByTag("penaltyShotBarBackground")!.Get<Image>()!.Enabled = true;
    }

    protected override void OnChargeBar()
    {
        shootBar.Fill = Charge;
        chargeTimeLeft -= Time.Delta;
    }

    protected override void Aim()
    {
        // courtSide flips the direction: with a positive ZFactor, pushing the axis to 1 lowers Z
        // when courtSide is 1 and raises it when it is -1.
        float step = player.PlayerInput.GetAxis("Move Horizontal") * player.courtSide * Time.Delta * ZFactor;
        if (step != 0)
            player.debugShooting.Position -= new Vector3(0, 0, step);
    }

    /// <summary>
    /// Strength scales only the horizontal part; the lift comes from the curve alone, whatever
    /// height kickDirection had.
    /// </summary>
    protected override Vector3 YCalculator(Vector3 kickDirection, float strength, float chargeFactor) =>
        kickDirection.Flat() * strength + Vector3.UnitY * yCurve.At(chargeFactor);
}
