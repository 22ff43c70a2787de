/*
 * Walks through a value and appends its JSON to one StringBuilder. Add picks the form by the
 * value's runtime type, and the methods for lists, dictionaries and members call it again for each
 * part. The text is not cleared, so a writer serves for one call of Write. References are written
 * out in full, so a record must not contain itself.
 */
using System.Collections;
using System.Globalization;
using System.Text;

namespace Sevens.Engine;

/// <summary>Writes a record as compact JSON. See <see cref="JsonRecord"/>.</summary>
internal sealed class JsonWriter
{
    private readonly StringBuilder text = new();

    public string Write(object? record)
    {
        Add(record);
        return text.ToString();
    }

    private void Add(object? value)
    {
        // The order of the cases matters: strings and dictionaries are enumerable too and must
        // come before lists, and floats must come before the other primitives to get their decimal
        // point.
        switch (value)
        {
            case null:
                text.Append("null");
                break;
            case string or char:
                AddText(value.ToString()!);
                break;
            case bool flag:
                text.Append(flag ? "true" : "false");
                break;
            // Values are written as numbers, so an enum member can be renamed without harm to
            // saves, but not renumbered.
            case Enum:
                text.Append(((IConvertible)value).ToType(Enum.GetUnderlyingType(value.GetType()), CultureInfo.InvariantCulture));
                break;
            case float or double or decimal:
                AddNumber(((IFormattable)value).ToString(null, CultureInfo.InvariantCulture));
                break;
            case IFormattable when value.GetType().IsPrimitive:
                text.Append(CultureInfo.InvariantCulture, $"{value}");
                break;
            // K writes Z for UTC, an offset for local time and nothing for an unspecified kind.
            // The F digits drop trailing zeros.
            case DateTime date:
                AddText(date.ToString("yyyy-MM-ddTHH:mm:ss.FFFFFFFK", CultureInfo.InvariantCulture));
                break;
            case Color color:
                AddText(color.ToHex());
                break;
            // A key without slopes takes only two entries, which the reader turns back into null
            // slopes.
            case Curve curve:
                AddList(curve.Keys.Select(key => key.SlopeIn == null && key.SlopeOut == null
                    ? new object?[] { key.Time, key.Value }
                    : [key.Time, key.Value, key.SlopeIn, key.SlopeOut]));
                break;
            case Vector2 v:
                AddList(new[] { v.X, v.Y });
                break;
            case Vector3 v:
                AddList(new[] { v.X, v.Y, v.Z });
                break;
            case IDictionary dictionary:
                AddDictionary(dictionary);
                break;
            case IEnumerable list:
                AddList(list);
                break;
            default:
                AddMembers(value);
                break;
        }
    }

    // Always writes a decimal point or exponent, so that a float is not read back as an int.
    private void AddNumber(string number)
    {
        // JSON has no such numbers, so they are quoted, and ReadPrimitive accepts them that way.
        // Otherwise 5 becomes 5.0, while 1E+20 stays as it is.
        if (number is "NaN" or "Infinity" or "-Infinity")
            text.Append('"').Append(number).Append('"');
        else
            text.Append(number).Append(number.AsSpan().ContainsAny('.', 'E') ? "" : ".0");
    }

    private void AddText(string value)
    {
        text.Append('"');
        foreach (char letter in value)
        {
            _ = letter switch
            {
                '"' => text.Append("\\\""),
                '\\' => text.Append("\\\\"),
                '\n' => text.Append("\\n"),
                '\r' => text.Append("\\r"),
                '\t' => text.Append("\\t"),
                < ' ' => text.Append(CultureInfo.InvariantCulture, $"\\u{(int)letter:x4}"),
                _ => text.Append(letter),
            };
        }

        text.Append('"');
    }

    private void AddList(IEnumerable list)
    {
        text.Append('[');
        // Empty before the first item only, so an empty list gives [] and no comma is left over.
        string separator = "";
        foreach (object? item in list)
        {
            text.Append(separator);
            Add(item);
            separator = ",";
        }

        text.Append(']');
    }

    private void AddDictionary(IDictionary dictionary)
    {
        text.Append('{');
        string separator = "";
        foreach (DictionaryEntry entry in dictionary)
        {
            text.Append(separator);
            // An enum key is written by name, unlike an enum value, and ReadDictionary parses it
            // by name. Renaming such a member makes older keys unreadable.
            AddText(Convert.ToString(entry.Key, CultureInfo.InvariantCulture)!);
            text.Append(':');
            Add(entry.Value);
            separator = ",";
        }

        text.Append('}');
    }

    private void AddMembers(object record)
    {
        text.Append('{');
        string separator = "";
        // Members with null or default values are written too. A null string comes back as an
        // empty one.
        foreach (var member in JsonMember.Of(record.GetType()))
        {
            text.Append(separator);
            AddText(member.Name);
            text.Append(':');
            Add(member.Get(record));
            separator = ",";
        }

        text.Append('}');
    }
}
