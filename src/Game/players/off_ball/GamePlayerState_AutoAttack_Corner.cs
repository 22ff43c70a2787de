namespace Sevens.Players;

/// <summary>AI attacker at a corner: stays around the spot where he was placed, and goes for the cross if he stands best. Defenders do not move at all.</summary>
public class GamePlayerState_AutoAttack_Corner : GamePlayerState_AutoAttack
{
    /// <summary>Squared distance from his spot at which he turns back: evading his marker, he would leave the box before the cross.</summary>
    private const float Strays = 9;

    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        allowRun = false;
        player.rb.Velocity = Vector3.Zero;
        player.animator.FadeTo("Standing Idle (1)");
        player.mover.StopMovement();
        refPivotPoint = player.Transform.Position.Flat();
    }

    protected override Vector3 getWaipointDirection()
    {
        if (player.isDefender)
            return Vector3.Zero;
        var back = refPivotPoint - player.Transform.Position.Flat();
        return back.LengthSquared() > Strays && !ball.Dribbler.Exists() ? back : base.getWaipointDirection();
    }
}
