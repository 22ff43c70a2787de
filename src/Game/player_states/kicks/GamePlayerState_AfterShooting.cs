namespace Sevens.PlayerStates;

/// <summary>Waits for the end of a shot's animation, while he keeps his velocity.</summary>
public class GamePlayerState_AfterShooting : GamePlayerState_WaitAnimation
{
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.mover.SetRunning(false);
    }

    protected override void OnPhysicsStep() { }
}
