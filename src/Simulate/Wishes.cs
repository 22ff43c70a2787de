/*
 * Turns the words of a command line into the settings of a simulation run. Read walks through the
 * words in pairs and hands each pair to Take, which sets one property with the help of Number or
 * Difficulty. Options that are not given keep the initial values of the properties. An unknown
 * option, a missing value or an unreadable one ends in a FormatException that quotes the word.
 */
using System.Globalization;

namespace Sevens.Simulate;

/// <summary>Which matches somebody wants, from the command line.</summary>
public sealed class Wishes
{
    public const string Help = """
        tools/simulate [options]   plays matches of the computer against itself and prints a line of JSON for each;
                                   their means go to the error output

          --matches 20     so many
          --seed 1         of the first one; the next has the next number, and the same seed gives the same match
          --half 60        seconds of game time in a half
          --home hard  --away easy
                           how well each side plays: easy, easymendium, medium, hard
        """;

    public int Matches { get; private set; } = 1;
    public ulong Seed { get; private set; } = 1;
    public float Half { get; private set; } = 60;
    public matchData.Difficulty Home { get; private set; } = matchData.Difficulty.medium;
    public matchData.Difficulty Away { get; private set; } = matchData.Difficulty.medium;

    /// <exception cref="FormatException">Something is wrong with them; the message says what.</exception>
    public static Wishes Read(string[] words)
    {
        var wishes = new Wishes();
        // An option that is given twice keeps its last value.
        for (int i = 0; i < words.Length; i += 2)
        {
            // With "--seed 5 --half" this stops at i = 2, after the seed has been taken.
            if (i + 1 == words.Length)
                throw new FormatException($"{words[i]} needs a value.");
            wishes.Take(words[i], words[i + 1]);
        }

        return wishes;
    }

    private void Take(string option, string value)
    {
        switch (option)
        {
            // Rounded up, so that a fraction still gives a match: 0.2 becomes 1 and 2.5 becomes 3.
            case "--matches": Matches = (int)MathF.Ceiling(Number(value)); break;
            case "--seed": Seed = (ulong)Number(value); break;
            case "--half": Half = Number(value); break;
            case "--home": Home = Difficulty(value); break;
            case "--away": Away = Difficulty(value); break;
            default: throw new FormatException($"There is no option {option}.");
        }
    }

    /// <summary>
    /// The decimal sign is a point whatever the language of the machine. The comparison also turns
    /// away NaN.
    /// </summary>
    private static float Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float value) && value > 0 ? value : throw new FormatException($"\"{text}\" is not a number above 0.");

    /// <summary>
    /// Upper and lower case count: "hard" is found, "Hard" is not.
    /// </summary>
    private static matchData.Difficulty Difficulty(string text) =>
        Enum.TryParse(text, out matchData.Difficulty value) ? value : throw new FormatException($"\"{text}\" is none of {string.Join(", ", Enum.GetNames<matchData.Difficulty>())}.");
}
