/*
 * Builds a small tree of states under one owner and lets a FiniteStateMachine switch between them.
 * Every Enter and Leave of a test state writes to a shared log, so the tests can check the order
 * of calls, while Enabled shows which states are really on. To provoke nested changes, B can call
 * Next at a chosen moment of its own entry or exit. The constructor builds the tree before the
 * machine, which looks for its states below the owner.
 */
namespace Sevens.Tests.Match;

/// <summary>Re-entrant state changes: exactly one state must be enabled afterwards.</summary>
public class FiniteStateMachineTests
{
    private readonly SceneObject owner;
    private readonly FiniteStateMachine<TestState> machine;
    private readonly List<string> log = [];

    /// <summary>
    /// The states differ on purpose: A sits on the owner, B and C on a child, B starts switched
    /// off, and Hidden lies below an inactive object. The machine must cope with all of these
    /// places and initial values.
    /// </summary>
    public FiniteStateMachineTests()
    {
        Game.Reset();
        owner = new SceneObject("owner");
        owner.Add<A>(it => it.Log = log);
        var set = new SceneObject("states", owner);
        set.Add<B>(it =>
        {
            it.Log = log;
            it.Enabled = false;
        });
        set.Add<C>(it => it.Log = log);
        new SceneObject("shelf", owner) { Active = false }.Add<Hidden>(it => it.Log = log);
        machine = new FiniteStateMachine<TestState>(owner);
    }

    [Fact]
    public void Nothing_is_on_before_the_first_change()
    {
        Assert.Equal("", Enabled());
        Assert.Null(machine.CurrentState);

        machine.SetState<A>(null);

        Assert.Equal("A", Enabled());
        Assert.Null(machine.PreviousState);
    }

    /// <summary>
    /// The state is left and entered again, not ignored, and counts as its own predecessor.
    /// </summary>
    [Fact]
    public void A_state_may_follow_itself()
    {
        machine.SetState<A>(null);
        machine.SetState<A>(null);

        Assert.Equal("+A -A +A", string.Join(' ', log));
        Assert.Equal("A", Enabled());
        Assert.Same(machine.CurrentState, machine.PreviousState);
    }

    /// <summary>
    /// When B hands over before its own entry, C is entered first and B's Enter finishes late, yet
    /// only C may stay on. When B hands over while it is left for A, the nested change to C
    /// completes first, and then the outer one leaves C and enters A. B must not be left a second
    /// time there, or it would hand over without end.
    /// </summary>
    [Theory]
    // when B changes to C -> the calls of Enter (+) and Leave (-), the current and the previous state
    [InlineData(Moment.Entering, "+A -A +B -B +C", "C", "B")]
    [InlineData(Moment.BeforeItsOwnEntry, "+A -A -B +C +B", "C", "B")]
    [InlineData(Moment.Leaving, "+A -A +B -B +C -C +A", "A", "C")]
    public void States_may_hand_over_while_they_are_entered_or_left(Moment moment, string expected, string current, string previous)
    {
        var b = owner.GetBelow<B>()!;
        b.HandsOver = moment;
        b.Next = () => machine.SetState<C>(null);

        machine.SetState<A>(null);
        machine.SetState<B>(null);
        // Only this case needs a third change, since B has to be left before it can hand over.
        if (moment == Moment.Leaving)
            machine.SetState<A>(null);

        Assert.Equal(expected, string.Join(' ', log));
        Assert.Equal(current, Enabled());
        Assert.Equal((current, previous), (machine.CurrentState!.GetType().Name, machine.PreviousState!.GetType().Name));
    }

    /// <summary>
    /// Leave isn't called on a destroyed state, hence no "-A" in the log, but the reference to it
    /// is kept as the previous state.
    /// </summary>
    [Fact]
    public void A_destroyed_state_is_not_left_but_remembered()
    {
        machine.SetState<A>(null);
        var a = machine.CurrentState!;
        a.Destroy();

        machine.SetState<B>(null);

        Assert.Equal("+A +B", string.Join(' ', log));
        Assert.Same(a, machine.PreviousState);
    }

