namespace Sevens.Desktop;

/// <summary>What the command line asks of the window. The game reads the rest of it by itself.</summary>
internal sealed class Options
{
    public const string Help = """
        Sevens [options]

          --scene NAME          opens this scene first
          --size 1280x720       size of the window
          --full-screen         uses the whole screen; F11 changes that at any time
          --off-screen          plays without a screen
          --data FOLDER         keeps the player's files there
          --record-sound FILE   writes what is heard into a WAV file
          --version, --help
        """;

    public string? Scene { get; private set; }
    public int Width { get; private set; }
    public int Height { get; private set; }
    public bool FullScreen { get; private set; }
    public bool OffScreen { get; private set; }
    public string? DataFolder { get; private set; }
    public string? SoundFile { get; private set; }

    /// <summary>To be printed instead of playing.</summary>
    public string? Answer { get; private set; }

    /// <exception cref="FormatException">Something is wrong with them; the message says what.</exception>
    public static Options Read(IReadOnlyList<string> words)
    {
        var options = new Options();
        for (int i = 0; i < words.Count; i++)
        {
            string Value() => ++i < words.Count ? words[i] : throw new FormatException($"{words[i - 1]} needs a value.");
            switch (words[i])
            {
                case "--scene": options.Scene = Value(); break;
                case "--size": (options.Width, options.Height) = ReadSize(Value()); break;
                case "--full-screen": options.FullScreen = true; break;
                case "--off-screen": options.OffScreen = true; break;
                case "--data": options.DataFolder = Path.GetFullPath(Value()); break;
                case "--record-sound": options.SoundFile = Value(); break;
                case "--version": options.Answer = $"Sevens {Game.Version}"; break;
                case "--help": options.Answer = Help; break;
            }
        }

        return options;
    }

    private static (int Width, int Height) ReadSize(string text)
    {
        string[] parts = text.Split('x');
        return parts.Length == 2 && int.TryParse(parts[0], out int width) && int.TryParse(parts[1], out int height) && width > 0 && height > 0
            ? (width, height)
            : throw new FormatException($"\"{text}\" is no size such as 1280x720.");
    }
}
