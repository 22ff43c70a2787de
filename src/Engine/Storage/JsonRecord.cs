using System.Text;
using System.Text.Json;

namespace Sevens.Engine;

/// <summary>
/// JSON serialization of public fields and read-write properties, by name. Saves, server responses and the tables in "content"
/// all use this format, so it must stay compatible.
/// </summary>
public static class JsonRecord
{
    private static readonly JsonDocumentOptions options = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    public static string Write(object? record) => new JsonWriter().Write(record);

    /// <summary>Deserializes a new record. Members missing from the JSON keep their defaults.</summary>
    /// <param name="source">Named in error messages.</param>
    /// <exception cref="FormatException">The JSON is malformed, or a value has the wrong type.</exception>
    public static T Read<T>(string json, string source = "", bool strict = false) where T : class => (T)Read(typeof(T), json, source, strict);

    internal static object Read(Type type, string json, string source, bool strict = false)
    {
        var reader = new JsonReader(source, strict);
        using var document = Parse(json, source);
        return reader.Convert(document.RootElement, type)!;
    }

    /// <summary>
    /// Overwrites the members present in the JSON and keeps the rest. Invalid JSON throws and changes nothing; an empty string is
    /// ignored.
    /// </summary>
    /// <param name="strict">Also rejects unknown names, to catch typos in hand-written tables.</param>
    /// <exception cref="FormatException">The JSON is malformed, or a value has the wrong type.</exception>
    public static void Overwrite(object record, string? json, string source = "", bool strict = false)
    {
        if (string.IsNullOrEmpty(json))
            return;
        var reader = new JsonReader(source, strict);
        using var document = Parse(json, source);
        reader.Overwrite(record, document.RootElement);
    }

    private static JsonDocument Parse(string json, string source)
    {
        try
        {
            if (json.Contains("\\ud", StringComparison.OrdinalIgnoreCase))
                DecodeAllStrings(json);
            return JsonDocument.Parse(json, options);
        }
        catch (Exception exception) when (exception is InvalidOperationException or ArgumentException)
        {
            throw new FormatException($"{JsonReader.NameOf(source)} holds half a surrogate pair.", exception);
        }
        catch (JsonException exception)
        {
            throw new FormatException($"{JsonReader.NameOf(source)} is broken in line {exception.LineNumber + 1} at letter {exception.BytePositionInLine + 1}.", exception);
        }
    }

    // JsonDocument accepts an escaped lone surrogate such as "\ud800", and throws only later, when that string is read.
    private static void DecodeAllStrings(string json)
    {
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(json), new JsonReaderOptions { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
        while (reader.Read())
        {
            if (reader.ValueIsEscaped)
                reader.GetString();
        }
    }
}
