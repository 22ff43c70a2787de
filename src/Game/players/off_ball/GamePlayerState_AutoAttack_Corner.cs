namespace Sevens.Players;

/// <summary>Waits for his side's corner where he was placed; defenders do not move.</summary>
public class GamePlayerState_AutoAttack_Corner : GamePlayerState_AutoAttack
{
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        allowRun = false;
        player.rb.Velocity = Vector3.Zero;
        player.animator.FadeTo("Standing Idle (1)");
        player.mover.StopMovement();
        refPivotPoint = player.Transform.Position.Flat();
    }

    protected override Vector3 getWaipointDirection() => player.isDefender ? Vector3.Zero : base.getWaipointDirection();
}
