namespace Sevens.Match;

/// <summary>
/// Finite state machine: keeps exactly one of an owner's state components enabled. It is re-entrant: <c>Enter</c> and
/// <c>Leave</c> may change state themselves.
/// </summary>
/// <typeparam name="T">The base class of the owner's states.</typeparam>
public sealed class FiniteStateMachine<T> where T : State
{
    public const string PASS = "pass";
    public const ushort PASS_PARAM = 100;
    public const string SHOT = "shot";
    public const ushort SHOT_PARAM = 101;
    public const string LOB = "lob";
    public const ushort LOB_PARAM = 102;
    public const string TRIANGLE = "Triangle";
    public const ushort TRIANGLE_PARAM = 103;
    public const ushort FLOAT_MULTIP = 1000;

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

    /// <summary>Returns to the previous state. Only one is remembered, so calling it twice toggles.</summary>
    public void SetPreviousState(FSMData? data)
    {
        if (previousState == null)
            throw new InvalidOperationException($"{owner.Name} has no previous state to return to.");
        Change(Find(previousState.GetType()), data);
    }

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

    // ---- states by number, packed into 16 bits

    /// <param name="parameter">One of the codes above.</param>
    public void SetRemoteState(ushort number, ushort parameter)
    {
        if (!intToState.TryGetValue(number, out var state))
            throw new InvalidOperationException($"{owner.Name} has no state number {number}.");
        Change(state, GetFSMDataFromParameter(parameter));
    }

    /// <summary>Packs the type into the low 4 bits and the number into the high 12.</summary>
    public static ushort Codificate(ushort type, ushort number) => (ushort)((type & 15) | (number << 4));

    public static void Decode(ushort code, out ushort number, out ushort type)
    {
        number = (ushort)(code >> 4);
        type = (ushort)(code & 15);
    }

    public static ushort GetParameterFromFSMData(FSMData? data) => 0;

    public static FSMData GetFSMDataFromParameter(ushort parameter) => new();
}
