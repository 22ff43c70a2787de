using SDL;
using static SDL.SDL3;

namespace Sevens.DesktopTests;

/// <summary>The real desktop platform, off screen, with a way to inject SDL events.</summary>
public sealed unsafe class WindowedGame : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("sevens").FullName;
    private readonly DesktopPlatform platform;

    public WindowedGame(params string[] arguments)
    {
        SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1"); // off screen no window has the focus
        string[] commandLine = ["--off-screen", "--size", "320x180", "--data", folder, .. arguments];
        platform = new DesktopPlatform(Options.Read(commandLine)!, commandLine);
        Game.Reset(platform);
        platform.OpenWindow();
        Pass(2); // gamepads start after the first frame
    }

    public static void Pass(int frames)
    {
        for (int i = 0; i < frames; i++)
            Game.AdvanceFrame(0.02);
    }

    public static void Send(SDL_Event what) => SDL_PushEvent(&what);

    public void Dispose()
    {
        Game.Reset();
        platform.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
