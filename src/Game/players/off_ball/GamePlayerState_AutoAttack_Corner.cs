namespace Sevens.Players;

/// <summary>AI attacker at a corner: stays around the spot where he was placed, and goes for the cross if he stands best. Defenders do not move at all.</summary>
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
