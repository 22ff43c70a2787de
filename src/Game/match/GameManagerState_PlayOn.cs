namespace Sevens.Match;

/// <summary>Open play: the clock runs and the lines are watched.</summary>
public class GameManagerState_PlayOn : GameManagerState
{
    /// <summary>A ball that misses the goal by less than this was close.</summary>
    public float closeBallToGoalMagnitude = 13;

    public bool updateClock = true;

    public override void Enter(FSMData? data) => base.Enter(data);

    protected override void OnFrame() { }

    public override void OnManagerTriggerEnter(Collider collider) { }
}
