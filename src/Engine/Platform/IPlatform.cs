namespace Sevens.Engine;

/// <summary>
/// The engine's interface to the operating system: screen, audio, input, files and wall clock. Implemented by the desktop window
/// and by <see cref="HeadlessPlatform"/>.
/// </summary>
public interface IPlatform
{
    /// <summary>True without a window: time is simulated, and background work completes after a fixed number of frames.</summary>
    bool IsHeadless { get; }

    DateTime UtcNow { get; }

    /// <summary>The folder of art, texts and tables; null if it was not found.</summary>
    string? ContentFolder { get; }

    /// <summary>The folder for saves and preferences; null keeps them in memory.</summary>
    string? DataFolder { get; }

    /// <summary>Where the files go that all profiles on this machine share. Without a profile it is <see cref="DataFolder"/>.</summary>
    string? SharedFolder => DataFolder;

    IReadOnlyList<string> CommandLine { get; }

    /// <summary>Screen size in pixels.</summary>
    Vector2 ScreenSize { get; }

    /// <summary>The letter that the player's keyboard shows on this key: <see cref="Key"/> names its place on a US keyboard.</summary>
    Key LabelOf(Key key) => key;

    /// <summary>Reports the keyboard, mouse, touch and gamepad events since the last frame.</summary>
    void ReadInput(InputDevices devices);

    /// <summary>Renders the frame and updates the audio. Must not change game state.</summary>
    void Draw();

    /// <summary>Renders a camera into its target texture now and reads the pixels back.</summary>
    void DrawOffScreen(Camera camera);

    /// <summary>Decodes an image file to RGBA, top row first; null if the platform does not render. May be called from any thread.</summary>
    byte[]? ReadPicture(ResourceFile file);

    /// <summary>Frees the memory of textures and sounds that are not in use. May take as long as several frames.</summary>
    void FreeUnused();

    void Rumble(int joystick, float left, float right, float leftSeconds, float rightSeconds);

    void SetLight(int joystick, Color color);

    void OpenAddress(string address);

    /// <summary>Puts a text on the clipboard.</summary>
    void CopyText(string text);

    /// <summary>Shows a notification on the desktop, if it has a service for that. Both texts are plain and may come from strangers.</summary>
    void Notify(string title, string message);

    void WriteLog(string line);
}
