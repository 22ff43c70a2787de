namespace Sevens.App;

/// <summary>
/// A component that exists once and outlives its scene. The first who asks for it gets the one in the scene or a new one.
/// When it has been destroyed, because the program ends, there is none any more.
/// </summary>
public abstract class Singleton<T> : Component where T : Component, new()
{
    private static readonly GameSlot<T?> instance = new();
    private static readonly GameSlot<bool> applicationIsQuitting = new();

    public static T Instance
    {
        get
        {
            if (applicationIsQuitting.Value)
            {
                Log.Once($"[Singleton] Instance '{typeof(T).Name}' already destroyed on application quit. Won't create again - returning null.");
                return null!;
            }

            if (!instance.Value.Exists())
                instance.Value = FindOrMake();
            return instance.Value!;
        }
    }

    protected override void OnDestroyed() => applicationIsQuitting.Value = true;

    private static T FindOrMake()
    {
        var found = new List<T>();
        Scenes.FindAll(found);
        if (found.Count > 1)
            Log.Error("[Singleton] Something went really wrong  - there should never be more than 1 singleton! Reopening the scene might fix it.");
        if (found.Count > 0)
            return found[0];

        var holder = new SceneObject("(singleton) " + typeof(T).Name);
        holder.KeepAcrossScenes();
        return holder.Add<T>();
    }
}
