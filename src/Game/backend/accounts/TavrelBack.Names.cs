using System.Text.RegularExpressions;
using Sevens.Service;

namespace Sevens.Backend;

// Random names, and names as they are shown.
public sealed partial class TavrelBack
{
    /// <summary>Names are cut after this many letters wherever they are shown.</summary>
    public const int MostShownLetters = ShownNames.MostLetters;

    /// <summary>False for invisible characters and for markup, which no screen shows in a name.</summary>
    public static bool IsShown(char letter) => ShownNames.IsShown(letter);

    /// <summary>A name such as "Brave_Lion". Answers inside the call, and never fails.</summary>
    public void GetRandomName(Action<KvGetNameResponse>? ptSuccessCallback, Action<KvGetNameError>? ptErrorCallback)
    {
        string name = RandomNameHelper.GetRandomName().Replace(' ', '_');
        ptSuccessCallback?.Invoke(new KvGetNameResponse(name, name));
    }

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
