namespace Sevens.App;

// Ways to find, copy and change scene objects that nothing uses.
public static partial class SceneObjectUtils
{
    public static T AddComponent<T>(SceneObject to) where T : Component, new() => to.Add<T>();

    /// <summary>Clones an object at the same position, under the same parent unless another is given.</summary>
    public static SceneObject Duplicate(SceneObject baseObject, SceneObject? forcedParent = null)
    {
        var copy = baseObject.Clone(forcedParent ?? baseObject.Parent);
        copy.Transform.LocalScale = baseObject.Transform.LocalScale;
        copy.Transform.Position = baseObject.Transform.Position;
        return copy;
    }

    public static void SetLayer(SceneObject it, string layerName, bool withChildren)
    {
        int layer = Layers.Named(layerName);
        if (withChildren)
            ApplyToObjectAndChildren(it, below => below.Layer = layer);
        else
            it.Layer = layer;
    }

    /// <summary>Visits the object, then its descendants, last child first, so that the action may destroy the object it gets.</summary>
    public static void ApplyToObjectAndChildren(SceneObject? it, Action<SceneObject> action)
    {
        if (!it.Exists())
            return;
        action(it);
        for (int i = it.Transform.ChildCount - 1; i >= 0; i--)
            ApplyToObjectAndChildren(it.Transform.ChildAt(i).Object, action);
    }

    /// <summary>The first active object with this name, searching the parent itself and its descendants.</summary>
    public static SceneObject? FindChild(SceneObject parent, string name) => FindChildren(parent, name).FirstOrDefault();

    public static List<SceneObject> FindChildren(SceneObject parent, string name)
    {
        var found = new List<SceneObject>();
        Collect(parent, name, found);
        return found;
    }

    private static void Collect(SceneObject at, string name, List<SceneObject> found)
    {
        if (!at.Active)
            return;
        if (at.Name == name)
            found.Add(at);
        for (int i = 0; i < at.Transform.ChildCount; i++)
            Collect(at.Transform.ChildAt(i).Object, name, found);
    }
}
