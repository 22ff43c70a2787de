namespace Sevens.Engine;

/// <summary>
/// A thing in a scene: a name, a place and components that make it do something.
/// Its place in the tree of objects is that of its <see cref="Transform"/>.
/// </summary>
public sealed class SceneObject : IMortal
{
    private readonly List<Component> components = [];
    private bool active = true;
    private string tag = "";

    /// <param name="flat">The object has a rectangle on a canvas. Children of flat objects always have.</param>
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

    /// <summary>Decides what it collides with and which cameras see it.</summary>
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

    /// <summary>The object's own wish to be there. It runs the hooks of everything below inside the call.</summary>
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

    /// <summary>Active together with all that it hangs on, in an open scene.</summary>
    public bool Shown { get; private set; }

    public SceneObject? Parent => Transform.Parent?.Object;

    internal long Number { get; }

    /// <summary>The scene it lives in; none for templates, which live outside every scene.</summary>
    internal Scene? Home { get; private set; }

    internal List<Component> Components => components;

    public override string ToString() => Name;

    // ---- components

    /// <param name="setUp">Runs before the component's creation hook.</param>
    public T Add<T>(Action<T>? setUp = null) where T : Component, new()
    {
        var component = new T();
        Attach(component);
        setUp?.Invoke(component);
        component.ComeToLife();
        return component;
    }

    /// <summary>The first component of that kind on this object; interfaces count too.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
        {
            if (component is T found)
                return found;
        }

        return null;
    }

    /// <summary>The nearest one on this object or on those it hangs on.</summary>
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

    /// <summary>Adds all of that kind to the list: own ones first, then each child's.</summary>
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

    /// <summary>An object below by its path, such as "Areas/Feet"; hidden ones too.</summary>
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

    // ---- copies and ends

    /// <summary>
    /// A deep copy named "NAME(Clone)". With a parent its hooks run below that parent, without one before the caller can place it.
    /// </summary>
    public SceneObject Clone(SceneObject? parent = null) => Cloner.Clone(this, parent);

    /// <summary>Gone for everybody else at once; the object itself stays readable until the end of the frame.</summary>
    public void Destroy(float afterSeconds = 0)
    {
        if (afterSeconds > 0)
            Game.Current.Calls.DestroyLater(this, afterSeconds);
        else if (IsAlive)
            Game.Current.Objects.Destroy(this);
    }

    /// <summary>Lets the whole tree that this object belongs to outlive its scene.</summary>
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

    // ---- shown or not

    /// <summary>Call after anything changed that decides whether the object is shown.</summary>
    internal void UpdateShown()
    {
        if (!IsAlive || WouldBeShown() == Shown)
            return;
        var touched = Game.Current.Objects.RentList();
        bool appears = !Shown;
        SetShown(appears, touched);
        if (appears)
            Wake(touched);
        else
            PutToSleep(touched);
        Game.Current.Objects.ReturnList(touched);
    }

    /// <summary>Shows a whole scene at once: every creation hook runs before the first enabled hook.</summary>
    internal static void ShowAll(IEnumerable<SceneObject> roots)
    {
        var touched = Game.Current.Objects.RentList();
        foreach (var root in roots)
        {
            if (root.WouldBeShown() && !root.Shown)
                root.SetShown(true, touched);
        }

        Wake(touched);
        Game.Current.Objects.ReturnList(touched);
    }

    private static void Wake(List<Component> components)
    {
        foreach (var component in components)
            component.Create();
        foreach (var component in components)
            component.UpdateRunning();
    }

    private static void PutToSleep(List<Component> components)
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

    private void SetShown(bool shown, List<Component> touched)
    {
        Shown = shown;
        touched.AddRange(components);
        for (int i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform.ChildAt(i).Object;
            if (child.active && child.Shown != shown)
                child.SetShown(shown, touched);
        }
    }
}
