/*
 * Reads a command line for drawing a scene into properties that start with their defaults. Read
 * walks through the words and sorts them into names, the --list flag and options with a value,
 * which it passes to Take. Take converts the value by way of Numbers or Place and stores it.
 * Whatever cannot be understood ends in a FormatException.
 */
using System.Globalization;

namespace Sevens.Picture;

/// <summary>What somebody wants to see, from the command line.</summary>
public sealed class Wishes
{
    public const string Help = """
        tools/picture SCENE [options] OUT.png   draws a scene of the game without a screen
        tools/picture --list                    names all scenes

          --at 20           after so many seconds of game time; --at 1,1.5,2 puts several moments side by side
          --size 1280x720   pixels of each moment
          --seed 3          the match's dice
          --from 5,2,-8  --to 0,1,0  --fov 30
                            looks from another place than the scene's own camera: x to the right, y up, z away from the match camera
          --follow ball       the other place goes with the ball, or with a man of the match: 0 to 6 at home, 7 to 13 away
          --columns 4       begins a new row of moments after so many
          --press Enter@3,D@12-14
                            presses keys on the way, or holds them from one second to another
        """;

    /// <summary>
    /// Scene and File stay empty if a list is wanted and two names were not given.
    /// </summary>
    public string Scene { get; private set; } = "";
    public string File { get; private set; } = "";
    public bool WantsList { get; private set; }
    public float[] Moments { get; private set; } = [0];
    public int Width { get; private set; } = 1280;
    public int Height { get; private set; } = 720;
    public int Columns { get; private set; } = int.MaxValue;
    public ulong Seed { get; private set; } = 1;
    public Vector3? From { get; private set; }
    public Vector3 To { get; private set; } = Vector3.UnitY;
    public float FieldOfView { get; private set; } = 30;
    public KeyPress[] Presses { get; private set; } = [];
    public string Follow { get; private set; } = "";

    /// <exception cref="FormatException">Something is wrong with them; the message says what.</exception>
    public static Wishes Read(string[] words)
    {
        var wishes = new Wishes();
        var names = new List<string>();
        for (int i = 0; i < words.Length; i++)
        {
            // The order of these cases matters: --list takes no value, so it must be caught before
            // the options that do.
            if (words[i] == "--list")
                wishes.WantsList = true;
            else if (!words[i].StartsWith("--", StringComparison.Ordinal))
                names.Add(words[i]);
            else if (++i < words.Length)
                wishes.Take(words[i - 1], words[i]);
            else
                throw new FormatException($"{words[i - 1]} needs a value.");
        }

        // With --list any number of names will do, but two are still stored below.
        if (!wishes.WantsList && names.Count != 2)
            throw new FormatException("Say which scene and which file to write.");
        if (names.Count == 2)
            (wishes.Scene, wishes.File) = (names[0], names[1]);
        return wishes;
    }

    private void Take(string option, string value)
    {
        // An option given twice keeps its last value. Where one number is wanted, the first of the
        // list is taken, so "--fov 30,40" gives 30.
        switch (option)
        {
            case "--at": Moments = Numbers(value); break;
            // "1280x720" becomes "1280,720" and must yield exactly two numbers; the casts drop any
            // fraction.
            case "--size": (Width, Height) = Numbers(value.Replace('x', ',')) is [var width, var height] ? ((int)width, (int)height) : throw new FormatException("A size is like 1280x720."); break;
            case "--seed": Seed = (ulong)Numbers(value)[0]; break;
            case "--from": From = Place(value); break;
            case "--to": To = Place(value); break;
            case "--fov": FieldOfView = Numbers(value)[0]; break;
            case "--press": Presses = Array.ConvertAll(value.Split(','), KeyPress.Read); break;
            // The number loses its fraction and becomes plain digits again, so "7.0" is stored as
            // "7".
            case "--follow": Follow = value == "ball" ? value : ((int)Numbers(value)[0]).ToString(CultureInfo.InvariantCulture); break;
            case "--columns": Columns = (int)Numbers(value)[0]; break;
            default: throw new FormatException($"There is no option {option}.");
        }
    }

    private static Vector3 Place(string text) =>
        Numbers(text) is [var x, var y, var z] ? new Vector3(x, y, z) : throw new FormatException($"\"{text}\" is not a place such as 5,2,-8.");

    /// <summary>
    /// The invariant culture makes the point the decimal sign on every machine, which leaves the
    /// comma free as separator: "1,1.5,2" gives three numbers. One bad or empty part, as in "1,,2",
    /// rejects the whole text.
    /// </summary>
    internal static float[] Numbers(string text) => Array.ConvertAll(text.Split(','), number =>
        float.TryParse(number, CultureInfo.InvariantCulture, out float value) ? value : throw new FormatException($"\"{number}\" is not a number."));
}
