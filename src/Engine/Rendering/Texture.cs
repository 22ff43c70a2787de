namespace Sevens.Engine;

/// <summary>
/// An RGBA texture, decoded lazily from a file or created at run time. The top row comes first. After writing to
/// <see cref="Pixels"/>, call <see cref="Apply"/>.
/// </summary>
public sealed class Texture
{
    private readonly ResourceFile? file;
    private byte[]? pixels;
    private bool? isClear;

    /// <summary>Creates a transparent texture. Its pixels are allocated on first access.</summary>
    public Texture(int width, int height)
    {
        Width = width;
        Height = height;
    }

    private Texture(ResourceFile file)
    {
        this.file = file;
        (Width, Height) = PictureHeader.ReadSize(file);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>Tiles beyond UV 0 to 1 instead of clamping.</summary>
    public bool Repeats { get; set; }

    /// <summary>RGBA, one byte per channel.</summary>
    public byte[] Pixels => pixels ??= (file == null ? null : Game.Current.Platform.ReadPicture(file)) ?? new byte[Width * Height * 4];

    /// <summary>Marks the pixels as changed, so that they are uploaded to the GPU again.</summary>
    public void Apply()
    {
        Version++;
        isClear = null;
    }

    /// <summary>Copies the pixels of a texture of the same size, such as a render target.</summary>
    public void CopyFrom(Texture other)
    {
        if (other.file == null && other.pixels == null)
            pixels = null;
        else
            other.Pixels.CopyTo(Pixels, 0);
        Apply();
    }

    public static Texture Load(ResourceFile file) => new(file);

    // ---- for the renderer

    internal int Version { get; private set; }

    /// <summary>The renderer's GPU object for this texture.</summary>
    internal object? OnDevice { get; set; }

    /// <summary>True for a render target. Rendering updates <see cref="Pixels"/> only on <see cref="Camera.Draw"/>.</summary>
    internal bool IsTarget { get; set; }

    /// <summary>Alpha at a UV position, from the upper left corner. A file that the platform does not decode counts as opaque.</summary>
    internal float OpacityAt(float x, float y)
    {
        if (file != null && (pixels ??= Game.Current.Platform.ReadPicture(file)) == null)
            return 1;
        int column = Math.Clamp((int)(x * Width), 0, Width - 1), row = Math.Clamp((int)(y * Height), 0, Height - 1);
        return Pixels[(row * Width + column) * 4 + 3] / 255f;
    }

    /// <summary>True if all pixels are zero, as in an unused clothing layer. File textures and render targets never count as clear.</summary>
    internal bool IsClear => file == null && !IsTarget && (isClear ??= !pixels.AsSpan().ContainsAnyExcept((byte)0));

    /// <summary>Decodes the file in advance, on any thread, unless the texture is already on the GPU.</summary>
    internal void Prepare()
    {
        if (OnDevice == null)
            pixels ??= Game.Current.Platform.ReadPicture(file!);
    }

    /// <summary>True if it comes from a file and is unmodified, so that its pixels can be freed and reloaded.</summary>
    internal bool CanBeReadAgain => file != null && Version == 0;

    internal void ForgetPixels()
    {
        if (CanBeReadAgain)
            pixels = null;
    }
}
