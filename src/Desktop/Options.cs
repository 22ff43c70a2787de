using Sevens.Backend;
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
    public IStore Store { get; private set; } = new ClosedStore();
    public string? Profile { get; private set; }
    public BackendFaults Faults { get; private set; } = new();

    /// <summary>content/settings.json, with "--server" applied.</summary>
    public ServiceSettings Settings { get; } = ServiceSettings.Read(ContentSearch.Find(AppContext.BaseDirectory));

    /// <returns>Null if the help or the version has been printed instead.</returns>
    /// <exception cref="FormatException">An argument is invalid; the message says why.</exception>
    public static Options? Read(IReadOnlyList<string> words)
    {
        var options = new Options();
        bool wantsVersion = false;
        var reader = new OptionReader(ProgramName(), "Sevens: arcade football, seven a side.");
        reader.Value("--size", "1280x720", "size of the window", size => (options.Width, options.Height) = Values.Size(size));
        reader.Flag("--full-screen", "uses the whole screen; F11 changes that at any time", () => options.FullScreen = true);
        reader.Value("--data", "FOLDER", "keeps the player's files there", folder => options.DataFolder = Path.GetFullPath(folder));
        reader.Value("--profile", "NAME", "plays as somebody else, with his own files, who can challenge the others on this machine", name => options.Profile = ProfileName(name));
        reader.Value("--server", "URL", "keeps account and challenges on that server (see tools/server)", address => options.Settings.serverAddress = address);
        reader.Value("--store", "test", "opens a store for play money; with test:fail, test:cancel or test:later every purchase ends that way", word => options.Store = TestStore.Parse(word));
        reader.Value("--backend", "FAULT", "makes the backend misbehave: late:SECONDS, fail, unreachable, silent, lost; fail:3 for the third call only", fault => options.Faults = BackendFaults.Parse(fault));
        reader.Value("--scene", "NAME", "opens this scene first", name => options.Scene = name);
        reader.Flag("--off-screen", "plays without a screen", () => options.OffScreen = true);
        reader.Value("--record-sound", "FILE", "writes what is heard into a WAV file", file => options.SoundFile = Values.OutputFile(file));
        reader.Flag("--debug", "adds the test console, the QA panel and live tuning, with player files of its own", () => options.Debug = true);
        reader.Flag("--version", "prints the version", () => wantsVersion = true);
        reader.Hidden("-qortk"); // the launcher's token, which the game reads from IPlatform.CommandLine
        if (!reader.Read(words))
            return null;
        if (wantsVersion)
            Console.WriteLine($"Sevens {Game.Version}");
        options.Settings.ParseServerAddress(); // an invalid address must end the program before the window opens
        return wantsVersion ? null : options;
    }

    // "./play" runs the game with "dotnet"; a published folder has a program file.
    private static string ProgramName() => Path.GetFileName(Environment.ProcessPath) switch
    {
        null or "dotnet" or "dotnet.exe" => "./play",
        var file => OperatingSystem.IsWindows() ? file : "./" + file,
    };

    // Restricted characters, because the name becomes part of a folder name.
    private static string ProfileName(string name) => name.Length is >= 1 and <= 40 && name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '-')
        ? name
        : throw new FormatException("A profile's name has 1 to 40 letters, digits and \"-\".");
}
