using Sevens.CommandLine;

namespace Sevens.Desktop;

/// <summary>The command line of the game.</summary>
internal sealed class Options
{
    public string? Scene { get; private set; }
    public int Width { get; private set; }
    public int Height { get; private set; }
    public bool FullScreen { get; private set; }
    public bool Debug { get; private set; }
    public bool OffScreen { get; private set; }
    public string? DataFolder { get; private set; }
    public string? SoundFile { get; private set; }

    /// <returns>Null if the help or the version has been printed instead.</returns>
    /// <exception cref="FormatException">Something is wrong with the words; the message says what.</exception>
    public static Options? Read(IReadOnlyList<string> words)
    {
        var options = new Options();
        bool wantsVersion = false;
        var reader = new OptionReader("./play", "Sevens: arcade football, seven a side.");
        reader.Value("--size", "1280x720", "size of the window", size => (options.Width, options.Height) = Values.Size(size));
        reader.Flag("--full-screen", "uses the whole screen; F11 changes that at any time", () => options.FullScreen = true);
        reader.Value("--data", "FOLDER", "keeps the player's files there", folder => options.DataFolder = Path.GetFullPath(folder));
        reader.Value("--scene", "NAME", "opens this scene first", name => options.Scene = name);
        reader.Flag("--off-screen", "plays without a screen", () => options.OffScreen = true);
        reader.Value("--record-sound", "FILE", "writes what is heard into a WAV file", file => options.SoundFile = Values.OutputFile(file));
        reader.Flag("--debug", "adds the debug panel to the settings, with the test console and the showcase", () => options.Debug = true);
        reader.Flag("--version", "prints the version", () => wantsVersion = true);
        reader.Hidden("-qortk"); // the launcher's token, which the game reads from IPlatform.CommandLine
        if (!reader.Read(words))
            return null;
        if (wantsVersion)
            Console.WriteLine($"Sevens {Game.Version}");
        return wantsVersion ? null : options;
    }
}
