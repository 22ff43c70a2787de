/*
 * Lists by reflection the fields and properties that the JSON reader and writer see of a type,
 * each wrapped in a getter and a setter. A list is built on first use and cached by type. Callers
 * get the cached array itself, so they must not change it.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Sevens.Engine;

/// <summary>Reflection access to one serialized field or property of a record.</summary>
internal sealed class JsonMember(string name, Type type, Func<object, object?> get, Action<object, object?> set)
{
    private static readonly ConcurrentDictionary<Type, JsonMember[]> known = new();

    public string Name => name;
    public Type Type => type;

    public object? Get(object record) => get(record);

    public void Set(object record, object? value) => set(record, value);

    /// <summary>The serialized members in order: fields as declared, then properties, each with those of base classes first.</summary>
    public static JsonMember[] Of(Type type) => known.GetOrAdd(type, static type =>
    {
        const BindingFlags own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly;
        var line = new List<Type>();
        // Each base class goes in front: for B derived from A the order is object, A, B.
        for (Type? at = type; at != null; at = at.BaseType)
            line.Insert(0, at);
        var fields = line.SelectMany(at => at.GetFields(own)).Where(field => !field.IsInitOnly);
        // Indexers are left out, and so are properties that lack a public getter or setter.
        var properties = line.SelectMany(at => at.GetProperties(own))
            .Where(property => property.GetIndexParameters().Length == 0 && property.GetMethod?.IsPublic == true && property.SetMethod?.IsPublic == true);
        return
        [
            .. fields.Select(field => new JsonMember(field.Name, field.FieldType, field.GetValue, field.SetValue)),
            .. properties.Select(property => new JsonMember(property.Name, property.PropertyType, property.GetValue, property.SetValue)),
        ];
    });

    /// <summary>
    /// Case matters. The first match wins, and an unknown name gives null.
    /// </summary>
    public static JsonMember? Find(Type type, string name) => Array.Find(Of(type), member => member.Name == name);
}
