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

    /// <summary>Registers a scene and lists it. "Back" in the scene returns to the start screen.</summary>
    public static void AddScene(string name, Action<SceneBuilder> build, params string[] preload)
    {
        if (!DebugMode.IsOn)
            return;
        Scenes.Register(name, scene =>
        {
            build(scene);
            scene.Add<MenuShortcut>("Leave", static leave => (leave.inputAction, leave.action) = ("Back", Leave));
        }, preload);
        Add(name, () => Scenes.Load(name));
    }

    private static void Leave() => Scenes.Load(nameof(ScreensUIID.screen_start));
}
