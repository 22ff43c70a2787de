using System.Text.Json;

namespace Sevens.App;

/// <summary>Reads records from JSON files in "content". A list, as in "IconsData", is an object whose one member "array" holds the records.</summary>
public static partial class UtilsTools
{
    private static readonly JsonDocumentOptions options = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    /// <summary>The records of a list, in order.</summary>
    /// <param name="path">Such as "IconsData/hair".</param>
    public static IReadOnlyList<T> ReadItems<T>(string path) where T : class =>
        [.. ParseItemsJson(Resources.Need<TextFile>(path).Text).Select(item => JsonRecord.Read<T>(item, path))];

    /// <summary>A content file that holds one record instead of a list, such as "IconsData/kitRoom".</summary>
    /// <param name="strict">A key that the record lacks is an error.</param>
    public static T ReadRecord<T>(string path, bool strict = false) where T : class => JsonRecord.Read<T>(Resources.Need<TextFile>(path).Text, path, strict);

    /// <summary>Splits a list into the JSON text of each record.</summary>
    /// <exception cref="FormatException">The text is not of the form {"array": [...]}.</exception>
    public static string[] ParseItemsJson(string text)
    {
        try
        {
            using var document = JsonDocument.Parse(text, options);
            return [.. document.RootElement.GetProperty("array").EnumerateArray().Select(item => item.GetRawText())];
        }
        catch (Exception exception) when (exception is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            throw new FormatException($"This is no list of the form {{\"array\": [ ... ]}}: {exception.Message}", exception);
        }
    }
}
