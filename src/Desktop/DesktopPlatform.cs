using System.Diagnostics;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Sevens.Desktop;

/// <summary>
/// The desktop platform: SDL window, OpenGL renderer, audio and gamepads. Without a display or sound card it reports that and
/// keeps running.
/// </summary>
internal sealed class DesktopPlatform : IPlatform, IDisposable
{
    private const int PauseWhileHidden = 15; // milliseconds

    private readonly Options options;
    private readonly IDisposable? folderLock;
    private readonly LogFile log;
    private readonly Gamepads gamepads = new();
    private Window window = null!; // these three from OpenWindow on
    private FrameDrawer drawer = null!;
    private WindowEvents events = null!;
    private Loudspeakers? loudspeakers;
    private double lastPicture;

    public DesktopPlatform(Options options, IReadOnlyList<string> commandLine)
    {
        this.options = options;
        CommandLine = commandLine;
        ContentFolder = ContentSearch.Find(AppContext.BaseDirectory) ?? throw new CannotStartException("The folder \"content\" is missing: please install the game again.");
        SharedFolder = FindDataFolder(options.DataFolder, options is { Debug: true, Profile: null } ? "debug" : "data");
        DataFolder = options.Profile == null || SharedFolder == null ? SharedFolder : $"{Path.TrimEndingDirectorySeparator(SharedFolder)}-{options.Profile}";
        folderLock = FolderLock.Take(DataFolder); // before opening the log, which would rename a running instance's log file
        log = new LogFile(DataFolder);
        ProcessMemory.KeepNoLargeBlocks();
    }

    public bool IsHeadless => false;
    public DateTime UtcNow => DateTime.UtcNow;
    public string? ContentFolder { get; }
    public string? DataFolder { get; }
    public string? SharedFolder { get; }
    public IReadOnlyList<string> CommandLine { get; }
    public Vector2 ScreenSize => window.Size;
    public float RefreshRate => window.RefreshRate;

    /// <summary>
    /// Opens the window, full screen if the option or the saved setting says so. Call it before the first frame, once the game can
    /// read preferences. It takes 0.15 s: start background work before it.
    /// </summary>
    /// <exception cref="CannotStartException">The graphics driver lacks OpenGL 3.3.</exception>
    public void OpenWindow()
    {
        SDL_SetAppMetadata("Sevens", Game.Version, "sevens");
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"); // no synthetic events: the engine handles touch and mouse separately
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
        window = MakeWindow();
        drawer = new FrameDrawer(window.Graphics, window.Framebuffer);
        events = new WindowEvents(window, gamepads);
        if (options.FullScreen)
            window.IsFullScreen = true;
        else
            events.RestoreFullScreen();
    }

    public Key LabelOf(Key key) => KeyNames.LabelOf(key);

    public void ReadInput(InputDevices devices) => events.Read(devices);

    public void Draw()
    {
        loudspeakers?.Follow(Game.Current.Sound);
        if (window.IsHidden)
        {
            SDL_Delay(PauseWhileHidden);
        }
        else
        {
            drawer.Draw(window.Size);
            window.Present();
            KeepPace();
        }

        if (loudspeakers == null)
            StartOtherDevices();
    }

    public void DrawOffScreen(Camera camera) => drawer.DrawOffScreen(camera);

    public byte[]? ReadPicture(ResourceFile file) => PictureFile.Read(file);

    public void FreeUnused()
    {
        loudspeakers?.FreeUnused();
        GC.Collect(); // first, so that the weak references to unused textures and meshes are cleared
        drawer.FreeUnused();
        ProcessMemory.GiveBack();
    }

    public void Rumble(int joystick, float left, float right, float leftSeconds, float rightSeconds) =>
        gamepads.Rumble(joystick, left, right, Math.Max(leftSeconds, rightSeconds));

    public void SetLight(int joystick, Color color) => gamepads.SetLight(joystick, color);

    /// <summary>Opens http and https URLs only: the address may be untrusted, and other schemes can start programs.</summary>
    public void OpenAddress(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp))
            SDL_OpenURL(uri.AbsoluteUri);
        else
            Log.Warning($"\"{address}\" is no web address.");
    }

    public void CopyText(string text) => SDL_SetClipboardText(text);

    public void Notify(string title, string message) => DesktopNotices.Show(title, message);

    public void WriteLog(string line) => log.Write(line);

    public void Dispose()
    {
        AccessibilityKeys.SwitchShortcuts(off: false);
        loudspeakers?.Dispose();
        window?.Dispose();
        log.Dispose();
        folderLock?.Dispose();
        if (loudspeakers is not { IsStuck: true })
            SDL_Quit();
    }

    private Window MakeWindow()
    {
        try
        {
            return new Window("Sevens", options.Width, options.Height, options.OffScreen);
        }
        catch (ScreenMissingException missing) when (!options.OffScreen)
        {
            log.Announce(missing.Message + " The game plays on without one; Ctrl+C ends it.");
            return new Window("Sevens", options.Width, options.Height, offScreen: true);
        }
    }

    // Frame limiter, for drivers that ignore vsync. An answer of background work ends the wait: the log-in needs ten of them in turn.
    private void KeepPace()
    {
        const float earliest = 0.8f; // shortest frame time, as a fraction of the refresh interval
        const double coarse = 0.002; // seconds that SDL_Delay may be late
        double next = lastPicture + earliest / (RefreshRate > 0 ? RefreshRate : 60);
        while (next - FrameClock.Now > coarse && !Game.Current.MainThread.HasAnswer)
            SDL_Delay(1);
        double spare = next - FrameClock.Now;
        if (spare > 0 && !Game.Current.MainThread.HasAnswer)
            SDL_DelayPrecise((ulong)(spare * 1e9));
        lastPicture = FrameClock.Now;
    }

    // Audio and gamepads are slow to start, so they wait until the first frame is shown.
    private void StartOtherDevices()
    {
        double seconds = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
        Log.Info(FormattableString.Invariant($"Sevens {Game.Version}, first picture after {seconds:0.00} s, drawn by {window.Graphics.GetStringS(StringName.Renderer)}"));
        window.SetIcon(Resources.Need<Texture>("Logo/badge_small"));
        window.SetPointer(Resources.Need<Texture>("Logo/pointer"));
        loudspeakers = new Loudspeakers(options.SoundFile);
        loudspeakers.Follow(Game.Current.Sound);
        gamepads.Start();
    }

    /// <param name="name">
    /// The default folder's name. "--debug" gets its own folder and database, because its tools create test players and free
    /// coins.
    /// </param>
    private static string? FindDataFolder(string? wanted, string name)
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return wanted ?? (home == "" ? null : Path.Combine(home, "Sevens", name));
    }
}
