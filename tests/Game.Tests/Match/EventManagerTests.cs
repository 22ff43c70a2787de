/*
 * Raises events through the static EventManager and records what each listener hears in one shared
 * list, so that a single comparison covers order, number and payload. The bus outlives a test, and
 * therefore the constructor resets the game; xUnit creates a new instance, and so an empty list,
 * for each test. Raise passes its number as intData, which First and Second append to their names.
 */
namespace Sevens.Tests.Match;

/// <summary>The event bus, which sound, cameras and statistics depend on.</summary>
public class EventManagerTests
{
    private readonly List<string> heard = [];

    public EventManagerTests() => Game.Reset();

    [Fact]
    public void Listeners_hear_in_the_order_they_came_and_as_often_as_they_subscribed()
    {
        EventManager.StartListening(GameEvents.Goal, First);
        EventManager.StartListening(GameEvents.Goal, Second);
        EventManager.StartListening(GameEvents.Goal, First);
        Raise("goal", 1);
        // Removes just one of the two subscriptions, the earlier one: afterwards Second hears
        // before First.
        EventManager.StopListening(GameEvents.Goal, First);
        Raise("goal", 2);
        Raise("nobody cares", 3);

        Assert.Equal(["first 1", "second 1", "first 1", "second 2", "first 2"], heard);
    }

    /// <summary>
    /// Two bad neighbours come before First: a component whose object is destroyed and a handler
    /// that throws. The first must be skipped, and the exception must not end the round.
    /// </summary>
    [Fact]
    public void Whoever_is_gone_or_fails_keeps_nobody_else_from_hearing()
    {
        var ghost = new SceneObject("ghost").Add<Listener>();
        ghost.Heard = heard;
        EventManager.StartListening(GameEvents.Goal, ghost.Hear);
        EventManager.StartListening(GameEvents.Goal, _ => throw new InvalidOperationException("a bad listener"));
        EventManager.StartListening(GameEvents.Goal, First);
        ghost.Object.Destroy();

        Raise("goal", 1);

        Assert.Equal(["first 1"], heard);
    }

    /// <summary>
    /// The nested event is delivered at once, so "first 7" comes before "second 1". Leaving in
    /// mid-round must not make the bus skip Second, and the next goal no longer reaches the one who
    /// left.
    /// </summary>
    [Fact]
    public void A_listener_may_leave_and_raise_events_in_the_middle_of_one()
    {
        EventManager.StartListening(GameEvents.Goal, LeavesAndCheers);
        EventManager.StartListening(GameEvents.Goal, Second);
        EventManager.StartListening("cheer", First);

        Raise("goal", 1);
        Raise("goal", 2);

        Assert.Equal(["first 7", "second 1", "second 2"], heard);
    }

    /// <summary>
    /// Ten records are handed out in turn, so the eleventh request returns the first one with its
    /// old values cleared. A listener that needs data for longer must copy it.
    /// </summary>
    [Fact]
    public void Records_come_round_again_after_ten()
    {
        var first = EventManager.Instance.GetEventData(intData: 1, stringData: "old");
        for (int i = 0; i < 9; i++)
            Assert.NotSame(first, EventManager.Instance.GetEventData());

        var again = EventManager.Instance.GetEventData(floatData: 2);

        Assert.Same(first, again);
        Assert.Equal((0, "", 2f), (again.intData, again.stringData, again.floatData));
    }

    [Fact]
    public void An_id_tells_whether_somebody_listens()
    {
        Assert.False(EventManager.CheckActive("purse"));
        EventManager.StartListening("addCoins", First, "purse");
        Assert.True(EventManager.CheckActive("purse"));
        EventManager.StopListening("addCoins", First, "purse");
        Assert.False(EventManager.CheckActive("purse"));
    }

    /// <summary>
    /// The first event runs outside the measurement, so that one-time allocations don't count; it
    /// is also why the total is 10,001.
    /// </summary>
    [Fact]
    public void Ten_thousand_events_need_no_memory()
    {
        int count = 0;
        EventManager.StartListening("touch", _ => count++);
        Raise("touch", 0);
        long before = GC.GetAllocatedBytesForCurrentThread();

        for (int i = 0; i < 10_000; i++)
            Raise("touch", i);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(10_001, count);
    }

    private static void Raise(string name, int number) => EventManager.TriggerEvent(name, intData: number);

    private void First(EventData data) => heard.Add("first " + data.intData);

    private void Second(EventData data) => heard.Add("second " + data.intData);

    private void LeavesAndCheers(EventData data)
    {
        EventManager.StopListening(GameEvents.Goal, LeavesAndCheers);
        Raise("cheer", 7);
    }

    /// <summary>
    /// Being a component, it can be destroyed together with its object while the bus still holds
    /// its handler.
    /// </summary>
    private sealed class Listener : Component
    {
        public List<string> Heard = null!;

        public void Hear(EventData data) => Heard.Add("ghost");
    }
}
