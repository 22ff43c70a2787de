namespace Sevens.Engine;

/// <summary>
/// The glyph atlas: caches each glyph once per size in use. When full it is cleared and enlarged, and the caller must repaint the
/// frame (see <see cref="Generation"/>).
/// </summary>
internal sealed class GlyphAtlas
{
    private const int SmallestSide = 1024, LargestSide = 4096;
    private const int Gap = 1; // pixels of padding, so that neighbours do not bleed into a scaled glyph

    private readonly Dictionary<ulong, AtlasGlyph> glyphs = [];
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
        firstRow = changedFrom;
        rows = changedTo - changedFrom;
        changedFrom = Side;
        changedTo = 0;
        return rows > 0;
    }

    public AtlasGlyph Find(Font font, int glyph, in GlyphRaster raster)
    {
        ulong key = (ulong)font.Number << 56 | (ulong)(uint)glyph << 40 | raster.Key;
        if (!glyphs.TryGetValue(key, out var atlasGlyph))
            glyphs[key] = atlasGlyph = Add(font, glyph, raster);
        return atlasGlyph;
    }

    /// <summary>Empties the atlas and shrinks it to its initial size. Call only between frames.</summary>
    public void Clear() => Reset(SmallestSide);

    private AtlasGlyph Add(Font font, int glyph, in GlyphRaster raster)
    {
        var bitmap = font.Draw(glyph, raster);
        if (bitmap.Width == 0)
            return default;
        if (x + bitmap.Width + Gap > Side)
        {
            x = 0;
            y += rowHeight + Gap;
            rowHeight = 0;
        }

        if (y + bitmap.Height > Side)
            Reset(Math.Min(Side * 2, LargestSide));
        for (int row = 0; row < bitmap.Height; row++)
            bitmap.Opacity.AsSpan(row * bitmap.Width, bitmap.Width).CopyTo(Pixels.AsSpan((y + row) * Side + x));
        changedFrom = Math.Min(changedFrom, y);
        changedTo = Math.Max(changedTo, y + bitmap.Height);
        var atlasGlyph = new AtlasGlyph(x, y, bitmap.Width, bitmap.Height, bitmap.Left, bitmap.Top);
        x += bitmap.Width + Gap;
        rowHeight = Math.Max(rowHeight, bitmap.Height);
        return atlasGlyph;
    }

    private void Reset(int side)
    {
        Generation++;
        glyphs.Clear();
        Side = side;
        Pixels = new byte[Side * Side];
        x = 0;
        y = 0;
        rowHeight = 0;
        changedFrom = 0;
        changedTo = Side;
    }
}

/// <summary>A glyph's rectangle in the atlas, and the offset of its upper left corner from its baseline origin (pixels, y up).</summary>
internal readonly record struct AtlasGlyph(int X, int Y, int Width, int Height, int Left, int Top);

/// <summary>Raster settings of a glyph, in quarter pixels so that nearly equal ones share an atlas entry.</summary>
/// <param name="Size">Font size (em height).</param>
/// <param name="Outline">Outline thickness.</param>
/// <param name="Shift">Subpixel offset to the right: 0 to 3.</param>
internal readonly record struct GlyphRaster(int Size, int Outline, int Shift)
{
    public ulong Key => (ulong)Size << 16 | (ulong)Outline << 4 | (uint)Shift;
}

internal readonly record struct GlyphBitmap(byte[] Opacity, int Width, int Height, int Left, int Top);
