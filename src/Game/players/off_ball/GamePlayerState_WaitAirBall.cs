namespace Sevens.Players;

/// <summary>Goes where a high ball will come down and waits for it.</summary>
public class GamePlayerState_WaitAirBall : GamePlayerState_GoToPosition
{
    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnFrame() => base.OnFrame();
}
