namespace Sevens.Match;

/// <summary>
/// Base class of state machine states: a match phase, a footballer's action, the ball's state. It is enabled only while
/// it is current, so its frame callbacks run only then.
/// </summary>
public abstract class State : Component
{
    /// <param name="data">Arguments of the change; each state says what it reads.</param>
    public virtual void Enter(FSMData? data) => Enabled = true;

    public virtual void Leave() => Enabled = false;
}
