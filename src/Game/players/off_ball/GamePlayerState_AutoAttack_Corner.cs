namespace Sevens.Players;

/// <summary>Waits for his side's corner where he was placed; defenders do not move.</summary>
public class GamePlayerState_AutoAttack_Corner : GamePlayerState_AutoAttack
{
    public override void Enter(FSMData? data) => base.Enter(data);

    protected override Vector3 getWaipointDirection() => player.isDefender ? Vector3.Zero : base.getWaipointDirection();
}
