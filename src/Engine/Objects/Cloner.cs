/*
 * Clones in two phases that share the twins map from each original to its copy. CopyTree first
 * builds the whole hierarchy with blank components and fills the map; then a cached CopyPlan per
 * component type transfers the values, with Copied deciding what is redirected, duplicated or
 * shared. Attaching the copy to its parent or scene comes last, because that can run hooks, which
 * must see the finished values.
 */
using System.Collections;
using System.Reflection;

namespace Sevens.Engine;

/// <summary>
/// Deep-copies object trees. Public fields and settable properties of components are copied. References into the tree are
/// redirected to the copy, lists and arrays are duplicated, and everything else is shared.
/// </summary>
internal static class Cloner
{
    private static readonly Dictionary<Type, CopyPlan> plans = [];

    public static SceneObject Clone(SceneObject original, SceneObject? parent)
    {
        // Keys are compared by identity, so a type that overrides Equals cannot merge two
        // originals.
        var twins = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = Game.Current.Scenes.BuildAsleep(() => CopyTree(original, null, twins));
        copy.Name = original.Name + "(Clone)";
        // Starts only once the map is complete, so a component can refer to one later in the tree
        // and still get its twin.
        foreach (var (from, to) in twins)
        {
            if (from is Component component)
                PlanOf(component.GetType()).Copy(from, to, twins);
        }

        if (parent != null)
            copy.Transform.SetParent(parent.Transform, keepWorld: false);
        else
            copy.MoveTo(Game.Current.Scenes.HomeOfNewObjects);
        return copy;
    }

    private static SceneObject CopyTree(SceneObject original, SceneObject? parent, Dictionary<object, object> twins)
    {
        var copy = new SceneObject(original.Name, parent, original.Transform is RectTransform) { Layer = original.Layer, Tag = original.Tag, Active = original.Active };
        copy.Transform.CopyFrom(original.Transform);
        twins[original] = copy;
        twins[original.Transform] = copy.Transform;
        foreach (var component in original.Components)
        {
            // Needs a parameterless constructor. Attach is used rather than Add, which would bring
            // the component to life before its values are copied.
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            copy.Attach(twin);
            twins[component] = twin;
        }

        for (int i = 0; i < original.Transform.ChildCount; i++)
            CopyTree(original.Transform.ChildAt(i).Object, copy, twins);
        return copy;
    }

    private static CopyPlan PlanOf(Type type)
    {
        if (!plans.TryGetValue(type, out var plan))
            plans[type] = plan = new CopyPlan(type);
        return plan;
    }

    /// <summary>
    /// Recurses through arrays and lists, so a list of arrays is duplicated at both levels.
    /// Collections are not entered in twins: two fields sharing one list end up with separate
    /// copies.
    /// </summary>
    private static object? Copied(object? value, Dictionary<object, object> twins)
    {
        switch (value)
        {
            case null or string or ValueType:
                return value;
            case IMortal or Transform:
                // A reference to an object outside the tree has no twin and stays as it is.
                return twins.GetValueOrDefault(value, value);
            case Array { Rank: 1 } array:
                var copy = Array.CreateInstance(array.GetType().GetElementType()!, array.Length);
                for (int i = 0; i < array.Length; i++)
                    copy.SetValue(Copied(array.GetValue(i), twins), i);
                return copy;
            case IList list when IsPlainList(value):
                var items = (IList)Activator.CreateInstance(value.GetType())!;
                foreach (object? item in list)
                    items.Add(Copied(item, twins));
                return items;
            case ActionList actions:
                return actions.CopyBound(twins);
            default:
                return value;
        }
    }

    /// <summary>
    /// Matches List&lt;T&gt; itself, not classes derived from it; those are shared.
    /// </summary>
    private static bool IsPlainList(object value) => value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(List<>);

    private sealed class CopyPlan
    {
        private readonly List<FieldInfo> fields = [];
        private readonly List<PropertyInfo> properties = [];

        public CopyPlan(Type type)
        {
            // Walks from the derived type up, inserting at the front, so base class members are
            // copied first. DeclaredOnly keeps inherited members from being listed again at each
            // level.
            for (var at = type; at != null && at != typeof(object); at = at.BaseType)
            {
                const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
                fields.InsertRange(0, at.GetFields(own).Where(field => !field.IsInitOnly && !field.IsDefined(typeof(NotCopiedAttribute))));
                properties.InsertRange(0, at.GetProperties(own).Where(IsState));
            }
        }

        /// <summary>
        /// Fields go first, so property setters, which may run code, find them already filled.
        /// </summary>
        public void Copy(object from, object to, Dictionary<object, object> twins)
        {
            foreach (var field in fields)
                field.SetValue(to, Copied(field.GetValue(from), twins));
            foreach (var property in properties)
                property.SetValue(to, Copied(property.GetValue(from), twins));
        }

        /// <summary>
        /// Both accessors must be public. This leaves out Component.Object, whose setter is
        /// private, so the twin keeps the owner that Attach gave it.
        /// </summary>
        private static bool IsState(PropertyInfo property) =>
            property is { CanRead: true, CanWrite: true } && property.GetIndexParameters().Length == 0
            && property.GetMethod!.IsPublic && property.SetMethod!.IsPublic && !property.IsDefined(typeof(NotCopiedAttribute));
    }
}
