using Sevens.Picture;

namespace Sevens.DesktopTests;

/// <summary>A small scene, seen with the real renderer and read pixel by pixel.</summary>
public sealed class PicturedScene : IDisposable
{
    private readonly PicturePlatform platform;
    private readonly Camera camera;
    private byte[] pixels = [];

    public PicturedScene(int width, int height, Vector3 eye, Vector3 target)
    {
        platform = new PicturePlatform(width, height);
        Game.Reset(platform);
        camera = new SceneObject("Camera") { Transform = { Position = eye } }.Add<Camera>();
        camera.Transform.LookAt(target);
    }

    public void Draw()
    {
        platform.IsLooking = true;
        Game.AdvanceFrame(0);
        pixels = platform.ReadPixels();
    }

    /// <summary>The rendered colour at the screen position of a world point.</summary>
    public Color At(Vector3 point)
    {
        var at = camera.WorldToViewport(point);
        int x = (int)(at.X * platform.ScreenSize.X), y = (int)((1 - at.Y) * platform.ScreenSize.Y);
        int pixel = (y * (int)platform.ScreenSize.X + x) * 4;
        return new Color(pixels[pixel] / 255f, pixels[pixel + 1] / 255f, pixels[pixel + 2] / 255f);
    }

    public void Dispose()
    {
        Game.Reset();
        platform.Dispose();
    }
}
