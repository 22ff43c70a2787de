using System.Globalization;

namespace Sevens.Service;

/// <summary>Which characters of a name other players see. A name that shows less than it has could pass for somebody else's.</summary>
public static class ShownNames
{
    /// <summary>The longest random name has 30 letters.</summary>
    public const int MostLetters = 30;

    // Letters and symbols by their category, but drawn as nothing: the Hangul fillers and the empty Braille pattern.
    private const string Blanks = "\u115F\u1160\u3164\uFFA0\u2800";

    public static bool IsShown(char letter) => letter is not ('<' or '>') && !Blanks.Contains(letter) && char.GetUnicodeCategory(letter) switch
    {
        UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.Surrogate => false,
        UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator => false,
        UnicodeCategory.SpaceSeparator => letter == ' ',
        _ => true,
    };

    /// <summary>Screens show the whole name as it is written. They put a blank for "_", and cut a long name.</summary>
    public static bool IsShownWhole(string name) => name.Length <= MostLetters && name == name.Trim() && !name.Contains('_') && name.All(IsShown);
}
