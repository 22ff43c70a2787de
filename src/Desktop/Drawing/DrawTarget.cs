/*
 * Holds two framebuffers: a multisampled one that receives the drawing, and a plain one backed by
 * the Picture texture. Use comes first in a frame, as it allocates storage for the size and binds
 * the multisampled side. After drawing, Finish resolves into Picture, which can then be sampled or
 * passed on with Show, while FinishInto resolves straight into another framebuffer and leaves
 * Picture untouched.
 */
using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>A multisampled (MSAA) framebuffer. <see cref="Finish"/> resolves it into a plain texture.</summary>
internal sealed unsafe class DrawTarget
{
    private const int Samples = 4;

    private readonly GL gl;
    private readonly uint samplesBuffer;
    private readonly uint pictureBuffer;
    private readonly uint color;
    private readonly uint depth;

    public DrawTarget(GL gl)
    {
        this.gl = gl;
        samplesBuffer = gl.GenFramebuffer();
        pictureBuffer = gl.GenFramebuffer();
        color = gl.GenRenderbuffer();
        depth = gl.GenRenderbuffer();
        Picture = gl.GenTexture();
    }

    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>The resolved texture; valid after <see cref="Finish"/>.</summary>
    public uint Picture { get; }

    /// <summary>Binds it for drawing, resizing it if needed.</summary>
    public void Use(int width, int height)
    {
        // The size starts at 0 by 0, so the first Use with a real size also allocates the storage.
        // Resizing discards the earlier contents.
        if ((width, height) != (Width, Height))
            Resize(width, height);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, samplesBuffer);
    }

    public void Finish() => Copy(samplesBuffer, pictureBuffer);

    /// <summary>Resolves into another framebuffer of the same size.</summary>
    public void FinishInto(uint framebuffer) => Copy(samplesBuffer, framebuffer);

    /// <summary>Copies the resolved image into another framebuffer of the same size.</summary>
    public void Show(uint framebuffer) => Copy(pictureBuffer, framebuffer);

    /// <summary>
    /// Copies colour only, never depth. Reading from a multisampled framebuffer makes the blit
    /// average the samples, and OpenGL then requires equal source and target sizes, hence the same
    /// rectangle twice. Afterwards the target is bound for both reading and drawing, so later draws
    /// land there until something else is bound.
    /// </summary>
    private void Copy(uint from, uint to)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to);
        gl.BlitFramebuffer(0, 0, Width, Height, 0, 0, Width, Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, to);
    }

    private void Resize(int width, int height)
    {
        (Width, Height) = (width, height);
        // A device may support fewer samples than wanted, and asking for more than its maximum is
        // an error. Colour and depth must use the same count, or the framebuffer is incomplete.
        uint samples = (uint)Math.Min(Samples, gl.GetInteger(GLEnum.MaxSamples));
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, color);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, samples, InternalFormat.Rgba8, (uint)width, (uint)height);
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depth);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, samples, InternalFormat.DepthComponent24, (uint)width, (uint)height);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, samplesBuffer);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, RenderbufferTarget.Renderbuffer, color);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, depth);

        gl.BindTexture(TextureTarget.Texture2D, Picture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        // The default filter expects mipmaps; with only level 0 present, the texture would be
        // incomplete and could not be sampled properly.
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        // Leaves the plain framebuffer bound, so Use binds the multisampled one after this
        // returns.
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, pictureBuffer);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, Picture, 0);
    }
}
