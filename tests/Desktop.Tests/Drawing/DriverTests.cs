using Sevens.Picture;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Sevens.DesktopTests;

public class DriverTests
{
    // Some drivers forgive what others answer with a black screen.
    [Theory]
    [InlineData("Show Goal EstadioNocheLlueve")] // wet grass, nets, shadows, lamps, people near and far, shirt numbers drawn aside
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
