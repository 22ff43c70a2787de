namespace Sevens.Match;

/// <summary>The clock stands still until the kicked ball meets a line; from then on it is open play.</summary>
public class GameManagerState_SimplePenaltiesOn : GameManagerState
{
    public float closeBallToGoalMagnitude = 13;

    protected Action? onTimeUpdate;
    protected GamePlayer player = null!;

    /// <param name="data">gamePlayerData: the kicker.</param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    public override void OnManagerTriggerEnter(Collider collider) { }
}
