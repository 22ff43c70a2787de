namespace Sevens.PlayerStates;

/// <summary>Lets the animation of a shot play out; he goes on rolling.</summary>
public class GamePlayerState_AfterShooting : GamePlayerState_WaitAnimation
{
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.mover.SetRunning(false);
    }

    protected override void OnPhysicsStep() { }
}
