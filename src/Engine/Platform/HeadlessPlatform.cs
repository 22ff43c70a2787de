namespace Sevens.Engine;

/// <summary>
/// A platform without window or audio, for tests and simulated matches. Input comes from a script, and files stay in memory
/// unless <see cref="DataFolder"/> is set.
/// </summary>
public class HeadlessPlatform : IPlatform
{
    private static readonly Lazy<string?> content = new(() => ContentSearch.Find(AppContext.BaseDirectory));

    /// <summary>Called at the start of each frame: press and release things here.</summary>
    public Action<InputDevices>? Script { get; set; }

    public List<string> LogLines { get; } = [];

    /// <summary>The device clock at the game's first frame. Set it to carry the clock over a restart, or to skip time.</summary>
    public DateTime StartTime { get; set; } = new(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    public List<(string Title, string Message)> Notifications { get; } = [];

    public string Clipboard { get; private set; } = "";

    public bool IsHeadless => true;
    public DateTime UtcNow => StartTime.AddSeconds(Game.Current.Clock.RealNow);
    public string? ContentFolder { get; init; } = content.Value;
    public string? DataFolder { get; init; }
    public string? SharedFolder { get => field ?? DataFolder; init; }
    public IReadOnlyList<string> CommandLine { get; init; } = [];
    public Vector2 ScreenSize { get; set; } = new(1920, 1080);

    public void ReadInput(InputDevices devices) => Script?.Invoke(devices);

    public virtual void Draw() { }

    public virtual void DrawOffScreen(Camera camera) { }

    public virtual byte[]? ReadPicture(ResourceFile file) => null;

    public void FreeUnused() { }

    public virtual void Rumble(int joystick, float left, float right, float leftSeconds, float rightSeconds) { }

    public void SetLight(int joystick, Color color) { }

    public void OpenAddress(string address) { }

    public void CopyText(string text) => Clipboard = text;

    public void Notify(string title, string message) => Notifications.Add((title, message));

    public virtual void WriteLog(string line) => LogLines.Add(line);
}
