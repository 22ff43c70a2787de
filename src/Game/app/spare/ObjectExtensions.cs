/*
 * Copies an object graph by cloning each object shallowly, then replacing its fields and array
 * items with copies of their own, recursively. One dictionary, keyed by reference, goes through
 * the whole run and maps each original to its copy. Primitives and strings are handed back as they
 * are, since they cannot change.
 */
using System.Reflection;

namespace Sevens.App;

public static class ObjectExtensions
{
    /// <summary>
    /// MemberwiseClone is protected, so reflection is needed to call it on any object. It runs no
    /// constructor.
    /// </summary>
    private static readonly MethodInfo clone = typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!;

    /// <summary>
    /// A deep copy by reflection. Shared references stay shared within the copy. Delegates become null, because they would still
    /// act on the original.
    /// </summary>
    public static T? Copy<T>(this T? value) => (T?)Copy(value, new Dictionary<object, object>(ReferenceEqualityComparer.Instance));

    private static object? Copy(object? value, Dictionary<object, object> copies)
    {
        if (value is null or Delegate)
            return null;
        var type = value.GetType();
        if (IsPlain(type))
            return value;
        if (copies.TryGetValue(value, out object? known))
            return known;

        object copy = clone.Invoke(value, null)!;
        // Recorded before the fields are visited, so that cycles end: if a points to b and b to a,
        // the second visit to a returns this copy.
        copies[value] = copy;
        if (copy is Array array)
            CopyItems(array, copies);
        // GetFields leaves out private fields of base types, so each level is asked for its own;
        // DeclaredOnly keeps inherited fields from coming twice.
        for (Type? at = type; at != null; at = at.BaseType)
        {
            foreach (var field in at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (!IsPlain(field.FieldType))
                    field.SetValue(copy, Copy(field.GetValue(value), copies));
            }
        }

        return copy;
    }

    private static void CopyItems(Array array, Dictionary<object, object> copies)
    {
        if (IsPlain(array.GetType().GetElementType()!))
            return;
        int[] at = new int[array.Rank];
        for (int i = 0; i < array.Length; i++)
        {
            // Turns the flat number into one index per rank, last rank first. In a 2 by 3 array, 5
            // gives 1 rest 2, then 1 gives 0 rest 1, so the item is [1, 2].
            for (int rank = array.Rank - 1, rest = i; rank >= 0; rank--)
                (rest, at[rank]) = Math.DivRem(rest, array.GetLength(rank));
            array.SetValue(Copy(array.GetValue(at), copies), at);
        }
    }

    private static bool IsPlain(Type type) => type.IsPrimitive || type == typeof(string);
}
