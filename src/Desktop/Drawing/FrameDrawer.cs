using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>Renders a whole frame into the window: the 3D world and the UI.</summary>
public sealed unsafe class FrameDrawer
{
    private readonly GL gl;
    private readonly WorldDrawer world;
    private readonly CanvasDrawer canvases;

    /// <param name="framebuffer">The window's, see <see cref="Window.Framebuffer"/>.</param>
    public FrameDrawer(GL gl, uint framebuffer = 0)
    {
        this.gl = gl;
        world = new WorldDrawer(gl, framebuffer);
        canvases = new CanvasDrawer(gl, world.Textures);
    }

    public void Draw(Vector2 size)
    {
        canvases.Begin();
        world.Draw(size, canvases);
        canvases.DrawOver(size);
    }

    /// <summary>Renders a camera into its target texture and reads the pixels back.</summary>
    public void DrawOffScreen(Camera camera) => world.DrawAside(camera);

    /// <summary>Frees GPU memory that the last frame did not use. Otherwise the kits of all countries would pile up over an evening.</summary>
    public void FreeUnused() => world.FreeUnused();

    /// <summary>A screenshot as RGBA, top row first. Call it before the buffers are swapped.</summary>
    public byte[] ReadPixels(Vector2 size)
    {
        var (width, height) = ((int)size.X, (int)size.Y);
        byte[] upsideDown = new byte[width * height * 4], pixels = new byte[upsideDown.Length];
        fixed (byte* first = upsideDown)
            gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, first);
        for (int y = 0; y < height; y++)
            upsideDown.AsSpan((height - 1 - y) * width * 4, width * 4).CopyTo(pixels.AsSpan(y * width * 4));
        for (int i = 3; i < pixels.Length; i += 4)
            pixels[i] = 255;
        return pixels;
    }
}
