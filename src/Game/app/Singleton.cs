namespace Sevens.App;

/// <summary>
/// A component that exists once and outlives its scene. The first who asks for it gets the one in the scene or a new one.
/// When the program ends, none is made any more.
/// </summary>
public abstract class Singleton<T> : Component where T : Component, new()
{
    private static readonly GameSlot<T?> instance = new();

    public static T Instance
    {
        get
        {
            if (!instance.Value.Exists())
                instance.Value = FindOrMake();
            return instance.Value!;
        }
    }

    private static T? FindOrMake()
    {
        if (Game.Current.Quitting)
        {
            Log.Once($"[Singleton] Instance '{typeof(T).Name}' already destroyed on application quit. Won't create again - returning null.");
            return null;
        }

        var found = Scenes.FindAll<T>();
        if (found.Count > 1)
            Log.Error("[Singleton] Something went really wrong  - there should never be more than 1 singleton! Reopening the scene might fix it.");
        if (found.Count > 0)
        {
            Log.Info("[Singleton] Using instance already created: " + found[0].Object.Name);
            return found[0];
        }

        var holder = new SceneObject("(singleton) " + typeof(T).Name);
        holder.KeepAcrossScenes();
        return holder.Add<T>();
    }
}
