using System.Text.Json;
using System.Text.Json.Nodes;
using Sevens.Service;

namespace Sevens.Backend;

// Between the backend's JSON values and errors and the game's plain texts and error records.
public sealed partial class TavrelBack
{
    /// <summary>The game sends all of its JSON as one text value, so that it comes back character for character.</summary>
    internal static JsonNode ConvertToMultiTypeValue(string jsonValue) => JsonValue.Create(jsonValue);

    /// <summary>For showing and logging. The items of a list are always logged.</summary>
    internal static string MultiTypeValueToString(JsonNode? value, bool logToConsole) => value == null ? "" : Describe(value, logToConsole);

    /// <summary>Looks like JSON, but nothing inside a text is escaped: callers cut off its two quotes and have the stored JSON back.</summary>
    internal static string MultiTypeValueToJson(JsonNode? value) => value == null ? "" : Unescaped(value);

    private static string Describe(JsonNode? value, bool logToConsole)
    {
        string text = value switch
        {
            null => "{unhandled type: Null}",
            JsonObject entries => "{\n" + string.Concat(entries.Select(entry => $"{entry.Key} -> {Describe(entry.Value, false)}\n")) + "}\n",
            JsonArray items => "[" + string.Join(",\n", items.Select(item => Describe(item, true))) + "]",
            _ => IsText(value) ? TextOf(value) : "{unhandled type: Number}",
        };
        if (logToConsole)
            BackLogger.Log(text);
        return text;
    }

    private static string Unescaped(JsonNode? value) => value switch
    {
        null => "null",
        JsonObject entries => "{\n" + string.Join(",", entries.Select(entry => $"\"{entry.Key}\":{Unescaped(entry.Value)}")) + "}\n",
        JsonArray items => "[" + string.Join(",\n", items.Select(Unescaped)) + "]",
        _ => IsText(value) ? $"\"{TextOf(value)}\"" : value.ToJsonString(),
    };

    private static bool IsText(JsonNode? value) => value?.GetValueKind() == JsonValueKind.String;

    /// <summary>A text value's own text, any other value as JSON, and "" for none.</summary>
    private static string TextOf(JsonNode? value) => IsText(value) ? value!.GetValue<string>() : value?.ToJsonString() ?? "";

    /// <summary>Hands the backend's error to the caller, in the error record of his operation.</summary>
    private static void Fail<T>(Action<T>? ptErrorCallback, ServiceError error) where T : KvError, new() =>
        ptErrorCallback?.Invoke(new T { Code = error.Code, ErrorDescription = error.Description, ErrorData = MultiTypeValueToString(error.Data, false) });

    /// <summary>The usual error handler: logs <paramref name="line"/> with the description, then tells the caller.</summary>
    private static Action<ServiceError> LogAndFail<T>(string line, Action<T>? ptErrorCallback) where T : KvError, new() => error =>
    {
        Log.Info(line + error.Description);
        Fail(ptErrorCallback, error);
    };
}
