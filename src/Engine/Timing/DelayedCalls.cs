namespace Sevens.Engine;

/// <summary>
/// Calls scheduled after a delay in game time. Disabling or hiding the owner does not stop them; only destroying it or cancelling
/// does.
/// </summary>
internal sealed class DelayedCalls
{
    private readonly List<Entry> entries = []; // sorted by due time, then by the order of scheduling
    private readonly List<Entry> due = [];

    public void Add(Component owner, float seconds, Action call, string name) => Insert(new Entry(owner, call, name), seconds);

    public void DestroyLater(IMortal it, float seconds)
    {
        Action destroy = it is Component component ? () => component.Destroy() : () => ((SceneObject)it).Destroy();
        Insert(new Entry(it, destroy, ""), seconds);
    }

    /// <param name="name">Null cancels all of the owner's calls, except a delayed destruction.</param>
    public void Cancel(Component owner, string? name)
    {
        Cancel(entries, owner, name);
        Cancel(due, owner, name);
    }

    private static void Cancel(List<Entry> entries, Component owner, string? name)
    {
        foreach (var entry in entries)
        {
            if (entry.Owner == owner && entry.Name != "" && (name == null || entry.IsNamed(name)))
                entry.IsCancelled = true;
        }
    }

    public void Run()
    {
        double now = Game.Current.Clock.GameNow + Clock.Tolerance;
        int count = 0;
        while (count < entries.Count && entries[count].At <= now)
            due.Add(entries[count++]);

        // Remove them before running: a call may schedule new ones, which wait at least until the next frame.
        entries.RemoveRange(0, count);
        for (int i = 0; i < due.Count; i++)
            Run(due[i]);
        due.Clear();
    }

    private static void Run(Entry entry)
    {
        if (entry.IsCancelled || !entry.Owner.IsAlive)
            return;
        try
        {
            entry.Call();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, $"{entry.Owner} in {entry.Name}");
        }
    }

    private void Insert(Entry entry, float seconds)
    {
        entry.At = Game.Current.Clock.Now + seconds;
        int place = entries.Count;
        while (place > 0 && entries[place - 1].At > entry.At)
            place--;
        entries.Insert(place, entry);
    }

    private sealed class Entry(IMortal owner, Action call, string name)
    {
        public double At;
        public bool IsCancelled;

        public IMortal Owner => owner;
        public Action Call => call;
        public string Name => name;

        // The name is the caller's expression, such as "player.GoAuto"; only the part after the last dot is compared.
        public bool IsNamed(string wanted) => name.AsSpan()[(name.LastIndexOf('.') + 1)..].SequenceEqual(wanted);
    }
}
