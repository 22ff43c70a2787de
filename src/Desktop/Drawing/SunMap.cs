using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>The sun's shadow map: a depth texture sampled with hardware comparison and filtering (PCF).</summary>
internal sealed unsafe class SunMap
{
    private readonly GL gl;
    private readonly uint framebuffer;
    private readonly uint depths;

    public SunMap(GL gl)
    {
        this.gl = gl;
        Side = SoftwareDevice.Is(gl) ? 2048 : 4096;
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

    /// <summary>Its width and height in pixels.</summary>
    public int Side { get; }

    public void Use()
    {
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

    private void Tell(TextureParameterName what, GLEnum value) => gl.TexParameter(TextureTarget.Texture2D, what, (int)value);
}
