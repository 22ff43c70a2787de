using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>
/// The sun's shadow map: a depth texture sampled with hardware comparison and filtering (PCF). It takes 16 MB or more, so it is
/// made at its first use: the loading screen needs none.
/// </summary>
internal sealed unsafe class SunMap(GL gl)
{
    private uint framebuffer;
    private uint depths;

    /// <summary>Its width and height in pixels.</summary>
    public int Side { get; } = SoftwareDevice.Is(gl) ? 2048 : 4096;

    public void Use()
    {
        if (framebuffer == 0)
            Make();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.Viewport(0, 0, (uint)Side, (uint)Side);
        gl.DepthMask(true);
        gl.Clear(ClearBufferMask.DepthBufferBit);
    }

    public void Bind(int unit)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + unit);
        gl.BindTexture(TextureTarget.Texture2D, depths);
    }

    private void Make()
    {
        depths = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, depths);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.DepthComponent24, (uint)Side, (uint)Side, 0, PixelFormat.DepthComponent, PixelType.UnsignedInt, null);
        Tell(TextureParameterName.TextureMinFilter, GLEnum.Linear);
        Tell(TextureParameterName.TextureMagFilter, GLEnum.Linear);
        Tell(TextureParameterName.TextureWrapS, GLEnum.ClampToEdge);
        Tell(TextureParameterName.TextureWrapT, GLEnum.ClampToEdge);
        Tell(TextureParameterName.TextureCompareMode, GLEnum.CompareRefToTexture);
        Tell(TextureParameterName.TextureCompareFunc, GLEnum.Lequal);
        framebuffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, framebuffer);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, depths, 0);
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
    }

    private void Tell(TextureParameterName what, GLEnum value) => gl.TexParameter(TextureTarget.Texture2D, what, (int)value);
}
