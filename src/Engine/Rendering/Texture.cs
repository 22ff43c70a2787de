namespace Sevens.Engine;

/// <summary>
/// A picture for surfaces: from a file, whose pixels are read when somebody needs them, or made while the game runs.
/// Rows run from the top down, as in picture files. After writing into <see cref="Pixels"/>, call <see cref="Apply"/>.
/// </summary>
public sealed class Texture
{
    private readonly ResourceFile? file;
    private byte[]? pixels;
    private bool? isClear;

    /// <summary>All clear. It takes memory when somebody looks at its pixels.</summary>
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

    /// <summary>It goes on beyond its edges, like grass.</summary>
    public bool Repeats { get; set; }

    /// <summary>Red, green, blue and opacity of each pixel, a byte each.</summary>
    public byte[] Pixels => pixels ??= (file == null ? null : Game.Current.Platform.ReadPicture(file)) ?? new byte[Width * Height * 4];

    /// <summary>Shows what was written into the pixels.</summary>
    public void Apply()
    {
        Version++;
        isClear = null;
    }

    /// <summary>Takes the pixels of a picture of the same size, such as one that a camera has drawn.</summary>
    public void CopyFrom(Texture other)
    {
        if (other.file == null && other.pixels == null)
            pixels = null;
        else
            other.Pixels.CopyTo(Pixels, 0);
        Apply();
    }

    public static Texture Load(ResourceFile file) => new(file);

    // ---- for the window

    internal int Version { get; private set; }

    /// <summary>What the graphics card knows of it.</summary>
    internal object? OnDevice { get; set; }

    /// <summary>A camera draws into it, which leaves <see cref="Pixels"/> as they are unless somebody asked for the picture.</summary>
    internal bool IsTarget { get; set; }

    /// <summary>How opaque it is at a place, given as shares of its size from the upper left corner. Without a window nobody reads files: they are opaque.</summary>
    internal float OpacityAt(float x, float y)
    {
        if (file != null && Game.Current.Platform.IsHeadless)
            return 1;
        int column = Math.Clamp((int)(x * Width), 0, Width - 1), row = Math.Clamp((int)(y * Height), 0, Height - 1);
        return Pixels[(row * Width + column) * 4 + 3] / 255f;
    }

    /// <summary>Nothing can be seen of it: clothes that nobody wears. Files are taken to show something.</summary>
    internal bool IsClear => file == null && !IsTarget && (isClear ??= !pixels.AsSpan().ContainsAnyExcept((byte)0));

    /// <summary>Reads the pixels ahead of time, on whatever thread, unless the graphics card has them already.</summary>
    internal void Prepare()
    {
        if (OnDevice == null)
            pixels ??= Game.Current.Platform.ReadPicture(file!);
    }

    /// <summary>It comes from a file, and nobody has painted over it.</summary>
    internal bool CanBeReadAgain => file != null && Version == 0;

    internal void ForgetPixels()
    {
        if (CanBeReadAgain)
            pixels = null;
    }
}
