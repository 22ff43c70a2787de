namespace Sevens.Engine;

/// <summary>
/// Loads assets by path, such as "Countries/Argentina": a content file without its extension, or a template registered in code.
/// Results are cached for the life of the game.
/// </summary>
public static class Resources
{
    private static ResourceStore Store => Game.Current.Resources;

    /// <summary>Null if the resource is missing or of another type.</summary>
    public static T? Load<T>(string path) where T : class => Store.Load<T>(path);

    /// <summary>All resources of a type in a folder, in natural sort order ("2" before "10").</summary>
    public static IReadOnlyList<T> LoadAll<T>(string folder) where T : class => Store.LoadAll<T>(folder);

    /// <summary>The paths of everything in a folder, in the same order.</summary>
    public static IReadOnlyList<string> PathsIn(string folder) => Store.PathsIn(folder);

    /// <summary>Like <see cref="Load{T}"/>, but throws if the resource is missing.</summary>
    public static T Need<T>(string path) where T : class =>
        Load<T>(path) ?? throw new FileNotFoundException($"The content \"{path}\" ({typeof(T).Name}) is missing. Is the folder \"content\" complete?");

    /// <summary>
    /// Frees unused textures, glyphs and decoded sounds; they reload on demand. It blocks for a moment, so call it during a
    /// screen transition.
    /// </summary>
    public static void FreeUnused()
    {
        Game.Current.Interface.ClearGlyphs();
        Game.Current.Platform.FreeUnused();
    }

    public static void RegisterTemplate(string path, Action<SceneObject> build) => Store.RegisterTemplate(path, build);
}
