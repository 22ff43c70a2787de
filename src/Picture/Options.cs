/*
 * Turns the command line of the picture tool into checked settings. Read declares each option to
 * an OptionReader together with a callback that stores its value, then lets the reader go through
 * the words. Rules that concern several values at once, such as the total size, are checked after
 * that, when all of them are known. Invalid input ends in a FormatException, whose message the
 * program prints.
 */
using Sevens.Backend;
using Sevens.CommandLine;

namespace Sevens.Picture;

/// <summary>The command line of tools/picture.</summary>
public sealed class Options
{
    /// <summary>Seconds of game time.</summary>
    public const float LatestMoment = 3600;

    /// <summary>
    /// Also keeps the byte array of Sheet within the range of int. Empty cells in the last row can
    /// nearly double the grid, and 200 million pixels * 4 bytes * 2 is 1.6 billion, below the 2.1
    /// billion of int.
    /// </summary>
    private const long MostPixels = 200_000_000;

    public string Scene { get; private set; } = "";
    public string File { get; private set; } = "";
    public bool WantsList { get; private set; }
    public float[] Moments { get; private set; } = [0];
    public int Width { get; private set; } = 1280;
    public int Height { get; private set; } = 720;
    /// <summary>
    /// The default puts all moments in one row, as Sheet lowers it to their number.
    /// </summary>
    public int Columns { get; private set; } = int.MaxValue;
    public ulong Seed { get; private set; } = 1;
    /// <summary>
    /// Null keeps the scene's own cameras; a place makes the program use a Spectator.
    /// </summary>
    public Vector3? From { get; private set; }
    public Vector3 To { get; private set; } = Vector3.UnitY;
    public float FieldOfView { get; private set; } = 30;
    public KeyPress[] Presses { get; private set; } = [];
    public string[] PopUps { get; private set; } = [];
    public IStore Store { get; private set; } = new ClosedStore();
    /// <summary>
    /// Set by --store as well, since a store is of use only once the services run.
    /// </summary>
    public bool StartsServices { get; private set; }
    public string Language { get; private set; } = Texts.Languages[0];
    public string Follow { get; private set; } = "";

    /// <returns>Null if the help has been printed instead.</returns>
    /// <exception cref="FormatException">An argument is invalid; the message says why.</exception>
    public static Options? Read(string[] words)
    {
        var options = new Options();
        var names = new List<string>();
        var reader = new OptionReader("tools/picture", "Draws a scene of the game into a PNG file, without a screen.");
        reader.Words("SCENE OUT.png", "the scene's name and the file to write", names.Add);
        reader.Flag("--list", "names all scenes", () => options.WantsList = true);
        reader.Value("--at", "20", "after so many seconds of game time; 1,1.5,2 puts several moments side by side", moments => options.Moments = Numbers(moments, 0, LatestMoment));
        reader.Value("--size", "1280x720", "pixels of each moment", size => (options.Width, options.Height) = Values.Size(size));
        reader.Value("--columns", "4", "begins a new row of moments after so many", count => options.Columns = Values.Number(count, 1, 100));
        reader.Value("--seed", "3", "of the random numbers", seed => options.Seed = Values.Number<uint>(seed, 0, uint.MaxValue));
        reader.Value("--press", "Enter@3,D@12-14", "presses keys on the way, or holds them from one second to another", presses => options.Presses = Array.ConvertAll(presses.Split(','), KeyPress.Read));
        // Here names is the lambda's own parameter, not the list above.
        reader.Value("--popup", "popupOk", "opens these pop-ups over a menu screen", names => options.PopUps = names.Split(','));
        reader.Value("--language", "de", "in another language", code => options.Language = Texts.Languages.Contains(code)
            ? code
            : throw new FormatException($"The languages are {string.Join(", ", Texts.Languages)}."));
        reader.Flag("--debug", "as ./play --debug", static () => { }); // the game reads it from IPlatform.CommandLine
        reader.Flag("--services", "starts backend, adverts and store first, as the loading screen does", () => options.StartsServices = true);
        reader.Value("--store", "test", "the same, with the store for play money", word =>
        {
            options.Store = TestStore.Parse(word);
            options.StartsServices = true;
        });
        reader.Value("--from", "5,2,-8", "looks from there: x to the right, y up, z away from the match camera", place => options.From = Place(place));
        reader.Value("--to", "0,1,0", "and towards there", place => options.To = Place(place));
        reader.Value("--fov", "30", "with this vertical field of view, in degrees", degrees => options.FieldOfView = Values.Number(degrees, 1f, 179));
        // The checked number is stored as text again, and Spectator splits it into team and man: 9
        // gives team 9 / 7 = 1 and man 9 % 7 = 2.
        reader.Value("--follow", "ball", "--from goes with the ball, or with a man of the match: 0 to 6 at home, 7 to 13 away", whom => options.Follow = whom == "ball" ? whom : $"{Values.Number(whom, 0, 13)}");
        if (!reader.Read(words))
            return null;
        // A list needs neither scene nor file, so it returns before they are demanded.
        if (options.WantsList)
            return options;

        if (names is not [var scene, var file])
            throw new FormatException("Say which scene and which file to write; tools/picture --help says more.");
        if (!file.EndsWith(".png", StringComparison.OrdinalIgnoreCase))
            throw new FormatException($"\"{file}\" does not end with \".png\".");
        // The cast makes the product a long, which a large size would overflow as an int. At
        // 1280x720, 217 moments fit and 218 do not.
        if ((long)options.Width * options.Height * options.Moments.Length > MostPixels)
            throw new FormatException("So many moments of that size do not fit into one picture.");
        options.Scene = scene;
        options.File = Values.OutputFile(file);
        return options;
    }

    /// <summary>
    /// Takes exactly three numbers, each from -10,000 to 10,000.
    /// </summary>
    private static Vector3 Place(string text) =>
        Numbers(text, -10_000, 10_000) is [var x, var y, var z] ? new Vector3(x, y, z) : throw new FormatException($"\"{text}\" is not a place such as 5,2,-8.");

    private static float[] Numbers(string text, float least, float most) => Array.ConvertAll(text.Split(','), number => Values.Number(number, least, most));
}
