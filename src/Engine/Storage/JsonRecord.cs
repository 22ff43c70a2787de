using System.Text.Json;

namespace Sevens.Engine;

/// <summary>
/// Objects as JSON and back, under the names of their public fields and then of the properties that can be read and written.
/// Saved games, answers of servers and the tables under "content" all have this form, so it never changes.
/// </summary>
public static class JsonRecord
{
    private static readonly JsonDocumentOptions options = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    public static string Write(object? record) => new JsonWriter().Write(record);

    /// <summary>A new record with the values of the text; what the text lacks keeps its start value.</summary>
    /// <param name="source">Named in error messages.</param>
    /// <exception cref="FormatException">The text is broken, or a value does not fit.</exception>
    public static T Read<T>(string json, string source = "", bool strict = false) where T : class => (T)Read(typeof(T), json, source, strict);

    internal static object Read(Type type, string json, string source, bool strict = false)
    {
        var reader = new JsonReader(source, strict);
        using var document = Parse(json, source);
        return reader.Convert(document.RootElement, type)!;
    }

    /// <summary>Replaces what the text has and keeps the rest. A broken text is an error and changes nothing, an empty one says nothing.</summary>
    /// <param name="strict">A name that the record does not have is an error too, as in tables that people write by hand.</param>
    /// <exception cref="FormatException">The text is broken, or a value does not fit.</exception>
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
            return JsonDocument.Parse(json, options);
        }
        catch (JsonException exception)
        {
            throw new FormatException($"{JsonReader.NameOf(source)} is broken in line {exception.LineNumber + 1} at letter {exception.BytePositionInLine + 1}.", exception);
        }
    }
}
