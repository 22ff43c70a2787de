/*
 * Turns a parsed JSON tree into a value of the type asked for. Convert picks a reading method by
 * type, and those for lists, dictionaries and records call it again for their parts. An existing
 * record is filled in two passes: Plan converts the values and queues the setters, and Overwrite
 * runs the queue only after Plan has returned. The names and indexes that lead to the current
 * value are kept in path for error messages; an exception leaves them there, so a reader must not
 * be used again after one.
 */
using System.Collections;
using System.Globalization;
using System.Text.Json;

namespace Sevens.Engine;

/// <summary>
/// Deserializes JSON into records. An existing record is only changed after the whole text has been validated. See
/// <see cref="JsonRecord"/>.
/// </summary>
internal sealed class JsonReader(string source, bool strict)
{
    private readonly List<string> path = [];

    public static string NameOf(string source) => source == "" ? "The text" : source;

    public void Overwrite(object record, JsonElement json)
    {
        var changes = new List<Action>();
        Plan(record, json, changes);
        foreach (var change in changes)
            change();
    }

    /// <summary>
    /// The order of the tests matters: string and the dictionaries are enumerable too, so they must
    /// be caught before the test for lists. What matches no test is read as a record.
    /// </summary>
    public object? Convert(JsonElement json, Type type)
    {
        if (type == typeof(string))
            return json.ValueKind == JsonValueKind.Null ? "" : Text(json);
        // Null fits classes and nullable values. For other value types it goes on to their reader
        // and fails there, as in [1, null] for a list of int.
        if (json.ValueKind == JsonValueKind.Null && !IsNumberOrFlag(type))
            return null;
        type = Nullable.GetUnderlyingType(type) ?? type;

        if (type.IsEnum)
            return ReadEnum(json, type);
        if (type.IsPrimitive)
            return ReadPrimitive(json, type);
        if (type == typeof(object))
            return Guess(json);
        if (type == typeof(DateTime))
            return ReadDate(json);
        if (type == typeof(Color))
            return json.ValueKind == JsonValueKind.Array ? ReadColor(Floats(json, 3, 4)) : Parse(json, Color.Parse);
        if (type == typeof(Vector2))
            return new Vector2(Floats(json, 2, 2));
        if (type == typeof(Vector3))
            return new Vector3(Floats(json, 3, 3));
        if (type == typeof(Curve))
            return new Curve(Items(json, key => ReadKey(Floats(key, 2, 4))).ToArray());
        if (type == typeof(Sprite))
            return Resources.Need<Sprite>(Text(json));
        if (type == typeof(Texture))
            return Resources.Need<Texture>(Text(json));
        if (type.IsArray)
            return ReadArray(json, type.GetElementType()!);
        if (type.IsGenericType && type.IsAssignableTo(typeof(IDictionary)))
            return ReadDictionary(json, type);
        if (type.IsAssignableTo(typeof(IEnumerable)))
            return ReadList(json, type);

        // A string in place of an object is a resource path; a country refers to its flag, kits and coach that way.
        return json.ValueKind != JsonValueKind.String ? ReadRecord(json, type)
            : Game.Current.Resources.Load(json.GetString()!, type) ?? throw Misfit(json, $"the path of a {type.Name}");
    }

    private void Plan(object record, JsonElement json, List<Action> changes)
    {
        if (json.ValueKind != JsonValueKind.Object)
            throw Misfit(json, "an object in { }");
        // A name that occurs twice is planned twice, and for a plain value the later one wins.
        foreach (var entry in json.EnumerateObject())
        {
            path.Add(entry.Name);
            if (JsonMember.Find(record.GetType(), entry.Name) is { } member)
                Plan(record, member, entry.Value, changes);
            else if (strict)
                throw new FormatException($"{Place()}: {record.GetType().Name} has no such field.");
            path.RemoveAt(path.Count - 1);
        }
    }

    private void Plan(object record, JsonMember member, JsonElement json, List<Action> changes)
    {
        // Servers send null for a missing number: keep the current value.
        if (json.ValueKind == JsonValueKind.Null && IsNumberOrFlag(member.Type))
            return;
        // An object for a member that already holds a record is merged into that record, so
        // members it doesn't mention survive. Lists and dictionaries are replaced as a whole.
        object? value = json.ValueKind == JsonValueKind.Object && IsRecord(member.Type) ? member.Get(record) : null;
        if (value != null)
            Plan(value, json, changes);
        else
            value = Convert(json, member.Type);
        // This is queued after the nested changes and so runs after them. For a struct, value is a
        // boxed copy, and only this setter brings the nested changes into the record.
        changes.Add(() => member.Set(record, value));
    }

