using System.Runtime.InteropServices;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Sevens.Desktop;

/// <summary>
/// The SDL window and its OpenGL 3.3 context. Off screen it renders the same way, in software if needed, and keeps its first size.
/// On screen the size may change between frames, so read it every frame.
/// </summary>
public sealed unsafe class Window : IDisposable
{
    private readonly SDL_GLContextState* context;
    private readonly Vector2? sizeOffScreen;

    /// <param name="width">0 for a size that suits the screen.</param>
    /// <param name="offScreen">Renders without a visible window and needs no display.</param>
    /// <exception cref="ScreenMissingException">There is no screen.</exception>
    /// <exception cref="CannotStartException">A system library is missing, or the graphics driver lacks OpenGL 3.3.</exception>
    public Window(string title, int width, int height, bool offScreen = false)
    {
        if (offScreen && OperatingSystem.IsLinux())
            // Needs no display, whatever SDL_VIDEODRIVER says. SDL_Quit clears hints, so set it on every start.
            SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, "offscreen", SDL_HintPriority.SDL_HINT_OVERRIDE);
        else if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR")))
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"); // Wayland would only print an error without that variable
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            string reason = SDL_GetError() ?? "";
            if (!offScreen && !string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
                Need("libX11.so.6");
            throw new ScreenMissingException($"There is no screen to play on ({reason}).");
        }

        if (width == 0)
            (width, height) = FindSuitableSize();

        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        var kind = offScreen ? SDL_WindowFlags.SDL_WINDOW_HIDDEN : SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        Handle = SDL_CreateWindow(title, width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL | kind);
        context = Handle == null ? null : SDL_GL_CreateContext(Handle);
        if (context == null)
        {
            string reason = SDL_GetError() ?? "";
            Dispose();
            Need("libEGL.so.1", "libGL.so.1");
            throw new CannotStartException($"The game needs OpenGL 3.3, which this computer's graphics driver does not offer ({reason}).");
        }

        Graphics = GL.GetApi(static name => SDL_GL_GetProcAddress(name));
        SDL_GL_SetSwapInterval(offScreen ? 0 : 1);
        if (offScreen)
        {
            sizeOffScreen = new Vector2(width, height);
            Framebuffer = MakeFramebuffer((uint)width, (uint)height);
        }
    }

    public SDL_Window* Handle { get; }

    public GL Graphics { get; } = null!;

    /// <summary>Where frames are drawn: 0 for the window itself. Off screen it has one of its own, because drivers may drop what is drawn into a hidden window.</summary>
    public uint Framebuffer { get; }

    /// <summary>In pixels.</summary>
    public Vector2 Size
    {
        get
        {
            if (sizeOffScreen is { } size)
                return size;
            int width, height;
            SDL_GetWindowSizeInPixels(Handle, &width, &height);
            return new Vector2(width, height);
        }
    }

    public bool IsFullScreen
    {
        get => (SDL_GetWindowFlags(Handle) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;
        set
        {
            SDL_SetWindowFullscreen(Handle, value);
            SDL_SyncWindow(Handle);
        }
    }

    /// <summary>True while minimised or fully covered, when drawing can be skipped.</summary>
    public bool IsHidden => sizeOffScreen == null && (SDL_GetWindowFlags(Handle) & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_OCCLUDED)) != 0;

    /// <summary>Refresh rate of its display in Hz; 0 if unknown.</summary>
    public float RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(Handle));
            return mode == null ? 0 : mode->refresh_rate;
        }
    }

    public void SetIcon(Texture picture)
    {
        fixed (byte* pixels = picture.Pixels)
        {
            var surface = Wrap(picture, pixels);
            SDL_SetWindowIcon(Handle, surface);
            SDL_DestroySurface(surface);
        }
    }

    /// <param name="picture">The cursor image at twice its normal size, for high-DPI displays. The hot spot is near its upper left corner.</param>
    public void SetPointer(Texture picture)
    {
        const int tip = 2;
        fixed (byte* pixels = picture.Pixels)
        {
            var fine = Wrap(picture, pixels);
            var plain = SDL_ScaleSurface(fine, picture.Width / 2, picture.Height / 2, SDL_ScaleMode.SDL_SCALEMODE_LINEAR);
            SDL_AddSurfaceAlternateImage(plain, fine);
            SDL_SetCursor(SDL_CreateColorCursor(plain, tip, tip));
            SDL_DestroySurface(plain);
            SDL_DestroySurface(fine);
        }
    }

    /// <summary>Swaps the buffers. The frame cannot be read back afterwards.</summary>
    public void Present() => SDL_GL_SwapWindow(Handle);

    public void Dispose()
    {
        if (context != null)
            SDL_GL_DestroyContext(context);
        if (Handle != null)
            SDL_DestroyWindow(Handle);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>SDL's own message does not say which library it could not load.</summary>
    private static void Need(params string[] libraries)
    {
        if (OperatingSystem.IsLinux() && libraries.FirstOrDefault(static name => !NativeLibrary.TryLoad(name, out _)) is { } missing)
            throw new CannotStartException($"The system library {missing} is missing. Please install it and start the game again.");
    }

    private uint MakeFramebuffer(uint width, uint height)
    {
        uint framebuffer = Graphics.GenFramebuffer(), color = Graphics.GenRenderbuffer();
        Graphics.BindRenderbuffer(RenderbufferTarget.Renderbuffer, color);
        Graphics.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Rgba8, width, height);
        Graphics.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        Graphics.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, RenderbufferTarget.Renderbuffer, color);
        return framebuffer;
    }

    private static SDL_Surface* Wrap(Texture picture, byte* pixels) =>
        SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, (nint)pixels, picture.Width * 4);

    // The largest 16:9 size that leaves some of the desktop visible.
    private static (int Width, int Height) FindSuitableSize()
    {
        const float share = 0.85f;
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room))
            return (1280, 720);
        float height = Math.Min(room.h, room.w * 9 / 16f) * share;
        return ((int)(height * 16 / 9), (int)height);
    }
}
