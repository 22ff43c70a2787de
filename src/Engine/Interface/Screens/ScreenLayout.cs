namespace Sevens.Engine;

/// <summary>
/// A screen whose things stand where a file says. The file knows nothing of what they do: code finds them by name
/// and gives them a life.
/// </summary>
public sealed class ScreenLayout : Component
{
    /// <summary>Where the focus begins.</summary>
    public Selectable? First { get; set; }

    /// <summary>Builds "content/Screens/NAME.json" on a canvas, over all of it.</summary>
    public static ScreenLayout Build(string name, SceneObject canvas)
    {
        var screen = new SceneObject(name, canvas);
        ((RectTransform)screen.Transform).Fill();
        var layout = screen.Add<ScreenLayout>();
        new ScreenBuilder(layout).Build(ScreenItem.ReadAll(Resources.Need<TextFile>("Screens/" + name).Text));
        return layout;
    }

    /// <summary>The first thing of that kind with this name. Things without one have the key of their text; a control has that of its first text.</summary>
    public T Find<T>(string name) where T : Component =>
        Find<T>(Object, name) ?? throw new ArgumentException($"The screen {Object.Name} has no {typeof(T).Name} \"{name}\". It has {string.Join(", ", Names<T>())}.");

    private static T? Find<T>(SceneObject it, string name) where T : Component
    {
        if (it.Name == name && it.Get<T>() is { } own)
            return own;
        for (int i = 0; i < it.Transform.ChildCount; i++)
        {
            if (Find<T>(it.Transform.ChildAt(i).Object, name) is { } found)
                return found;
        }

        return null;
    }

    private IEnumerable<string> Names<T>() where T : Component
    {
        var all = new List<T>();
        Object.GetAllBelow(all, hidden: true);
        return all.Select(one => $"\"{one.Object.Name}\"").Distinct();
    }
}