    /// <summary>
    /// True for every value type that isn't nullable, so also for enums, dates and other structs.
    /// </summary>
    private static bool IsNumberOrFlag(Type type) => type.IsValueType && Nullable.GetUnderlyingType(type) == null;

    /// <summary>
    /// A member of type object is no record: its JSON object becomes a dictionary in Guess.
    /// </summary>
    private static bool IsRecord(Type type) => !type.IsAssignableTo(typeof(IEnumerable)) && type != typeof(object);

    /// <summary>
    /// The new record is filled at once, not with the outer queue. Nothing refers to it until the
    /// outer setter runs, so a later error still leaves the existing record as it was.
    /// </summary>
    private object ReadRecord(JsonElement json, Type type)
    {
        object record = Make(type);
        Overwrite(record, json);
        return record;
    }

    /// <summary>
    /// Private constructors will do as well. The exception is no FormatException, because the cause
    /// is the type and not the JSON.
    /// </summary>
    private object Make(Type type)
    {
        try
        {
            return Activator.CreateInstance(type, nonPublic: true)!;
        }
        catch (MissingMethodException exception)
        {
            throw new InvalidOperationException($"{Place()}: {type.Name} needs a constructor without parameters to be read from JSON.", exception);
        }
    }

    private Array ReadArray(JsonElement json, Type type)
    {
        // Here type is that of the items, so an int[][] comes back through Convert with int[].
        var items = Items(json, item => Convert(item, type));
        var array = Array.CreateInstance(type, items.Count);
        for (int i = 0; i < items.Count; i++)
            array.SetValue(items[i], i);
        return array;
    }

    /// <summary>
    /// The type must have exactly one generic argument, the item type. An interface such as
    /// IReadOnlyList&lt;int&gt; is filled with a List&lt;int&gt;.
    /// </summary>
    private object ReadList(JsonElement json, Type type)
    {
        var itemType = type.GetGenericArguments().Single();
        var list = (IList)Make(type.IsInterface ? typeof(List<>).MakeGenericType(itemType) : type);
        foreach (object? item in Items(json, item => Convert(item, itemType)))
            list.Add(item);
        return list;
    }

    private object ReadDictionary(JsonElement json, Type type)
    {
        if (json.ValueKind != JsonValueKind.Object)
            throw Misfit(json, "an object in { }");
        var keyType = type.GetGenericArguments()[0];
        var valueType = type.GetGenericArguments()[1];
        var dictionary = (IDictionary)Make(type);
        foreach (var entry in json.EnumerateObject())
        {
            path.Add(entry.Name);
            // JSON names are always text, so "2" becomes the number 2 for an int key. Enum keys
            // are matched by name with exact case, unlike enum values in ReadEnum.
            object key = keyType.IsEnum ? Enum.Parse(keyType, entry.Name) : System.Convert.ChangeType(entry.Name, keyType, CultureInfo.InvariantCulture);
            // The indexer lets a repeated key replace the earlier value, where Add would throw.
            dictionary[key] = Convert(entry.Value, valueType);
            path.RemoveAt(path.Count - 1);
        }

        return dictionary;
    }

    private List<T> Items<T>(JsonElement json, Func<JsonElement, T> read)
    {
        if (json.ValueKind != JsonValueKind.Array)
            throw Misfit(json, "a list in [ ]");
        var items = new List<T>();
        foreach (var item in json.EnumerateArray())
        {
            // The count so far is the index of the item about to be read.
            path.Add($"[{items.Count}]");
            items.Add(read(item));
            path.RemoveAt(path.Count - 1);
        }

        return items;
    }

    /// <summary>
    /// Both limits are inclusive. Callers index the result up to the least count without checking,
    /// so the two must be changed together.
    /// </summary>
    private float[] Floats(JsonElement json, int least, int most)
    {
        var floats = Items(json, item => (float)ReadPrimitive(item, typeof(float)));
        return floats.Count >= least && floats.Count <= most ? [.. floats] : throw Misfit(json, $"a list of {most} numbers");
    }

    private static Color ReadColor(float[] parts) => new(parts[0], parts[1], parts[2], parts.Length > 3 ? parts[3] : 1);

