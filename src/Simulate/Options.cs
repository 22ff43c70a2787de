using Sevens.CommandLine;

namespace Sevens.Simulate;

/// <summary>The command line of tools/simulate.</summary>
public sealed class Options
{
    public int Matches { get; private set; } = 1;
    public ulong Seed { get; private set; } = 1;
    public float Half { get; private set; } = 60;
    public matchData.Difficulty Home { get; private set; } = matchData.Difficulty.medium;
    public matchData.Difficulty Away { get; private set; } = matchData.Difficulty.medium;

    /// <returns>Null if the help has been printed instead.</returns>
    /// <exception cref="FormatException">Something is wrong with the words; the message says what.</exception>
    public static Options? Read(string[] words)
    {
        var options = new Options();
        var reader = new OptionReader("tools/simulate", "Plays matches of the computer against itself and prints a line of JSON for each; their means go to the error output.");
        reader.Value("--matches", "20", "so many", count => options.Matches = Values.Number(count, 1, 1_000_000));
        reader.Value("--seed", "1", "of the first one; the next has the next number, and the same seed gives the same match", seed => options.Seed = Values.Number<uint>(seed, 0, uint.MaxValue));
        reader.Value("--half", "60", "seconds of game time in a half", seconds => options.Half = Values.Number(seconds, 1f, 3600));
        reader.Value("--home", "hard", "how well the home side plays: easy, easymendium, medium, hard", level => options.Home = Values.Name<matchData.Difficulty>(level));
        reader.Value("--away", "easy", "the same for the away side", level => options.Away = Values.Name<matchData.Difficulty>(level));
        return reader.Read(words) ? options : null;
    }
}
