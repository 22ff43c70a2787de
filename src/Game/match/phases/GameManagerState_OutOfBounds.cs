namespace Sevens.Match;

/// <summary>The ball is out of play. Throw-ins wait in this phase; corners and goal kicks only pass through it.</summary>
public class GameManagerState_OutOfBounds : GameManagerState
{
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        game.StopPlay();
    }
}
