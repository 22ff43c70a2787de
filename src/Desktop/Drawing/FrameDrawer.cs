using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>Draws a whole frame of the game into the window: the world, and the canvas over it.</summary>
public sealed unsafe class FrameDrawer
{
    private readonly GL gl;
    private readonly WorldDrawer world;
    private readonly CanvasDrawer canvases;

    public FrameDrawer(GL gl)
    {
        this.gl = gl;
        world = new WorldDrawer(gl);
        canvases = new CanvasDrawer(gl, world.Textures);
    }

    public void Draw(Vector2 size)
    {
        canvases.Begin();
        world.Draw(size, canvases);
        canvases.DrawOver(size);
    }

    /// <summary>What an off-screen camera sees, into its texture.</summary>
    public void DrawOffScreen(Camera camera) => world.DrawAside(camera);

    /// <summary>Takes from the graphics card what the last frame did not show. After an evening it would else hold the kits of all countries.</summary>
    public void FreeUnused() => world.FreeUnused();

    /// <summary>The drawn frame from the top down, four bytes a pixel. Only before the window presents it.</summary>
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
