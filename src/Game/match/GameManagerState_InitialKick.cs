namespace Sevens.Match;

/// <summary>Everybody waits in his own half until the kick-off has been taken.</summary>
public class GameManagerState_InitialKick : GameManagerState
{
    public SceneObject middleBarrier = null!;

    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();
}
