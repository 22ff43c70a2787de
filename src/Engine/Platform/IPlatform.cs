namespace Sevens.Engine;

/// <summary>
/// All that lies outside the game: screen, loudspeakers, controllers, files, the clock on the wall.
/// The window is one, <see cref="HeadlessPlatform"/> the silent other.
/// </summary>
public interface IPlatform
{
    /// <summary>Nobody watches: time is not the device's, and background work answers after a fixed number of frames.</summary>
    bool IsHeadless { get; }

    DateTime UtcNow { get; }

    /// <summary>The folder with the finished art, texts and tables; none when there is no such folder.</summary>
    string? ContentFolder { get; }

    /// <summary>Where the player's own files go; none keeps them in memory.</summary>
    string? DataFolder { get; }

    /// <summary>Where the files go that all profiles on this machine share. Without a profile it is <see cref="DataFolder"/>.</summary>
    string? SharedFolder => DataFolder;

    IReadOnlyList<string> CommandLine { get; }

    /// <summary>Screen size in pixels.</summary>
    Vector2 ScreenSize { get; }

    /// <summary>Tells of keys, pointers and controllers since the last frame.</summary>
    void ReadInput(InputDevices devices);

    /// <summary>Shows and plays the state that the frame has reached, without changing it.</summary>
    void Draw();

    /// <summary>Draws what an off-screen camera sees into its texture now, pixels included.</summary>
    void DrawOffScreen(Camera camera);

    /// <summary>The pixels of a picture file, four bytes each from the top down; none when nobody will see them. Called from any thread.</summary>
    byte[]? ReadPicture(ResourceFile file);

    /// <summary>Gives back the memory of pictures and sounds that are not in use now. It may take some frames' time.</summary>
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
