namespace Sevens.Picture;

/// <summary>Runs a scene deterministically, as tests do, and renders it off screen with the real renderer on request.</summary>
public sealed class PicturePlatform : HeadlessPlatform, IDisposable
{
    private readonly Window window;
    private readonly FrameDrawer drawer;

    public PicturePlatform(int width, int height)
    {
        window = new Window("Sevens", width, height, offScreen: true);
        drawer = new FrameDrawer(window.Graphics, window.Framebuffer);
        ScreenSize = new Vector2(width, height);
    }

    /// <summary>Whether frames are rendered. Turn it off to fast-forward.</summary>
    public bool IsLooking { get; set; }

    public override void Draw()
    {
        if (IsLooking)
            drawer.Draw(ScreenSize);
    }

    public override void DrawOffScreen(Camera camera) => drawer.DrawOffScreen(camera);

    public override byte[]? ReadPicture(ResourceFile file) => PictureFile.Read(file);

    public override void WriteLog(string line)
    {
        if (line.StartsWith(Log.ErrorPrefix, StringComparison.Ordinal) || line.StartsWith(Log.WarningPrefix, StringComparison.Ordinal))
            Console.Error.WriteLine(line);
    }

    /// <summary>The last rendered frame as RGBA, top row first.</summary>
    public byte[] ReadPixels() => drawer.ReadPixels(ScreenSize);

    public void Dispose() => window.Dispose();
}
