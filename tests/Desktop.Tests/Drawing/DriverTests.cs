using Sevens.Picture;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Sevens.DesktopTests;

public class DriverTests
{
    // Some drivers tolerate OpenGL errors that give a black screen on others.
    [Theory]
    [InlineData("Show Goal EstadioNocheLlueve")] // covers wet grass, nets, shadows, lamps, near and far people, and off-screen shirt numbers
    [InlineData("Show Filter Arcade")]
    [InlineData("Show Effects")]
    [InlineData("Show Page")]
    public void OpenGl_has_nothing_to_complain_about(string scene)
    {
        using var platform = new PicturePlatform(320, 180);
        Game.Reset(platform);
        Football.Register();
        Football.RegisterDeveloperScenes();
        Scenes.Load(scene);
        platform.IsLooking = true;
        for (int i = 0; i < 3; i++)
            Game.AdvanceFrame(0.1);

        Assert.Equal(GLEnum.NoError, GL.GetApi(static name => SDL_GL_GetProcAddress(name)).GetError());
        Game.Reset();
    }
}
