namespace Sevens.Picture;

/// <summary>Several moments of one scene, side by side.</summary>
public sealed class Sheet(Wishes wishes)
{
    private readonly int columns = Math.Min(wishes.Columns, wishes.Moments.Length);
    private readonly byte[] pixels = new byte[wishes.Width * wishes.Height * 4 * Math.Min(wishes.Columns, wishes.Moments.Length)
        * ((wishes.Moments.Length - 1) / Math.Min(wishes.Columns, wishes.Moments.Length) + 1)];
    private int count;

    private int Width => wishes.Width * columns;
    private int Height => pixels.Length / 4 / Width;

    public void Add(byte[] moment)
    {
        int left = count % columns * wishes.Width, top = count / columns * wishes.Height, row = wishes.Width * 4;
        for (int y = 0; y < wishes.Height; y++)
            moment.AsSpan(y * row, row).CopyTo(pixels.AsSpan(((top + y) * Width + left) * 4));
        count++;
    }

    public void Save(string name) => PictureFile.Write(name, pixels, Width, Height);
}
