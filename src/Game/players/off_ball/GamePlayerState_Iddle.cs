namespace Sevens.Players;

/// <summary>Stands until somebody tells him otherwise. Every footballer begins like this, before he has a mover or an animator.</summary>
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
