using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>
/// The GPU texture cache. A texture is uploaded when first drawn and again when it changes; <see cref="Sweep"/> evicts unused
/// ones.
/// </summary>
internal sealed unsafe class DeviceTextures
{
    private const float Sharpness = 8;

    private readonly GL gl;
    private readonly DeviceCopies<Texture, uint> copies;
    private uint white;
    private int frame;

    public DeviceTextures(GL gl)
    {
        this.gl = gl;
        copies = new DeviceCopies<Texture, uint>(gl.DeleteTexture, GiveUp);
    }

    /// <summary>A 1x1 white texture, bound when there is none.</summary>
    public uint White => white != 0 ? white : white = MakeWhite();

    public void Bind(Texture? texture, int unit = 0)
    {
        gl.ActiveTexture(TextureUnit.Texture0 + unit); // before Find, because an upload binds the texture too
        uint id = texture == null ? White : Find(texture).Id;
        gl.BindTexture(TextureTarget.Texture2D, id);
    }

    /// <summary>The GPU texture, uploaded first if it is missing or out of date.</summary>
    public DeviceTexture Find(Texture texture)
    {
        if (texture.OnDevice is not DeviceTexture found || found.Home != this)
        {
            texture.OnDevice = found = new DeviceTexture(this, gl.GenTexture());
            copies.Add(texture, found.Id);
            if (texture.IsTarget)
                MakeRoom(texture, found);
        }

        if (found.Version != texture.Version && !texture.IsTarget)
            Send(texture, found);
        found.ShownIn = frame;
        return found;
    }

    public void BeginFrame() => frame++;

    /// <summary>Deletes textures that were garbage-collected, and file textures that the last frame did not draw.</summary>
    public void Sweep() => copies.Sweep();

    private bool GiveUp(Texture texture)
    {
        if (!texture.CanBeReadAgain || texture.OnDevice is not DeviceTexture copy || copy.Home != this || copy.ShownIn == frame)
            return false;
        texture.OnDevice = null;
        return true;
    }

    private void Send(Texture texture, DeviceTexture found)
    {
        found.Version = texture.Version;
        gl.BindTexture(TextureTarget.Texture2D, found.Id);
        SendLevels(texture);
        var edge = texture.Repeats ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge;
        SetUp(TextureMinFilter.LinearMipmapLinear, edge);
        if (!SoftwareDevice.Is(gl)) // software rendering uses readPicture in surface.frag.glsl instead
            gl.TexParameter(TextureTarget.Texture2D, (TextureParameterName)GLEnum.TextureMaxAnisotropy, Sharpness);
        texture.ForgetPixels();
    }

    // Makes the mipmaps itself: without a graphics card, glGenerateMipmap took 0.4 s of every start.
    private void SendLevels(Texture texture)
    {
        var picture = new MipLevel(texture.Pixels, texture.Width, texture.Height);
        for (int level = 0; ; level++, picture = picture.Halve())
        {
            fixed (byte* pixels = picture.Pixels)
                gl.TexImage2D(TextureTarget.Texture2D, level, InternalFormat.Rgba8, (uint)picture.Width, (uint)picture.Height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
            if (picture is { Width: 1, Height: 1 })
                return;
        }
    }

    private void MakeRoom(Texture texture, DeviceTexture found)
    {
        gl.BindTexture(TextureTarget.Texture2D, found.Id);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)texture.Width, (uint)texture.Height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        SetUp(TextureMinFilter.Linear, TextureWrapMode.ClampToEdge);
    }

    private uint MakeWhite()
    {
        uint id = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, id);
        uint pixel = uint.MaxValue;
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, 1, 1, 0, PixelFormat.Rgba, PixelType.UnsignedByte, &pixel);
        SetUp(TextureMinFilter.Nearest, TextureWrapMode.ClampToEdge);
        return id;
    }

    private void SetUp(TextureMinFilter smaller, TextureWrapMode edge)
    {
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)smaller);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)edge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)edge);
    }
}

/// <summary>The GPU object of one <see cref="Texture"/>.</summary>
internal sealed record DeviceTexture(DeviceTextures Home, uint Id)
{
    /// <summary>The texture version that was last uploaded.</summary>
    public int Version { get; set; } = -1;

    /// <summary>The last frame that drew it.</summary>
    public int ShownIn { get; set; }
}
