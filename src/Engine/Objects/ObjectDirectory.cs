namespace Sevens.Engine;

/// <summary>
/// Index of all live components and tagged objects; also carries out deferred destruction. The first search for a type builds a
/// cached list, so later ones are cheap.
/// </summary>
internal sealed class ObjectDirectory
{
    private readonly Dictionary<Type, List<Component>> byKind = [];
    private readonly Dictionary<Type, List<List<Component>>> listsOfClass = [];
    private readonly Dictionary<string, List<SceneObject>> byTag = [];
    private readonly List<Component> components = [];
    private readonly List<Component> destroyed = [];
    private readonly Stack<List<Component>> spareLists = [];
    private long lastNumber;

    public long NextNumber() => ++lastNumber;

    public void Add(Component component)
    {
        components.Add(component);
        foreach (var list in ListsOf(component.GetType()))
            list.Add(component);
    }

    /// <summary>All components of a type or interface, hidden ones included, in creation order.</summary>
    public List<Component> OfKind(Type kind)
    {
        if (byKind.TryGetValue(kind, out var found))
            return found;
        found = components.FindAll(kind.IsInstanceOfType);
        byKind[kind] = found;
        listsOfClass.Clear();
        return found;
    }

    private List<List<Component>> ListsOf(Type type)
    {
        if (!listsOfClass.TryGetValue(type, out var lists))
        {
            listsOfClass[type] = lists = [];
            foreach (var (kind, list) in byKind)
            {
                if (kind.IsAssignableFrom(type))
                    lists.Add(list);
            }
        }

        return lists;
    }

    public void ChangeTag(SceneObject it, string from, string to)
    {
        if (from != "")
            byTag[from].Remove(it);
        if (to == "")
            return;
        var list = WithTag(to);
        int place = list.Count;
        while (place > 0 && list[place - 1].Number > it.Number)
            place--;
        list.Insert(place, it);
    }

    /// <summary>All objects with that tag, hidden ones too, in creation order.</summary>
    public List<SceneObject> WithTag(string tag)
    {
        if (!byTag.TryGetValue(tag, out var list))
            byTag[tag] = list = [];
        return list;
    }

    // ---- destruction

    public void Destroy(SceneObject it)
    {
        MarkDestroyed(it);
        it.Transform.LeaveSiblings();
    }

    private void MarkDestroyed(SceneObject it)
    {
        it.MarkDestroyed();
        if (it.Tag != "")
            byTag[it.Tag].Remove(it);
        foreach (var component in it.Components)
            MarkDestroyed(component);
        for (int i = 0; i < it.Transform.ChildCount; i++)
            MarkDestroyed(it.Transform.ChildAt(i).Object);
    }

    public void Destroy(Component component)
    {
        MarkDestroyed(component);
        component.Object.Detach(component);
    }

    private void MarkDestroyed(Component component)
    {
        if (!component.IsAlive)
            return;
        component.MarkDestroyed();
        destroyed.Add(component);
    }

    /// <summary>Runs the final hooks of destroyed components, which may destroy more, and removes them from the index.</summary>
    public void FreeDestroyed()
    {
        if (destroyed.Count == 0)
            return;
        for (int i = 0; i < destroyed.Count; i++)
            destroyed[i].Free();
        destroyed.Clear();
        components.RemoveAll(static component => !component.IsAlive);
        foreach (var list in byKind.Values)
            list.RemoveAll(static component => !component.IsAlive);
    }

    // ---- pooled lists, for iterating over a snapshot while hooks change the tree

    public List<Component> RentList() => spareLists.Count > 0 ? spareLists.Pop() : [];

    public void ReturnList(List<Component> list)
    {
        list.Clear();
        spareLists.Push(list);
    }
}