    /// <summary>
    /// The machine remembers one step and no history: from B it goes back to A, and from there to B
    /// again.
    /// </summary>
    [Fact]
    public void Going_back_twice_leads_to_the_same_state()
    {
        machine.SetState<A>(null);
        machine.SetState<B>(null);

        machine.SetPreviousState(null);
        Assert.Equal("A", Enabled());
        machine.SetPreviousState(null);

        Assert.Equal("B", Enabled());
        Assert.Same(machine.GetState<A>(), machine.PreviousState);
    }

    [Fact]
    public void States_of_hidden_objects_do_not_belong_to_it() =>
        Assert.Contains("Hidden", Assert.Throws<InvalidOperationException>(() => machine.SetState<Hidden>(null)).Message);

    /// <summary>
    /// Entering and leaving happens without allocation once both states have been used, which the
    /// two changes before the measurement see to.
    /// </summary>
    [Fact]
    public void Ten_thousand_changes_need_no_memory()
    {
        // Each change logs two entries, so 10,000 changes and the 3 earlier entries make 20,003.
        // With this capacity the list never has to grow during the measurement.
        log.Capacity = 50_000;
        machine.SetState<A>(null);
        machine.SetState<B>(null);
        long before = GC.GetAllocatedBytesForCurrentThread();

        for (int i = 0; i < 5000; i++)
        {
            machine.SetState<A>(null);
            machine.SetState<B>(null);
        }

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// Numbers count from zero in the order A, B, C, so 1 means B. The code keeps the type in the
    /// lower four bits and the number above them: 5 * 16 + 3 = 83. A type needs to be below 16 to
    /// come back unchanged: 17 already contains the bit that number 1 sets, and the result is 17
    /// again.
    /// </summary>
    [Fact]
    public void States_have_numbers_that_fit_a_short_code()
    {
        machine.SetRemoteState(1, 0);
        Assert.Equal("B", Enabled());

        Assert.Equal(83, FiniteStateMachine<TestState>.Codificate(3, 5));
        FiniteStateMachine<TestState>.Decode(83, out ushort number, out ushort type);
        Assert.Equal((5, 3), (number, type));
        Assert.Equal(17, FiniteStateMachine<TestState>.Codificate(17, 1));
    }

    /// <summary>
    /// Lists all enabled states below the owner, so two that are on at once would show up as "B C"
    /// and fail a comparison with one name.
    /// </summary>
    private string Enabled()
    {
        var states = new List<TestState>();
        owner.GetAllBelow(states);
        return string.Join(' ', states.Where(state => state.Enabled).Select(state => state.GetType().Name));
    }

    /// <summary>
    /// Never comes first and is thus the default, which keeps states without a Next from calling
    /// it.
    /// </summary>
    public enum Moment { Never, Entering, BeforeItsOwnEntry, Leaving }

    /// <summary>
    /// The log entry is written before the base call, and the position of Next around them fixes
    /// the order the tests expect.
    /// </summary>
    private abstract class TestState : State
    {
        public List<string> Log = null!;
        public Moment HandsOver;
        public Action? Next;

        public override void Enter(FSMData? data)
        {
            if (HandsOver == Moment.BeforeItsOwnEntry)
                Next!();
            Log.Add(Entry);
            base.Enter(data);
            if (HandsOver == Moment.Entering)
                Next!();
        }

        public override void Leave()
        {
            Log.Add(Exit);
            base.Leave();
            if (HandsOver == Moment.Leaving)
                Next!();
        }

        protected abstract string Entry { get; }
        protected abstract string Exit { get; }
    }

    private sealed class A : TestState
    {
        protected override string Entry => "+A";
        protected override string Exit => "-A";
    }

    private sealed class B : TestState
    {
        protected override string Entry => "+B";
        protected override string Exit => "-B";
    }

    private sealed class C : TestState
    {
        protected override string Entry => "+C";
        protected override string Exit => "-C";
    }

    private sealed class Hidden : TestState
    {
        protected override string Entry => "+Hidden";
        protected override string Exit => "-Hidden";
    }
}
