using Sevens.CommandLine;

namespace Sevens.Simulate;

/// <summary>The command line of tools/simulate.</summary>
public sealed class Options
{
    private const float HalfOfComputerMatch = 60, HalfOfWanderer = 8;

    private float? half;

    public enum InputDevice { pad, keys, mouse }

    public int Matches { get; private set; } = 1;
    public ulong Seed { get; private set; } = 1;
    public float Half => half ?? (Wander > 0 ? HalfOfWanderer : HalfOfComputerMatch);
    public matchData.Difficulty Home { get; private set; } = matchData.Difficulty.medium;
    public matchData.Difficulty Away { get; private set; } = matchData.Difficulty.medium;

    /// <summary>The scripted person who plays for the home side; null lets the computer play against itself.</summary>
    public string? Player { get; private set; }

    /// <summary>Presses of a wandering run; 0 plays computer matches instead.</summary>
    public int Wander { get; private set; }

    public int Runs { get; private set; } = 1;
    public InputDevice Device { get; private set; }

    /// <summary>Connected controllers that nobody presses.</summary>
    public int IdlePads { get; private set; }

    /// <summary>Controllers are plugged in and out during the run.</summary>
    public bool Hotplug { get; private set; }

    /// <summary>The word after "--store"; null leaves the store closed.</summary>
    public string? Store { get; private set; }

    public bool Trace { get; private set; }

    /// <returns>Null if the help has been printed instead.</returns>
    /// <exception cref="FormatException">An argument is invalid; the message says which.</exception>
    public static Options? Read(string[] words)
    {
        var options = new Options();
        var reader = new OptionReader("tools/simulate", "Plays matches of the computer against itself and prints a line of JSON for each; their means go to the error output.");
        reader.Value("--matches", "20", "so many", count => options.Matches = Values.Number(count, 1, 1_000_000));
        reader.Value("--seed", "1", "of the first one; the next has the next number, and the same seed gives the same match", seed => options.Seed = Values.Number<uint>(seed, 0, uint.MaxValue));
        reader.Value("--half", "60", "seconds of game time in a half; 8 for the wanderer", seconds => options.half = Values.Number(seconds, 1f, 3600));
        reader.Value("--home", "hard", "how well the home side plays: easy, easymendium, medium, hard", level => options.Home = Values.Name<matchData.Difficulty>(level));
        reader.Value("--away", "easy", "the same for the away side", level => options.Away = Values.Name<matchData.Difficulty>(level));
        reader.Value("--player", "decent", "a scripted person plays at home, by real keys: child, naive, decent, expert, solo, slider, tap, or a trick such as @walkin", name =>
        {
            Person.Find(name); // validate the argument now
            options.Player = name;
        });
        reader.Value("--wander", "5000", "no computer matches: starts the game on empty data, presses so many times at random and fails at any fault", presses => options.Wander = Values.Number(presses, 1, 10_000_000));
        reader.Value("--runs", "10", "so many wandering runs, each with the next seed", count => options.Runs = Values.Number(count, 1, 1_000_000));
        reader.Value("--device", "pad", "what the wanderer presses: pad, keys, mouse", device => options.Device = Values.Name<InputDevice>(device));
        reader.Value("--idle-pads", "2", "so many more controllers that nobody presses, 0 to 3", count => options.IdlePads = Values.Number(count, 0, 3));
        reader.Flag("--hotplug", "plugs controllers in and out while the wanderer presses, and lets him change his own", () => options.Hotplug = true);
        reader.Value("--store", "test", "opens the store for the wanderer, as in ./play", word =>
        {
            TestStore.Parse(word); // validate the argument now
            options.Store = word;
        });
        reader.Flag("--trace", "writes each of the wanderer's steps to the error output", () => options.Trace = true);
        return reader.Read(words) ? options : null;
    }
}
