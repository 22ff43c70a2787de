namespace Sevens.Match;

/// <summary>
/// Keeps exactly one of an owner's states enabled. States may ask for another one while they are entered or left;
/// whoever asks last is the current one.
/// </summary>
/// <typeparam name="T">The owner's family of states.</typeparam>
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

    /// <summary>Finds the states on the owner and on whatever is active below it, and switches them all off.</summary>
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

    /// <summary>None before the first change.</summary>
    public State? CurrentState => currentState;

    public State? PreviousState => previousState;

    /// <summary>The current state may be entered afresh: it is left first and becomes its own predecessor.</summary>
    public void SetState<S>(FSMData? data) where S : T => Change(Find(typeof(S)), data);

    public S GetState<S>() where S : T => (S)Find(typeof(S));

    /// <summary>Back to where it came from; twice leads to the same state again.</summary>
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

        // Whoever handed over while it was still being entered may have enabled itself afterwards.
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

        // Its farewell brought another state, which has to go as well.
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

    /// <summary>The type keeps its low 4 bits, the number its low 12.</summary>
    public static ushort Codificate(ushort type, ushort number) => (ushort)((type & 15) | (number << 4));

    public static void Decode(ushort code, out ushort number, out ushort type)
    {
        number = (ushort)(code >> 4);
        type = (ushort)(code & 15);
    }

    public static ushort GetParameterFromFSMData(FSMData? data) => 0;

    public static FSMData GetFSMDataFromParameter(ushort parameter) => new();
}
