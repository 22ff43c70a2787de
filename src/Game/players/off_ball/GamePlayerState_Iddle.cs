namespace Sevens.Players;

/// <summary>Stands until somebody tells him otherwise. Every footballer begins like this, before he has a mover or an animator.</summary>
public class GamePlayerState_Iddle : GamePlayerState
{
    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnFrame() => player.animationDemo.GoIdle();
}
