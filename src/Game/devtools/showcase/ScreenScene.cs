/*
 * Registers one scene for each file in the Screens folder, in ordinal order of the paths. The
 * layout is built only by the scene's own build function, which then gives the focus to its first
 * element.
 */
namespace Sevens.Showcase;

/// <summary>Shows a screen's layout file without its logic: "Screen pause" shows "content/Screens/pause.json".</summary>
internal static class ScreenScene
{
    public static void Register()
    {
        // A platform without a content folder has no files to list, so no screen scene is
        // registered.
        if (Game.Current.Platform.ContentFolder is not { } content)
            return;
        foreach (string file in Directory.GetFiles(Path.Combine(content, "Screens")).Order(StringComparer.Ordinal))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            Scenes.Register("Screen " + name, scene => Build(scene, name));
        }
    }

    private static void Build(SceneBuilder scene, string name)
    {
        scene.Add<Camera>("Camera", camera => camera.Background = Style.Color("grass"));
        Focus.Current = ScreenLayout.Build(name, Canvas.Make(name).Object).First;
        FocusBall.Make();
    }
}
