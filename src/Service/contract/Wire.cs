using System.Buffers;
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Text;
using System.Text.Encodings.Web;

namespace Sevens.Service;

/// <summary>The contract's records as JSON, and the check that every record passes before anybody acts on it.</summary>
public static class Wire
{
    public const string Route = "/v1/";

    /// <summary>Every answer of a server has this header. One without it comes from somebody else, such as a hotel's log-in page.</summary>
    public const string Header = "Sevens-Contract";

    /// <summary>In bytes of JSON.</summary>
    public const int LargestRequest = 512 * 1024;

    /// <summary>In JSON tokens. No request of the game has nearly so many; as nodes, half a megabyte of zeros would take 20 MB.</summary>
    private const int MostTokens = 10_000;

    public static JsonSerializerOptions Json { get; } = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, // never embedded in HTML, and a save is full of quotes
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        AllowDuplicateProperties = false,
    };

    public static ServiceError BadText { get; } = ServiceError.Invalid("A text is missing, or holds NUL or half a surrogate pair.");

    public static ServiceError TooLarge { get; } = ServiceError.Invalid($"The request is larger than {LargestRequest} bytes.");

    private static readonly ConcurrentDictionary<Type, (PropertyInfo Property, bool MayBeNull)[]> members = new();

    public static byte[] Write(object record) => JsonSerializer.SerializeToUtf8Bytes(record, record.GetType(), Json);

    /// <returns>Null when the bytes are not a well-formed record of that type.</returns>
    public static object? Read(ReadOnlySpan<byte> json, Type type)
    {
        try
        {
            return JsonSerializer.Deserialize(json, type, Json) is { } record && IsWellFormed(record) ? record : null;
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException or ArgumentException)
        {
            return null; // the last two come from JSON values that are only decoded when they are looked at
        }
    }

    /// <inheritdoc cref="Read"/>
    /// <remarks>Anybody may have written them, so a small request must not become a large record.</remarks>
    public static IRequest? ReadRequest(ReadOnlySpan<byte> json, Type type)
    {
        var reader = new Utf8JsonReader(json);
        try
        {
            for (int tokens = 0; reader.Read(); tokens++)
            {
                if (tokens == MostTokens)
                    return null;
            }
        }
        catch (JsonException)
        {
            return null;
        }

        return Read(json, type) as IRequest;
    }

    /// <summary>No required member is null, and no text holds NUL or half a surrogate pair: SQLite and PostgreSQL treat those differently.</summary>
    public static bool IsWellFormed(object? value) => value switch
    {
        null => false,
        string text => IsWellFormedText(text),
        ValueType => true,
        JsonObject entries => entries.All(entry => IsWellFormedText(entry.Key) && (entry.Value == null || IsWellFormed(entry.Value))),
        JsonArray items => items.All(item => item == null || IsWellFormed(item)),
        JsonValue single => !single.TryGetValue(out string? text) || IsWellFormedText(text),
        IEnumerable items => items.Cast<object?>().All(IsWellFormed),
        _ => members.GetOrAdd(value.GetType(), MembersOf).All(it => it.Property.GetValue(value) is { } member ? IsWellFormed(member) : it.MayBeNull),
    };

    private static (PropertyInfo, bool)[] MembersOf(Type record)
    {
        var nullability = new NullabilityInfoContext();
        var properties = record.GetProperties(BindingFlags.Public | BindingFlags.Instance);
        return [.. properties.Select(it => (it, nullability.Create(it).ReadState != NullabilityState.NotNull))];
    }

    private static bool IsWellFormedText(ReadOnlySpan<char> text)
    {
        if (text.Contains('\0'))
            return false;
        for (int at; (at = text.IndexOfAnyInRange('\uD800', '\uDFFF')) >= 0; text = text[(at + 2)..])
        {
            if (Rune.DecodeFromUtf16(text[at..], out _, out _) != OperationStatus.Done)
                return false;
        }

        return true;
    }
}
