namespace Sevens.Match;

/// <summary>
/// Finite state machine: keeps exactly one of an owner's state components enabled. It is re-entrant: <c>Enter</c> and
/// <c>Leave</c> may change state themselves.
/// </summary>
/// <typeparam name="T">The base class of the owner's states.</typeparam>
public sealed partial class FiniteStateMachine<T> where T : State
{
    private readonly SceneObject owner;
    private readonly Dictionary<Type, State> states = [];
    private readonly Dictionary<State, ushort> stateToInt = [];
    private readonly Dictionary<ushort, State> intToState = [];
    private State? currentState;
    private State? previousState;
    private State? leaving;
    private int changes;

    /// <summary>Collects the states on the owner and its active children, and disables them all.</summary>
    public FiniteStateMachine(SceneObject owner)
    {
        this.owner = owner;
        var found = new List<State>();
        owner.GetAllBelow(found);
        foreach (var state in found)
        {
            states[state.GetType()] = state;
            state.Enabled = false;
            ushort number = (ushort)stateToInt.Count;
            stateToInt[state] = number;
            intToState[number] = state;
        }
    }

    /// <summary>Null before the first state is set.</summary>
    public State? CurrentState => currentState;

    public State? PreviousState => previousState;

    /// <summary>
    /// Changes state. Setting the current state again runs its <c>Leave</c> and <c>Enter</c>, and makes it the previous
    /// state too.
    /// </summary>
    public void SetState<S>(FSMData? data) where S : T => Change(Find(typeof(S)), data);

    public S GetState<S>() where S : T => (S)Find(typeof(S));

    private State Find(Type kind) =>
        states.TryGetValue(kind, out var state) ? state : throw new InvalidOperationException($"{owner.Name} has no state {kind.Name}. Is it part of the state set?");

    private void Change(State next, FSMData? data)
    {
        LeaveCurrent();
        previousState = currentState;
        currentState = next;
        changes++;
        next.Enter(data);

        // If Enter changed state again and called base.Enter afterwards, the old state is still enabled.
        if (currentState != next)
            next.Enabled = false;
    }

    private void LeaveCurrent()
    {
        var left = currentState;
        if (!left.Exists() || left == leaving)
            return;
        int before = changes;
        leaving = left;
        left.Leave();
        leaving = null;

        // Leave entered another state, which must be left too.
        if (changes != before)
            LeaveCurrent();
    }
}
