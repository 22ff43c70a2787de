namespace Sevens.Engine;

/// <summary>
/// The glyph atlas: caches each glyph once per size in use. When full it is cleared and enlarged, and the caller must repaint the
/// frame (see <see cref="Generation"/>).
/// </summary>
internal sealed class LetterSheet
{
    private const int SmallestSide = 1024, LargestSide = 4096;
    private const int Gap = 1; // pixels of padding, so that neighbours do not bleed into a scaled glyph

    private readonly Dictionary<ulong, LetterSpot> spots = [];
    private int x, y, rowHeight;
    private int changedFrom, changedTo;

    public int Side { get; private set; } = SmallestSide;

    /// <summary>Alpha values, top row first; Side x Side bytes.</summary>
    public byte[] Pixels { get; private set; } = new byte[SmallestSide * SmallestSide];

    /// <summary>Incremented whenever the atlas is cleared.</summary>
    public int Generation { get; private set; }

    /// <summary>Returns and resets the range of dirty rows to upload; false if nothing changed.</summary>
    public bool TakeChanges(out int firstRow, out int rows)
    {
        (firstRow, rows) = (changedFrom, changedTo - changedFrom);
        (changedFrom, changedTo) = (Side, 0);
        return rows > 0;
    }

    public LetterSpot Find(Font font, int glyph, in LetterShape shape)
    {
        ulong key = (ulong)font.Number << 56 | (ulong)(uint)glyph << 40 | shape.Key;
        if (!spots.TryGetValue(key, out var spot))
            spots[key] = spot = Add(font, glyph, shape);
        return spot;
    }

    /// <summary>Empties the atlas and shrinks it to its initial size. Call only between frames.</summary>
    public void Clear() => StartAfresh(SmallestSide);

    private LetterSpot Add(Font font, int glyph, in LetterShape shape)
    {
        var drawn = font.Draw(glyph, shape);
        if (drawn.Width == 0)
            return default;
        if (x + drawn.Width + Gap > Side)
            (x, y, rowHeight) = (0, y + rowHeight + Gap, 0);
        if (y + drawn.Height > Side)
            StartAfresh(Math.Min(Side * 2, LargestSide));
        for (int row = 0; row < drawn.Height; row++)
            drawn.Opacity.AsSpan(row * drawn.Width, drawn.Width).CopyTo(Pixels.AsSpan((y + row) * Side + x));
        changedFrom = Math.Min(changedFrom, y);
        changedTo = Math.Max(changedTo, y + drawn.Height);
        var spot = new LetterSpot(x, y, drawn.Width, drawn.Height, drawn.Left, drawn.Top);
        x += drawn.Width + Gap;
        rowHeight = Math.Max(rowHeight, drawn.Height);
        return spot;
    }

    private void StartAfresh(int side)
    {
        Generation++;
        spots.Clear();
        Side = side;
        Pixels = new byte[Side * Side];
        (x, y, rowHeight) = (0, 0, 0);
        (changedFrom, changedTo) = (0, Side);
    }
}

/// <summary>A glyph's rectangle in the atlas, and the offset of its upper left corner from its baseline origin (pixels, y up).</summary>
internal readonly record struct LetterSpot(int X, int Y, int Width, int Height, int Left, int Top);

/// <summary>Raster settings of a glyph, in quarter pixels so that nearly equal ones share an atlas entry.</summary>
/// <param name="Size">Font size (em height).</param>
/// <param name="Outline">Outline thickness.</param>
/// <param name="Shift">Subpixel offset to the right: 0 to 3.</param>
internal readonly record struct LetterShape(int Size, int Outline, int Shift)
{
    public ulong Key => (ulong)Size << 16 | (ulong)Outline << 4 | (uint)Shift;
}

internal readonly record struct LetterPicture(byte[] Opacity, int Width, int Height, int Left, int Top);
