namespace Sevens.Service;

/// <summary>Which characters of a name other players see. A name that shows less than it has could pass for somebody else's.</summary>
public static class ShownNames
{
    /// <summary>The longest random name has 30 letters.</summary>
    public const int MostLetters = 30;

    // Both fonts of the game draw ASCII and the Latin letters of Europe, without a few rare ones, and these signs. They leave a blank for anything else.
    private const string OtherSigns = "ȘșȚț‘’“”„–—…€", Blanks = "\u00AD¥ĔĕĬĲĸĿŉŎ", Markup = "<>";

    public static bool IsShown(char letter) =>
        letter is >= ' ' and <= '~' or > '\u00A0' and <= 'ž' ? !Blanks.Contains(letter) && !Markup.Contains(letter) : OtherSigns.Contains(letter);

    /// <summary>Screens show the whole name as it is written. They put a blank for "_", and cut a long name.</summary>
    public static bool IsShownWhole(string name) => name.Length <= MostLetters && name == name.Trim() && !name.Contains('_') && name.All(IsShown);
}
