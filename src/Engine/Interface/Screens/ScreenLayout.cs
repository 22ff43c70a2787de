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
        var screen = RectTransform.Make(name, canvas).Fill().Object;
        var layout = screen.Add<ScreenLayout>();
        new ScreenBuilder(layout).Build(ScreenItem.ReadAll(Resources.Need<TextFile>("Screens/" + name).Text));
        return layout;
    }

    /// <summary>The first thing of that kind with this name. Things without one have the key of their text; a control has that of its first text.</summary>
    public T Find<T>(string name) where T : Component => Find<T>(Object, name);

    /// <summary>As the other one, within a part of a screen or a copy of it.</summary>
    public static T Find<T>(SceneObject part, string name) where T : Component =>
        Seek(part, name, static it => it.Get<T>()) ?? throw new ArgumentException($"{part.Name} has no {typeof(T).Name} \"{name}\". It has {string.Join(", ", Names<T>(part))}.");

    /// <summary>The place of a thing, whatever kind it is.</summary>
    public static RectTransform FindPlace(SceneObject part, string name) =>
        Seek(part, name, static it => it.Transform as RectTransform) ?? throw new ArgumentException($"{part.Name} has nothing with the name \"{name}\".");

    /// <summary>Makes a row or grid of the thing with this name: it is the first, and copies of it are the others.</summary>
    /// <param name="offsetOf">Canvas units from the place in the file to that of each, y up.</param>
    public SceneObject[] Repeat(string name, int count, Func<int, Vector2> offsetOf)
    {
        var first = FindPlace(Object, name).Object;
        SceneObject[] all = [first, .. Enumerable.Range(1, count - 1).Select(_ => first.Clone(first.Parent))];
        for (int i = 0; i < count; i++)
        {
            all[i].Name = name;
            ((RectTransform)all[i].Transform).AnchoredPosition += offsetOf(i);
        }

        return all;
    }

    private static T? Seek<T>(SceneObject it, string name, Func<SceneObject, T?> read) where T : class
    {
        if (it.Name == name && read(it) is { } own)
            return own;
        for (int i = 0; i < it.Transform.ChildCount; i++)
        {
            if (Seek(it.Transform.ChildAt(i).Object, name, read) is { } found)
                return found;
        }

        return null;
    }

    private static IEnumerable<string> Names<T>(SceneObject part) where T : Component
    {
        var all = new List<T>();
        part.GetAllBelow(all, hidden: true);
        return all.Select(one => $"\"{one.Object.Name}\"").Distinct();
    }
}
