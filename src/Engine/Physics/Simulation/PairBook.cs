namespace Sevens.Engine;

/// <summary>
/// Keeps account of colliders that touch: who began to, still does, no longer does, and who has to hear of it.
/// All of it is settled before the first listener is called, so that what a listener changes counts from the next step.
/// </summary>
internal abstract class PairBook
{
    private readonly Dictionary<long, Pair> byNumbers = [];
    private readonly List<Pair> news = [];
    private readonly List<Component> listeners = [];
    private readonly Stack<Pair> spare = [];

    protected List<Pair> Pairs { get; } = [];

    /// <summary>Says that two colliders touch. Nothing comes back when that was known in this step: the first touch counts.</summary>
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

    /// <summary>Decides what there is to tell, and in which order.</summary>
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

    // Hardly anything has changed places since the last step, so this is quicker than it looks.
    private void AddInOrder(Pair pair)
    {
        int place = news.Count;
        while (place > 0 && pair.ComesBefore(news[place - 1]))
            place--;
        news.Insert(place, pair);
    }

    /// <summary>Whether something ended the touch since the last step, though the shapes may touch again.</summary>
    protected abstract bool IsBroken(Pair pair, long round);

    // ---- telling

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

    // Listed first: a listener may add or end components.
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
        (pair.A, pair.B) = (null!, null!); // or it would hold a whole scene that is gone
        spare.Push(pair);
    }
}
