namespace Sevens.Match;

/// <summary>Full time: on to the result, to penalties, or to the question which of them.</summary>
public class GameManagerState_SecondTimeEnd : GameManagerState_TimeEnd
{
    public Template confirmPenaltiesPrefab = null!;
    public controllersManager controllersMan = null!;
    public pauseGame pauseManager = null!;

    protected bool finalized;

    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnNextState() { }

    /// <param name="goToRemachDirectly">The match is played again.</param>
    public IEnumerator<Wait> GoToEndGame(float delay, bool goToRemachDirectly = false, bool goToMenuDirectly = false)
    {
        yield break;
    }

    public IEnumerator<Wait> GotoPenalties(float delay)
    {
        yield break;
    }

    public IEnumerator<Wait> showPenaltiesConfirmation()
    {
        yield break;
    }
}
