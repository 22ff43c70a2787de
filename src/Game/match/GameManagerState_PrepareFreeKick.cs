namespace Sevens.Match;

/// <summary>
/// Leads from a ball behind the goal line to a corner or a goal kick: a short wait, a black screen, and behind it
/// ball and kicker take their places. What comes then is up to the kind of kick.
/// </summary>
public class GameManagerState_PrepareFreeKick : GameManagerState
{
    /// <summary>Seconds until the screen begins to darken.</summary>
    public float duration = 1;

    protected float counter;
    protected Vector3 position;
    protected GamePlayer player = null!;

    /// <summary>The ball's place among the manager's goalKickPoints.</summary>
    protected int nodeId;

    /// <param name="data">vector3Data: the kicker's place; intData: number of the ball's place; gamePlayerData: the kicker.</param>
    public override void Enter(FSMData? data) => base.Enter(data);

    public override void Leave() => base.Leave();

    protected override void OnFrame() { }

    protected virtual void KickerNextState() => player.SetState<GamePlayerState_FreeKick>(null);

    protected virtual void NextState() => game.SetState<GameManagerState_GoalKick>(null);

    /// <summary>A last arrangement of the others.</summary>
    protected virtual void OnReady(int attackingTeam) { }
}
