namespace Sevens.Players;

/// <summary>
/// Idle: stands until his state is changed. It is also the initial state, entered before mover and animator exist.
/// </summary>
public class GamePlayerState_Iddle : GamePlayerState
{
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        player.rb.Velocity = Vector3.Zero;
        player.mover?.SetMovementMethod(-1);
        player.mover?.SetRunning(false);
        player.AddToGround();
        player.animationDemo?.GoIdle();
    }

    protected override void OnFrame() => player.animationDemo.GoIdle();
}
