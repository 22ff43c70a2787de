namespace Sevens.Engine;

/// <summary>
/// Finished things by path, such as "Countries/Argentina": a file under the content folder without its ending, or a template registered in code.
/// The same path gives the same object for the life of the game.
/// </summary>
public static class Resources
{
    private static ResourceStore Store => Game.Current.Resources;

    /// <summary>None when it is missing or of another type.</summary>
    public static T? Load<T>(string path) where T : class => Store.Load<T>(path);

    /// <summary>All of that type in a folder, by name; numbers count by value, so that entry n is item n.</summary>
    public static IReadOnlyList<T> LoadAll<T>(string folder) where T : class => Store.LoadAll<T>(folder);

    /// <summary>The paths of everything in a folder, in the same order.</summary>
    public static IReadOnlyList<string> PathsIn(string folder) => Store.PathsIn(folder);

    /// <summary>As <see cref="Load{T}"/>, for what the game cannot do without.</summary>
    public static T Need<T>(string path) where T : class =>
        Load<T>(path) ?? throw new FileNotFoundException($"The content \"{path}\" ({typeof(T).Name}) is missing. Is the folder \"content\" complete?");

    /// <summary>
    /// Lets go of the pixels, letters and samples that are not in use now; whoever needs them again gets them from their files.
    /// The game stands still meanwhile, so call it behind a curtain.
    /// </summary>
    public static void FreeUnused()
    {
        Game.Current.Interface.ForgetLetters();
        Game.Current.Platform.FreeUnused();
    }

    public static void RegisterTemplate(string path, Action<SceneObject> build) => Store.RegisterTemplate(path, build);

    /// <summary>Teaches how files with these endings become a T. Everything else is read as a JSON record.</summary>
    public static void RegisterLoader<T>(Func<ResourceFile, T> load, params string[] endings) where T : class => Store.RegisterLoader(load, endings);
}
