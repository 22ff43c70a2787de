namespace Sevens.PlayerStates;

/// <summary>Passes a ball that nobody has, first time.</summary>
public class GamePlayerState_LoosePassing : GamePlayerState_Passing
{
    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnFrame() => base.OnFrame();

    protected override bool CancelButton() => false;

    protected override void ShootAnimation(float charge, Vector3 velocity, bool direct) => base.ShootAnimation(charge, velocity, direct);
}
