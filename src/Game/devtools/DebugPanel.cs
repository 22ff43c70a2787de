namespace Sevens.DevTools;

/// <summary>The entries of the debug panel in the settings. Without "--debug" nothing is added and no scene is registered.</summary>
public static class DebugPanel
{
    private static readonly GameSlot<List<(string Label, Action Run)>> entries = new(() => []);

    public static IReadOnlyList<(string Label, Action Run)> Entries => entries.Value;

    /// <param name="label">Shown as it is, in every language.</param>
    public static void Add(string label, Action run)
    {
        if (DebugMode.IsOn)
            entries.Value.Add((label, run));
    }

    /// <summary>Registers a scene and lists it.</summary>
    public static void AddScene(string name, Action<SceneBuilder> build, params string[] preload) => AddScene(name, nameof(ScreensUIID.screen_start), build, preload);

    /// <param name="leadsTo">The scene that "Back" leaves it for.</param>
    public static void AddScene(string name, string leadsTo, Action<SceneBuilder> build, params string[] preload)
    {
        if (!DebugMode.IsOn)
            return;
        Scenes.Register(name, scene =>
        {
            build(scene);
            scene.Add<SceneExit>("Exit", exit => exit.leadsTo = leadsTo);
        }, preload);
        Add(name, () => Scenes.Load(name));
    }

    /// <summary>Leaves the open developer scene.</summary>
    public static void Leave() => Scenes.Load(Scenes.Find<SceneExit>()!.leadsTo);

    private sealed class SceneExit : Component
    {
        public string leadsTo = "";

        protected override void OnFirstFrame() => NavigableButttonManager.Instance.Enable(true);

        protected override void OnFrame()
        {
            if (!MenuInput.Take("Back", Object))
                return;
            if (Scenes.FindAll<DropDown>().Find(static list => list.IsOpen) is { } open)
                open.Close();
            else
                Leave();
        }
    }
}
