namespace Sevens.Engine;

/// <summary>A screen built from a JSON layout file. The file holds no behaviour: code finds the items by name and wires them up.</summary>
public sealed class ScreenLayout : Component
{
    /// <summary>The control that has the initial focus.</summary>
    public Selectable? First { get; set; }

    /// <summary>Builds "content/Screens/NAME.json" so that it fills the canvas.</summary>
    public static ScreenLayout Build(string name, SceneObject canvas)
    {
        var screen = RectTransform.Make(name, canvas).Fill().Object;
        var layout = screen.Add<ScreenLayout>();
        new ScreenBuilder(layout).Build(ScreenItem.ReadAll(Resources.Need<TextFile>("Screens/" + name).Text));
        return layout;
    }

    /// <summary>
    /// Finds a component by item name, or throws. Unnamed items are named after their text key, controls after that of their
    /// first text.
    /// </summary>
    public T Find<T>(string name) where T : Component => Find<T>(Object, name);

    /// <summary>Finds a component by item name within a subtree, such as a cloned card, or throws.</summary>
    public static T Find<T>(SceneObject part, string name) where T : Component =>
        Seek(part, name, static it => it.Get<T>()) ?? throw new ArgumentException($"{part.Name} has no {typeof(T).Name} \"{name}\". It has {string.Join(", ", Names<T>(part))}.");

    /// <summary>Finds an item's object by name, or throws.</summary>
    public SceneObject Place(string name) => FindPlace(name).Object;

    /// <summary>Finds an item's transform by name, or throws.</summary>
    public RectTransform FindPlace(string name) => FindPlace(Object, name);

    /// <summary>Finds an item's transform by name within a subtree, or throws.</summary>
    public static RectTransform FindPlace(SceneObject part, string name) =>
        Seek(part, name, static it => it.Transform as RectTransform) ?? throw new ArgumentException($"{part.Name} has nothing with the name \"{name}\".");

    /// <summary>Clones the named item to make a row or grid. The original is element 0.</summary>
    /// <param name="offsetOf">Offset of each element from the position in the file, in canvas units, y up.</param>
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
