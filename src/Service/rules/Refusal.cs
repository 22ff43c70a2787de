using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Sevens.Service;

/// <summary>Thrown by a rule to answer with an error. It rolls back the open transaction.</summary>
internal sealed class Refusal(ServiceError error) : Exception(error.Description)
{
    public Refusal(int code, string description, JsonNode? data = null) : this(new ServiceError(code, description, data)) { }

    public ServiceError Error => error;

    /// <summary>Refuses with error 1007 unless the condition holds.</summary>
    public static void Unless([DoesNotReturnIf(false)] bool condition, string description)
    {
        if (!condition)
            throw new Refusal(ServiceError.Invalid(description));
    }

    /// <summary>The text of a JSON text value. Refuses any other kind, and a text above the limit.</summary>
    /// <param name="what">Names the value in the error.</param>
    public static string TextOf(JsonNode? value, int mostBytes, string what)
    {
        Unless(value?.GetValueKind() == JsonValueKind.String, $"{what} must be a text.");
        string text = value.GetValue<string>();
        Unless(Encoding.UTF8.GetByteCount(text) <= mostBytes, $"{what} is larger than {mostBytes} bytes.");
        return text;
    }
}
