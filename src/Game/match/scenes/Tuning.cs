using System.Reflection;
using System.Text.Json;

namespace Sevens.Match;

/// <summary>
/// Applies "content/Match/tuning.json": object name, then class name, then the values of fields marked
/// <see cref="TunedAttribute"/>. Values of a class also apply to its subclasses unless a later entry overrides them.
/// Unknown names fail when the match is loaded.
/// </summary>
internal static class Tuning
{
    private const string Source = "Match/tuning";

    private static readonly FieldInfo[] marked =
    [
        .. typeof(Tuning).Assembly.GetTypes().Where(type => type.IsAssignableTo(typeof(Component)))
            .SelectMany(type => type.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly))
            .Where(field => field.IsDefined(typeof(TunedAttribute))),
    ];

    private static readonly ILookup<string, Type> classesByName = typeof(Tuning).Assembly.GetTypes().ToLookup(type => type.Name);

    private static readonly GameSlot<Dictionary<string, JsonElement>> things = new(() => Parse(Resources.Need<TextFile>(Source).Text));
    private static readonly GameSlot<HashSet<string>> applied = new(() => []);

    /// <param name="thing">The top-level key in the file.</param>
    public static void Apply(string thing, SceneObject to)
    {
        if (!things.Value.TryGetValue(thing, out var classes))
            throw new FormatException($"{Source} has no \"{thing}\".");
        applied.Value.Add(thing);
        var components = new List<Component>();
        to.GetAllBelow(components, hidden: true);
        foreach (var tuned in classes.EnumerateObject())
        {
            var meant = components.FindAll(component => IsA(component.GetType(), tuned.Name));
            if (meant.Count == 0)
                throw new FormatException($"{Source}: \"{thing}\" has no {tuned.Name}.");
            foreach (var component in meant)
                JsonRecord.Overwrite(component, tuned.Value.GetRawText(), $"{Source}, {thing}, {tuned.Name}", strict: true);
        }
    }

    /// <summary>
    /// Call after the scene is built: fails if a top-level key was never applied, which means a misspelt name.
    /// </summary>
    public static void CheckNothingIsLeft()
    {
        foreach (string thing in things.Value.Keys)
        {
            if (!applied.Value.Contains(thing))
                throw new FormatException($"{Source}: nothing in the match is called \"{thing}\".");
        }
    }

    private static bool IsA(Type? type, string name)
    {
        while (type != null && type.Name != name)
            type = type.BaseType;
        return type != null;
    }

    /// <exception cref="FormatException">A key names no marked field, or a marked field has no key.</exception>
    public static Dictionary<string, JsonElement> Parse(string json)
    {
        using var file = JsonDocument.Parse(json, new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        var parsed = file.RootElement.Clone().EnumerateObject().ToDictionary(thing => thing.Name, thing => thing.Value);
        var unset = marked.ToList();
        foreach (var tuned in parsed.Values.SelectMany(thing => thing.EnumerateObject()))
        {
            foreach (var key in tuned.Value.EnumerateObject())
            {
                unset.Remove(Array.Find(marked, field => field.Name == key.Name && classesByName[tuned.Name].Any(field.DeclaringType!.IsAssignableFrom))
                    ?? throw new FormatException($"{Source}: {tuned.Name} has no field \"{key.Name}\" that is marked [Tuned]."));
            }
        }

        if (unset.Count > 0)
            throw new FormatException($"{Source} does not set {unset[0].DeclaringType!.Name}.{unset[0].Name}, which is marked [Tuned].");
        return parsed;
    }
}
