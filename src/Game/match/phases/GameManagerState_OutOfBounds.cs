namespace Sevens.Match;

/// <summary>The ball is out; the match waits for the throw-in, or for the next phase at once.</summary>
public class GameManagerState_OutOfBounds : GameManagerState
{
    public override void Enter(FSMData? data)
    {
        base.Enter(data);
        game.StopPlay();
    }
}
