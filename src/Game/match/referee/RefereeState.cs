namespace Sevens.Match;

/// <summary>What the referee is doing.</summary>
public abstract class RefereeState : State
{
    /// <summary>None until the first entry: a state set is created before it is given to somebody.</summary>
    protected Referee? player;

    protected override void OnCreated() => player = Object.GetAbove<Referee>();

    public virtual void OnPlayerTriggerEnter(Collider collider) { }
}
