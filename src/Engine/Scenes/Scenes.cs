namespace Sevens.Engine;

/// <summary>Loads and unloads scenes, and finds components and objects in them.</summary>
public static class Scenes
{
    private static SceneDirectory Directory => Game.Current.Scenes;

    /// <summary>Open scenes, the active one first. Includes additive scenes that are still loading.</summary>
    public static IReadOnlyList<Scene> Open => Directory.Open;

    /// <param name="preload">Resources that are read in the background first, so that the scene appears without a hitch.</param>
    public static void Register(string name, Action<SceneBuilder> build, params string[] preload) => Directory.Register(name, build, preload);

    public static bool IsRegistered(string name) => Directory.IsRegistered(name);

    public static IEnumerable<string> Registered => Directory.Registered;

    /// <summary>Replaces all open scenes, once the new one's resources are preloaded.</summary>
    public static SceneLoad Load(string name) => Directory.Ask(name, replaces: true);

    /// <summary>Loads a scene additively, keeping the open ones.</summary>
    public static SceneLoad Add(string name) => Directory.Ask(name, replaces: false);

    /// <summary>Makes an open scene the first of <see cref="Open"/>: new objects without a parent belong to it from now on.</summary>
    public static void MakeActive(Scene scene) => Directory.MakeActive(scene);

    public static void Unload(string name) => Directory.AskToUnload(name);

    /// <summary>The first component of this type or interface on a shown object, in creation order.</summary>
    public static T? Find<T>() where T : class
    {
        foreach (var component in Game.Current.Objects.OfKind(typeof(T)))
        {
            if (component.IsAlive && component.Object.Shown)
                return component as T;
        }

        return null;
    }

    public static void FindAll<T>(List<T> into) where T : class
    {
        foreach (var component in Game.Current.Objects.OfKind(typeof(T)))
        {
            if (component.IsAlive && component.Object.Shown)
                into.Add((component as T)!);
        }
    }

    /// <summary>All shown components of a kind, in a new list. Code that runs every frame should pass its own list.</summary>
    public static List<T> FindAll<T>() where T : class
    {
        var all = new List<T>();
        FindAll(all);
        return all;
    }

    public static SceneObject? FindByTag(string tag)
    {
        foreach (var found in Game.Current.Objects.WithTag(tag))
        {
            if (found.Shown)
                return found;
        }

        return null;
    }

    public static void FindAllByTag(string tag, List<SceneObject> into)
    {
        foreach (var found in Game.Current.Objects.WithTag(tag))
        {
            if (found.Shown)
                into.Add(found);
        }
    }

    /// <summary>A shown object without a parent, by its name.</summary>
    public static SceneObject? FindRoot(string name)
    {
        foreach (var scene in Directory.Open)
        {
            foreach (var root in scene.Roots)
            {
                if (root.Name == name && root.Shown)
                    return root;
            }
        }

        return null;
    }
}
