namespace Sevens.App;

/// <summary>Finds, copies and shows scene objects. Names are exact.</summary>
public static partial class SceneObjectUtils
{
    /// <summary>The first such component on a shown object with this name.</summary>
    public static T? FindObjectOfTypeAndName<T>(string name) where T : Component => FindObjectsOfTypeAndName<T>(name).FirstOrDefault();

    public static List<T> FindObjectsOfTypeAndName<T>(string name) where T : Component
    {
        var found = Scenes.FindAll<T>();
        found.RemoveAll(component => component.Object.Name != name);
        return found;
    }

    /// <summary>Shows the object at this index and hides the others. An index outside the list hides all.</summary>
    public static void ShowOnly(this IReadOnlyList<SceneObject?> objects, int index)
    {
        for (int i = 0; i < objects.Count; i++)
            objects[i]?.Active = i == index;
    }
}
