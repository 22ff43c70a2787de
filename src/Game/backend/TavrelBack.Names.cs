using System.Text.RegularExpressions;

namespace Sevens.Backend;

// Names as people see them.
public sealed partial class TavrelBack
{
    /// <summary>The first name that is not empty, without the number that was only there to make it unique.</summary>
    public static string GetPrettyDisplayName(string? displayName, string? fallbackNameOne, string? fallbackNameTwo, bool allowSpaces)
    {
        string[] parts = (NotEmpty(displayName) ?? NotEmpty(fallbackNameOne) ?? fallbackNameTwo ?? "").Split('_');
        bool endsInNumber = UniqueNumber().IsMatch(parts[^1]);
        return string.Join(allowSpaces ? ' ' : '_', endsInNumber ? parts[..^1] : parts);
    }

    private static string? NotEmpty(string? name) => name == "" ? null : name;

    [GeneratedRegex("^[0-9]{6}")]
    private static partial Regex UniqueNumber();
}
