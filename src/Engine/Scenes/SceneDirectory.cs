namespace Sevens.Engine;

/// <summary>Loads and unloads scenes. Changes are deferred to the start of a frame, when no callback is running.</summary>
internal sealed class SceneDirectory
{
    private readonly Dictionary<string, Plan> plans = [];
    private readonly List<Scene> open = [];
    private readonly List<Change> changes = [];
    private Scene? building;
    private bool buildsAsleep;

    public SceneDirectory()
    {
        Kept = new Scene("kept") { IsOpen = true };
        First = new Scene("first") { IsOpen = true };
    }

    public IReadOnlyList<Scene> Open => open;
    public IEnumerable<string> Registered => plans.Keys;

    /// <summary>Owns the objects that survive scene loads.</summary>
    public Scene Kept { get; }

    /// <summary>Owns objects created before any scene is open; they are destroyed by the first load.</summary>
    private Scene First { get; }

    public Scene? HomeOfNewObjects => buildsAsleep ? null : building ?? (open.Count > 0 ? open[0] : First);

    public void Register(string name, Action<SceneBuilder> build, string[] preload) => plans[name] = new Plan(build, preload);

    public bool IsRegistered(string name) => plans.ContainsKey(name);

    /// <summary>Runs a function whose new objects belong to no scene and run no hooks; used for templates and clones.</summary>
    public T BuildAsleep<T>(Func<T> build)
    {
        bool before = buildsAsleep;
        buildsAsleep = true;
        try
        {
            return build();
        }
        finally
        {
            buildsAsleep = before;
        }
    }

    public SceneLoad Ask(string name, bool replaces)
    {
        var load = new SceneLoad(name);
        if (!plans.TryGetValue(name, out var plan))
        {
            Log.Error($"There is no scene \"{name}\"; the open ones stay.");
            load.Failed = load.Done = true;
            return load;
        }

        var scene = new Scene(name);
        if (!replaces)
            open.Add(scene);
        var change = new Change(load, scene, replaces);
        changes.Add(change);
        change.WaitsFor = plan.Preload.Length;
        foreach (string path in plan.Preload)
        {
            Game.Current.Resources.Preload(path, () =>
            {
                change.WaitsFor--;
                load.Progress = 0.9f * (plan.Preload.Length - change.WaitsFor) / plan.Preload.Length;
            });
        }

        return load;
    }

    public void MakeActive(Scene scene)
    {
        if (open.Remove(scene))
            open.Insert(0, scene);
    }

    public void AskToUnload(string name)
    {
        if (open.Exists(scene => scene.Name == name))
            changes.Add(new Change(new SceneLoad(name), Scene: null, Replaces: false));
        else
            Log.Warning($"The scene \"{name}\" is not open.");
    }

    /// <summary>Applies pending loads and unloads in order. A scene that is still preloading blocks those after it.</summary>
    public void ApplyChanges()
    {
        int asked = changes.Count; // changes requested by a new scene's hooks wait for the next frame
        while (asked-- > 0 && changes[0].WaitsFor == 0)
        {
            var change = changes[0];
            changes.RemoveAt(0);
            if (change.Scene == null)
                Close(open.Find(scene => scene.Name == change.Load.Name));
            else
                Build(change);
        }
    }

    private void Build(Change change)
    {
        var scene = change.Scene!;
        if (change.Replaces)
        {
            // Additive scenes that are requested but not built yet are not closed: they go with the new scene.
            foreach (var old in open.Where(old => old.IsOpen).ToList())
                Close(old);
            Close(First);
            First.IsOpen = true;
            open.Insert(0, scene);
        }

        building = scene;
        try
        {
            plans[scene.Name].Build(new SceneBuilder(scene));
        }
        finally
        {
            building = null;
        }

        scene.IsOpen = true;
        SceneObject.ShowAll(scene.Roots.ToArray());
        change.Load.Progress = 1;
        change.Load.Done = true;
    }

    private void Close(Scene? scene)
    {
        if (scene == null)
            return;
        open.Remove(scene);
        while (scene.Roots.Count > 0)
            scene.Roots[^1].Destroy();
        Game.Current.Objects.FreeDestroyed();
        scene.IsOpen = false;
    }

    private sealed record Plan(Action<SceneBuilder> Build, string[] Preload);

    private sealed record Change(SceneLoad Load, Scene? Scene, bool Replaces)
    {
        public int WaitsFor { get; set; }
    }
}
