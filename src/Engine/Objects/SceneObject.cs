namespace Sevens.Engine;

/// <summary>An object in a scene: a name, a <see cref="Transform"/> (which also holds the hierarchy) and components.</summary>
public sealed class SceneObject : IMortal
{
    private readonly List<Component> components = [];
    private bool active = true;
    private string tag = "";

    /// <param name="flat">Gives it a <see cref="RectTransform"/> for UI. Children of such objects always get one.</param>
    public SceneObject(string name, SceneObject? parent = null, bool flat = false)
    {
        Name = name;
        Number = Game.Current.Objects.NextNumber();
        Transform = flat || parent?.Transform is RectTransform ? new RectTransform(this) : new Transform(this);
        Home = parent != null ? parent.Home : Game.Current.Scenes.HomeOfNewObjects;
        if (parent != null)
            Transform.SetParent(parent.Transform, keepWorld: false);
        else
            Home?.Roots.Add(this);
        UpdateShown();
    }

    public string Name { get; set; }
    public Transform Transform { get; }
    public bool IsAlive { get; private set; } = true;

    /// <summary>Layer index, for collision filtering and camera culling.</summary>
    public int Layer { get; set; }

    public string Tag
    {
        get => tag;
        set
        {
            Game.Current.Objects.ChangeTag(this, tag, value);
            tag = value;
        }
    }

    /// <summary>
    /// The object's own active flag; see also <see cref="Shown"/>. Setting it runs the enable or disable hooks of the subtree
    /// synchronously.
    /// </summary>
    public bool Active
    {
        get => active;
        set
        {
            bool changes = active != value;
            active = value;
            if (changes)
                Transform.TellParentOfChange();
            UpdateShown();
        }
    }

    /// <summary>True if it and all its ancestors are active and its scene is open.</summary>
    public bool Shown { get; private set; }

    public SceneObject? Parent => Transform.Parent?.Object;

    internal long Number { get; }

    /// <summary>The scene that owns it; null for templates.</summary>
    internal Scene? Home { get; private set; }

    internal List<Component> Components => components;

    public override string ToString() => Name;

    // ---- components

    /// <param name="setUp">Runs before the component's <c>OnCreated</c>.</param>
    public T Add<T>(Action<T>? setUp = null) where T : Component, new()
    {
        var component = new T();
        Attach(component);
        setUp?.Invoke(component);
        component.ComeToLife();
        return component;
    }

    /// <summary>The first component of this type or interface on the object.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
        {
            if (component is T found)
                return found;
        }

        return null;
    }

    /// <summary>The first such component on this object or its nearest ancestor.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var at = this; at != null; at = at.Parent)
        {
            if (at.Get<T>() is { } found)
                return found;
        }

        return null;
    }

    public T? GetBelow<T>(bool hidden = false) where T : class
    {
        if (!hidden && !active)
            return null;
        if (Get<T>() is { } own)
            return own;
        for (int i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.ChildAt(i).Object.GetBelow<T>(hidden) is { } found)
                return found;
        }

        return null;
    }

    /// <summary>Adds all such components of this object and its descendants to the list, depth first.</summary>
    public void GetAllBelow<T>(List<T> into, bool hidden = false) where T : class
    {
        if (!hidden && !active)
            return;
        foreach (var component in components)
        {
            if (component is T found)
                into.Add(found);
        }

        for (int i = 0; i < Transform.ChildCount; i++)
            Transform.ChildAt(i).Object.GetAllBelow(into, hidden);
    }

    /// <summary>A descendant by its path, such as "Areas/Feet", even if it is hidden.</summary>
    public SceneObject? Child(string path)
    {
        var at = this;
        foreach (var range in path.AsSpan().Split('/'))
        {
            at = at.ChildNamed(path.AsSpan(range));
            if (at == null)
                return null;
        }

        return at;
    }

    private SceneObject? ChildNamed(ReadOnlySpan<char> name)
    {
        for (int i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.ChildAt(i).Object;
            if (name.SequenceEqual(child.Name))
                return child;
        }

        return null;
    }

    internal void Attach(Component component)
    {
        component.Belong(this);
        components.Add(component);
        Game.Current.Objects.Add(component);
    }

    internal void Detach(Component component) => components.Remove(component);

    // ---- cloning and destruction

    /// <summary>
    /// A deep copy named "NAME(Clone)". Its creation hooks run inside this call: after parenting, but before the caller can
    /// position it.
    /// </summary>
    public SceneObject Clone(SceneObject? parent = null) => Cloner.Clone(this, parent);

    /// <summary>Removes it from its parent and from searches at once; its final hooks run at the end of the frame.</summary>
    public void Destroy(float afterSeconds = 0)
    {
        if (afterSeconds > 0)
            Game.Current.Calls.DestroyLater(this, afterSeconds);
        else if (IsAlive)
            Game.Current.Objects.Destroy(this);
    }

    /// <summary>Keeps this object's whole tree, from its root down, alive across scene loads.</summary>
    public void KeepAcrossScenes() => Transform.Root.Object.MoveTo(Game.Current.Scenes.Kept);

    /// <summary>Moves a tree into another open scene.</summary>
    internal void MoveTo(Scene? scene)
    {
        if (Parent == null)
        {
            Home?.Roots.Remove(this);
            scene?.Roots.Add(this);
        }

        SetHome(scene);
        UpdateShown();
    }

    internal void SetHome(Scene? scene)
    {
        if (Home == scene)
            return;
        Home = scene;
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform.ChildAt(i).Object.SetHome(scene);
    }

    internal void MarkDestroyed() => IsAlive = false;

    // ---- visibility

    /// <summary>Recomputes <see cref="Shown"/> for the subtree and runs the resulting hooks.</summary>
    internal void UpdateShown()
    {
        if (!IsAlive || WouldBeShown() == Shown)
            return;
        var affected = Game.Current.Objects.RentList();
        bool appears = !Shown;
        SetShown(appears, affected);
        if (appears)
            RunShownHooks(affected);
        else
            RunHiddenHooks(affected);
        Game.Current.Objects.ReturnList(affected);
    }

    /// <summary>Shows a whole scene at once: every creation hook runs before the first enabled hook.</summary>
    internal static void ShowAll(IEnumerable<SceneObject> roots)
    {
        var affected = Game.Current.Objects.RentList();
        foreach (var root in roots)
        {
            if (root.WouldBeShown() && !root.Shown)
                root.SetShown(true, affected);
        }

        RunShownHooks(affected);
        Game.Current.Objects.ReturnList(affected);
    }

    private static void RunShownHooks(List<Component> components)
    {
        foreach (var component in components)
            component.Create();
        foreach (var component in components)
            component.UpdateRunning();
    }

    private static void RunHiddenHooks(List<Component> components)
    {
        foreach (var component in components)
            component.UpdateRunning();
        foreach (var component in components)
        {
            if (!component.Object.Shown)
                component.Hide();
        }
    }

    private bool WouldBeShown() => active && Home is { IsOpen: true } && (Parent == null || Parent.Shown);

    private void SetShown(bool shown, List<Component> affected)
    {
        Shown = shown;
        affected.AddRange(components);
        for (int i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.ChildAt(i).Object;
            if (child.active && child.Shown != shown)
                child.SetShown(shown, affected);
        }
    }
}
