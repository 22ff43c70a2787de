namespace Sevens.Engine;

/// <summary>
/// Tracks touching collider pairs and sends their enter, stay and exit callbacks. All events are decided before the first
/// callback, so a listener's changes only count from the next step.
/// </summary>
internal abstract class PairTracker
{
    private readonly Dictionary<long, Pair> byNumbers = [];
    private readonly List<Pair> events = [];
    private readonly List<Component> listeners = [];
    private readonly Stack<Pair> pool = [];

    protected List<Pair> Pairs { get; } = [];

    /// <summary>Records that two colliders touch. Returns null if that was already recorded in this step: the first touch counts.</summary>
    /// <param name="time">Seconds from the beginning of the step.</param>
    protected Pair? Record(Collider a, Collider b, float time, bool lasts = true)
    {
        if (b.Number < a.Number)
            (a, b) = (b, a);
        if (!byNumbers.TryGetValue(Key(a, b), out var pair))
        {
            pair = pool.Count > 0 ? pool.Pop() : new Pair();
            pair.A = a;
            pair.B = b;
            byNumbers[Key(a, b)] = pair;
            Pairs.Add(pair);
        }

        if (pair.Touches)
            return null;
        pair.Touches = true;
        pair.Lasts = lasts;
        pair.Time = time;
        pair.HasBall = a.IsBall || b.IsBall;
        return pair;
    }

    private static long Key(Collider a, Collider b) => a.Number << 32 | b.Number;

    /// <summary>Decides each pair's event (enter, stay or exit) and sorts the events.</summary>
    public void DecideEvents(long step)
    {
        int kept = 0;
        for (int i = 0; i < Pairs.Count; i++)
        {
            var pair = Pairs[i];
            bool ends = pair.HasEntered && (!pair.Touches || !pair.Lasts || WasEndedByCode(pair, step));
            bool isGone = !pair.A.IsAlive || !pair.B.IsAlive;
            if (ends || isGone)
                byNumbers.Remove(Key(pair.A, pair.B));
            else
                Pairs[kept++] = pair;

            if (isGone)
            {
                Recycle(pair);
                continue;
            }

            pair.Event = ends ? PairEvent.Exit : pair.HasEntered ? PairEvent.Stay : PairEvent.Enter;
            if (ends)
                pair.Time = 0;
            pair.HasEntered = true;
            pair.Touches = false;
            AddInOrder(pair);
        }

        Pairs.RemoveRange(kept, Pairs.Count - kept);
    }

    // Insertion sort; fast because the order hardly changes between steps.
    private void AddInOrder(Pair pair)
    {
        int place = events.Count;
        while (place > 0 && pair.ComesBefore(events[place - 1]))
            place--;
        events.Insert(place, pair);
    }

    /// <summary>Whether something other than motion ended the touch since the last step, such as disabling a collider.</summary>
    protected abstract bool WasEndedByCode(Pair pair, long step);

    // ---- callbacks

    public void SendCallbacks()
    {
        foreach (var pair in events)
        {
            SendCallbacks(pair, pair.A, pair.B);
            SendCallbacks(pair, pair.B, pair.A);
            if (pair.Event == PairEvent.Exit)
                Recycle(pair);
        }

        events.Clear();
    }

    private void SendCallbacks(Pair pair, Collider own, Collider other)
    {
        var body = own.Group.Body?.Object;
        FindListeners(own.Object);
        if (body != null && body != own.Object)
            FindListeners(body);
        foreach (var listener in listeners)
        {
            if (!listener.IsRunning || !listener.IsAlive || !own.IsAlive || !other.IsAlive)
                continue;
            try
            {
                Call(listener, pair, own, other);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, listener);
            }
        }

        listeners.Clear();
    }

    // Collect the listeners before calling them: a callback may add or destroy components.
    private void FindListeners(SceneObject on)
    {
        foreach (var component in on.Components)
        {
            if (IsListener(component.Class))
                listeners.Add(component);
        }
    }

    protected abstract bool IsListener(ComponentClass type);

    protected abstract void Call(Component listener, Pair pair, Collider own, Collider other);

    private void Recycle(Pair pair)
    {
        pair.HasEntered = false;
        pair.Touches = false;
        pair.A = null!; // or the pooled pair would keep an unloaded scene in memory
        pair.B = null!;
        pool.Push(pair);
    }
}
