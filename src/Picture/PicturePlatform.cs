namespace Sevens.Picture;

/// <summary>Runs a scene as tests do, equal each time, but sees it with the game's own renderer whenever it is asked to.</summary>
public sealed class PicturePlatform : HeadlessPlatform, IDisposable
{
    private readonly Window window;
    private readonly FrameDrawer drawer;

    public PicturePlatform(int width, int height)
    {
        window = new Window("Sevens", width, height, offScreen: true);
        drawer = new FrameDrawer(window.Graphics);
        ScreenSize = new Vector2(width, height);
    }

    /// <summary>Draws the frames that pass. Off while time is only to go by.</summary>
    public bool IsLooking { get; set; }

    public override void Draw()
    {
        if (IsLooking)
            drawer.Draw(ScreenSize);
    }

    public override void DrawOffScreen(Camera camera) => drawer.DrawOffScreen(camera);

    public override byte[]? ReadPicture(ResourceFile file) => PictureFile.Read(file);

    public override void WriteLog(string line) => Console.Error.WriteLine(line);

    /// <summary>The frame that was drawn last, from the top down.</summary>
    public byte[] ReadPixels() => drawer.ReadPixels(ScreenSize);

    public void Dispose() => window.Dispose();
}
