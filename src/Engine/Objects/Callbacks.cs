/*
 * Keeps one sorted component list per pass hook and walks it when Run is called for that hook.
 * Join and Leave don't touch the order being walked: Join queues the component, Leave raises a
 * flag, and Tidy applies both at the start of that list's next Run. A first frame comes from
 * RunFirstFrames, or from Run if that reaches the component earlier.
 */
namespace Sevens.Engine;

/// <summary>
/// Calls one lifecycle hook on all running components, in execution order. A component enabled during a pass is first called in
/// the next one; one disabled before its turn is skipped.
/// </summary>
internal sealed class Callbacks
{
    /// <summary>
    /// Hooks serve as list indexes, so the pass hooks must stay first in the enum, with DebugGui
    /// (3) last among them: 4 lists.
    /// </summary>
    private const int Passes = (int)Hook.DebugGui + 1;

    private readonly CallbackList[] lists = new CallbackList[Passes];
    private readonly List<Component> newcomers = [];
    private readonly List<Component> beginning = [];
    private long pass;

    public Callbacks()
    {
        for (int i = 0; i < Passes; i++)
            lists[i] = new CallbackList((Hook)i);
    }

    public void Join(Component component)
    {
        // A component enabled during pass 7 is stamped 7 and skipped until pass 8. The stamp
        // matters for one disabled and enabled again mid-pass, since it is still in members.
        component.JoinedInPass = pass;
        foreach (var list in lists)
        {
            if (component.Class.Has(list.Hook))
                list.Join(component);
        }

        if (!component.HadFirstFrame)
            newcomers.Add(component);
    }

    public void Leave(Component component)
    {
        foreach (var list in lists)
        {
            if (component.Class.Has(list.Hook))
                list.HasLeavers = true;
        }
    }

    public void Run(Hook hook) => lists[(int)hook].Run(++pass);

    public void RunFirstFrames()
    {
        // First-frame hooks may enable more components, which land in newcomers while beginning is
        // walked. One not running at its turn is dropped; Join queues it again when it is next
        // enabled.
        while (newcomers.Count > 0)
        {
            beginning.AddRange(newcomers);
            newcomers.Clear();
            beginning.Sort(static (a, b) => a.Number.CompareTo(b.Number));
            foreach (var component in beginning)
            {
                if (component.IsRunning && component.IsAlive)
                    component.RunFirstFrame();
            }

            beginning.Clear();
        }
    }

    private sealed class CallbackList(Hook hook)
    {
        private readonly List<Component> members = [];
        private readonly List<Component> joining = [];

        public Hook Hook => hook;
        public bool HasLeavers { get; set; }

        private int Mark => 1 << (int)hook;

        public void Join(Component component)
        {
            if ((component.ListedIn & Mark) != 0)
                return; // still listed: it was disabled and enabled again before the clean-up
            component.ListedIn |= Mark;
            joining.Add(component);
        }

        public void Run(long pass)
        {
            Tidy();
            int next = 0;
            while (next < members.Count)
            {
                try
                {
                    // The index advances before the hook runs, so after an exception the outer
                    // loop resumes behind the component that threw.
                    while (next < members.Count)
                    {
                        var component = members[next++];
                        if (!component.IsRunning || !component.IsAlive || component.JoinedInPass == pass)
                            continue;
                        if (!component.HadFirstFrame)
                            component.RunFirstFrame();
                        component.Invoke(hook);
                    }
                }
                catch (Exception exception)
                {
                    Log.Exception(exception, members[next - 1]);
                }
            }
        }

        private void Tidy()
        {
            if (HasLeavers)
            {
                HasLeavers = false;
                RemoveLeavers(members);
                RemoveLeavers(joining);
            }

            foreach (var component in joining)
                members.Insert(PlaceOf(component), component);
            joining.Clear();
        }

        private void RemoveLeavers(List<Component> list)
        {
            // Compacts in place, preserving order. Clearing the leaver's bit lets a later Join
            // list it again.
            int kept = 0;
            for (int i = 0; i < list.Count; i++)
            {
                var component = list[i];
                if (component.IsRunning)
                    list[kept++] = component;
                else
                    component.ListedIn &= ~Mark;
            }

            list.RemoveRange(kept, list.Count - kept);
        }

        /// <summary>
        /// Binary search for the first member that does not come before the component. With (order,
        /// number) members (0,3), (0,8), (5,2), a new (0,6) goes to index 1.
        /// </summary>
        private int PlaceOf(Component component)
        {
            int low = 0, high = members.Count;
            while (low < high)
            {
                int middle = (low + high) / 2;
                if (ComesBefore(members[middle], component))
                    low = middle + 1;
                else
                    high = middle;
            }

            return low;
        }

        private static bool ComesBefore(Component a, Component b) =>
            a.Class.Order != b.Class.Order ? a.Class.Order < b.Class.Order : a.Number < b.Number;
    }
}
