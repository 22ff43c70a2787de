namespace Sevens.Match;

/// <summary>
/// What somebody is doing: a phase of the match, an action of a footballer, the flight of the ball.
/// It is enabled exactly while it is the current one, so its callbacks run only then.
/// </summary>
public abstract class State : Component
{
    /// <param name="data">Arguments of the change; each state says what it reads.</param>
    public virtual void Enter(FSMData? data) => Enabled = true;

    public virtual void Leave() => Enabled = false;
}
