namespace Sevens.Players;

/// <summary>Stands for some seconds.</summary>
public class GamePlayerState_StayAWhile : GamePlayerState_GoToBallAWhile
{
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.rb.Velocity = player.rb.Velocity.Flat();
        player.animator.FadeTo("Standing Idle (1)");
    }

    protected override void OnPhysicsStep() { }
}
