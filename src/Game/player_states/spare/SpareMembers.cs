namespace Sevens.PlayerStates;

// Single operations that nothing calls, of classes that the game uses.

public partial class GamePlayerState_PenaltyKick
{
    /// <summary>Leaves this state after a delay, for the tutorial.</summary>
    public IEnumerator<Wait> TutorialLeave()
    {
        yield return Wait.Seconds(1.5f);
        Leave();
    }
}
