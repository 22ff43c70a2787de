namespace Sevens.Match;

/// <summary>Follows a kick of the shoot-out to goal, miss or time-out.</summary>
public class GameManagerState_PenaltiesOn : GameManagerState
{
    /// <summary>Seconds until the kick counts as missed.</summary>
    protected float timerToForceMiss;

    protected GamePlayer? kicker;
    protected int team;
    protected GamePlayer? goalie;

    /// <param name="data">intData: the kicker's side; gamePlayerData: the kicker.</param>
    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnFrame() { }

    public override void OnManagerTriggerEnter(Collider collider) { }

    public void SetTimer(float seconds) => timerToForceMiss = seconds;

    /// <summary>On to the next kick, or to the end.</summary>
    /// <param name="subject">Who celebrates if it was the last one.</param>
    protected void RedirectGoal(GamePlayer? subject) { }

    /// <summary>Kicks of the first five that the trailing side still has.</summary>
    protected int ShotsLeft(bool homeWins)
    {
        var board = game.GetPenaltiesMgr();
        return 5 - (homeWins ? board.awayTurns : board.homeTurns);
    }
}
