namespace Sevens.Engine;

/// <summary>
/// Tracks touching collider pairs and sends their enter, stay and exit callbacks. All events are decided before the first
/// callback, so a listener's changes only count from the next step.
/// </summary>
internal abstract class PairBook
{
    private readonly Dictionary<long, Pair> byNumbers = [];
    private readonly List<Pair> news = [];
    private readonly List<Component> listeners = [];
    private readonly Stack<Pair> spare = [];

    protected List<Pair> Pairs { get; } = [];

    /// <summary>Records that two colliders touch. Returns null if that was already recorded in this step: the first touch counts.</summary>
    /// <param name="when">Seconds from the beginning of the step.</param>
    protected Pair? Note(Collider a, Collider b, float when, bool lasts = true)
    {
        if (b.Number < a.Number)
            (a, b) = (b, a);
        if (!byNumbers.TryGetValue(Key(a, b), out var pair))
        {
            pair = spare.Count > 0 ? spare.Pop() : new Pair();
            (pair.A, pair.B) = (a, b);
            byNumbers[Key(a, b)] = pair;
            Pairs.Add(pair);
        }

        if (pair.Touches)
            return null;
        pair.Touches = true;
        pair.Lasts = lasts;
        pair.When = when;
        pair.IsOfBall = a.IsBall || b.IsBall;
        return pair;
    }

    private static long Key(Collider a, Collider b) => a.Number << 32 | b.Number;

    /// <summary>Decides each pair's event (enter, stay or exit) and sorts the events.</summary>
    public void Conclude(long round)
    {
        int kept = 0;
        for (int i = 0; i < Pairs.Count; i++)
        {
            var pair = Pairs[i];
            bool ends = pair.IsOpen && (!pair.Touches || !pair.Lasts || IsBroken(pair, round));
            bool isGone = !pair.A.IsAlive || !pair.B.IsAlive;
            if (ends || isGone)
                byNumbers.Remove(Key(pair.A, pair.B));
            else
                Pairs[kept++] = pair;

            if (isGone)
            {
                Drop(pair);
                continue;
            }

            pair.News = ends ? PairNews.Exit : pair.IsOpen ? PairNews.Stay : PairNews.Enter;
            if (ends)
                pair.When = 0;
            pair.IsOpen = true;
            pair.Touches = false;
            AddInOrder(pair);
        }

        Pairs.RemoveRange(kept, Pairs.Count - kept);
    }

    // Insertion sort; fast because the order hardly changes between steps.
    private void AddInOrder(Pair pair)
    {
        int place = news.Count;
        while (place > 0 && pair.ComesBefore(news[place - 1]))
            place--;
        news.Insert(place, pair);
    }

    /// <summary>Whether something other than motion ended the touch since the last step, such as disabling a collider.</summary>
    protected abstract bool IsBroken(Pair pair, long round);

    // ---- callbacks

    public void Tell()
    {
        foreach (var pair in news)
        {
            Tell(pair, pair.A, pair.B);
            Tell(pair, pair.B, pair.A);
            if (pair.News == PairNews.Exit)
                Drop(pair);
        }

        news.Clear();
    }

    private void Tell(Pair pair, Collider own, Collider other)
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
            if (Hears(component.Class))
                listeners.Add(component);
        }
    }

    protected abstract bool Hears(ComponentClass kind);

    protected abstract void Call(Component listener, Pair pair, Collider own, Collider other);

    private void Drop(Pair pair)
    {
        pair.IsOpen = pair.Touches = false;
        (pair.A, pair.B) = (null!, null!); // or the pooled pair would keep an unloaded scene in memory
        spare.Push(pair);
    }
}
