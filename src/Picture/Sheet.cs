/*
 * Copies RGBA screenshots into one large buffer, row by row in the order of the Add calls, and
 * writes it as a picture.
 */
namespace Sevens.Picture;

/// <summary>A contact sheet: screenshots of several moments in a grid.</summary>
public sealed class Sheet(Options options)
{
    private readonly int columns = Math.Min(options.Columns, options.Moments.Length);
    /// <summary>
    /// Rounds the rows up: 5 moments in 4 columns need (5 - 1) / 4 + 1 = 2 rows, and the three
    /// cells left over stay zero.
    /// </summary>
    private readonly byte[] pixels = new byte[options.Width * options.Height * 4 * Math.Min(options.Columns, options.Moments.Length)
        * ((options.Moments.Length - 1) / Math.Min(options.Columns, options.Moments.Length) + 1)];
    private int count;

    private int Width => options.Width * columns;
    private int Height => pixels.Length / 4 / Width;

    public void Add(byte[] moment)
    {
        int left = count % columns * options.Width, top = count / columns * options.Height, row = options.Width * 4;
        for (int y = 0; y < options.Height; y++)
            moment.AsSpan(y * row, row).CopyTo(pixels.AsSpan(((top + y) * Width + left) * 4));
        count++;
    }

    public void Save(string name) => PictureFile.Write(name, pixels, Width, Height);
}