    /// <summary>
    /// A key of two numbers gets null for both slopes, which JsonWriter writes back as two numbers.
    /// </summary>
    private static CurveKey ReadKey(float[] parts) => new(parts[0], parts[1], parts.Length > 2 ? parts[2] : null, parts.Length > 3 ? parts[3] : null);

    // Hand-written tables use enum names ("night"); saves use numbers (2).
    private object ReadEnum(JsonElement json, Type type)
    {
        // A number is only checked against the range of the underlying type, so one without a name
        // is accepted: 300 fails for a byte enum, but an undefined 9 does not.
        if (json.ValueKind != JsonValueKind.String)
            return Enum.ToObject(type, ReadPrimitive(json, Enum.GetUnderlyingType(type)));
        return Enum.TryParse(type, json.GetString(), ignoreCase: true, out object? value) ? value : throw Misfit(json, $"one of {string.Join(", ", Enum.GetNames(type))}");
    }

    // Accepts quoted numbers: some servers send them, and we write NaN and Infinity that way.
    private object ReadPrimitive(JsonElement json, Type type)
    {
        if (type == typeof(bool))
            return json.ValueKind is JsonValueKind.True or JsonValueKind.False ? json.GetBoolean() : throw Misfit(json, "true or false");
        string digits = json.ValueKind == JsonValueKind.String ? json.GetString()! : json.GetRawText();
        try
        {
            // Whole numbers go through long, because a double would round large ones:
            // 9007199254740993 would end in 2. One too large for the type, such as 300 for a byte,
            // overflows and ends as a misfit.
            if (long.TryParse(digits, CultureInfo.InvariantCulture, out long whole))
                return System.Convert.ChangeType(whole, type, CultureInfo.InvariantCulture);
            double number = double.Parse(digits, CultureInfo.InvariantCulture);
            // Lets 2.0 and 1e3 pass for an int, while 2.5 falls through to the error below.
            if (type == typeof(float) || type == typeof(double) || double.IsInteger(number))
                return System.Convert.ChangeType(number, type, CultureInfo.InvariantCulture);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or InvalidCastException)
        {
        }

        throw Misfit(json, $"a number ({type.Name})");
    }

    private string Text(JsonElement json) => json.ValueKind == JsonValueKind.String ? json.GetString()! : throw Misfit(json, "a text");

    /// <summary>
    /// RoundtripKind keeps a time that ends in Z as UTC instead of converting it to local time.
    /// </summary>
    private object ReadDate(JsonElement json) => Parse(json, text => DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind));

    /// <summary>
    /// Adds the place to the parser's own message. The filter lets the error from Text through as
    /// it is, since that one already names the place.
    /// </summary>
    private object Parse<T>(JsonElement json, Func<string, T> parse)
    {
        try
        {
            return parse(Text(json))!;
        }
        catch (FormatException exception) when (json.ValueKind == JsonValueKind.String)
        {
            throw new FormatException($"{Place()}: {exception.Message}", exception);
        }
    }

    /// <summary>
    /// Whole numbers within int become int, others float: 2 gives an int, 2.0 a float. Without the
    /// cast to object, the conditional expression would turn the int into a float as well. Null
    /// never gets here from Convert, so the last case is an object.
    /// </summary>
    private object? Guess(JsonElement json) => json.ValueKind switch
    {
        JsonValueKind.String => json.GetString(),
        JsonValueKind.True or JsonValueKind.False => json.GetBoolean(),
        JsonValueKind.Number => json.TryGetInt32(out int whole) ? (object)whole : json.GetSingle(),
        JsonValueKind.Array => ReadList(json, typeof(List<object?>)),
        _ => ReadDictionary(json, typeof(Dictionary<string, object?>)),
    };

    // The message leaves out the value: it may be a secret, and messages get logged.
    private FormatException Misfit(JsonElement json, string expected) => new($"{Place()} should be {expected}, not {json.ValueKind switch
    {
        JsonValueKind.Object => "an object",
        JsonValueKind.Array => "a list",
        JsonValueKind.String => "this text",
        JsonValueKind.Number => "this number",
        _ => json.GetRawText(),
    }}.");

    /// <summary>
    /// The parts kits, [2] and name are joined to kits.[2].name and shown as kits[2].name.
    /// </summary>
    private string Place() => path.Count == 0 ? NameOf(source) : $"{NameOf(source)}: \"{string.Join('.', path).Replace(".[", "[")}\"";
}
