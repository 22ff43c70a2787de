namespace Sevens.Match;

/// <summary>Base class of the referee's states.</summary>
public abstract partial class RefereeState : State
{
    /// <summary>Null until the first <c>Enter</c>: the state set is created before it is attached to a referee.</summary>
    protected Referee? player;

    protected override void OnCreated() => player = Object.GetAbove<Referee>();
}
