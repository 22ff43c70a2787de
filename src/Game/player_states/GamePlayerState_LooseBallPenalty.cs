namespace Sevens.PlayerStates;

/// <summary>A person's penalty: he aims sideways, and the charge shows at the bottom of the screen.</summary>
public class GamePlayerState_LooseBallPenalty : GamePlayerState_LooseBallStrike
{
    protected Image? shootBar;

    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void Aim() { }

    protected override Vector3 YCalculator(Vector3 kickDirection, float strength, float chargeFactor) => kickDirection.Flat() * strength;
}
