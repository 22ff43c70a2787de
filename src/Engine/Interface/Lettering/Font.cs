/*
 * Turns a TrueType file into metrics and glyph bitmaps through StbTrueType. Characters are first
 * mapped to glyph indices by GlyphOf, and the other methods take those indices. Lookups fill
 * unsynchronized dictionaries on first use, so calls on one font must not overlap across threads.
 * Metrics are scaled to a font size of 1 and callers multiply them by their size, while Draw works
 * in real pixels.
 */
using System.Text;
using StbTrueTypeSharp;
using static StbTrueTypeSharp.StbTrueType;

namespace Sevens.Engine;

/// <summary>A TrueType font: glyph metrics and rasterization. Metrics are fractions of the font size (em).</summary>
public sealed unsafe class Font
{
    private static int lastNumber;

    private readonly stbtt_fontinfo info;
    /// <summary>
    /// Font units to em: in a font with 2048 units per em, an advance of 1024 becomes 0.5.
    /// </summary>
    private readonly float unit;
    private readonly Dictionary<int, int> glyphs = [];
    private readonly Dictionary<int, float> widths = [];
    private readonly Dictionary<(int, int), float> kerning = [];

    private Font(byte[] file, string name)
    {
        info = CreateFont(file, 0) ?? throw new InvalidDataException($"{name} is no TrueType font.");
        unit = stbtt_ScaleForMappingEmToPixels(info, 1);
        // Eight bits, because the glyph atlas puts this number into the top byte of its 64-bit
        // key.
        Number = Interlocked.Increment(ref lastNumber) & 255;
        // The metrics below need info and unit, so they come after both.
        CapHeight = HeightOf('H');
        for (char digit = '0'; digit <= '9'; digit++)
            DigitWidth = MathF.Max(DigitWidth, WidthOf(GlyphOf(new Rune(digit))));
    }

    /// <summary>Height of capital letters above the baseline.</summary>
    public float CapHeight { get; }

    /// <summary>Advance width of the widest digit.</summary>
    public float DigitWidth { get; }

    internal int Number { get; }

    public static Font Load(ResourceFile file) => new(file.ReadBytes(), file.Path);

    public bool Has(Rune letter) => GlyphOf(letter) != 0;

    /// <summary>Glyph index of a character; 0 if the font lacks it.</summary>
    internal int GlyphOf(Rune letter)
    {
        // A missing character is cached too, as glyph 0.
        if (!glyphs.TryGetValue(letter.Value, out int glyph))
            glyphs[letter.Value] = glyph = stbtt_FindGlyphIndex(info, letter.Value);
        return glyph;
    }

    internal float WidthOf(int glyph)
    {
        if (!widths.TryGetValue(glyph, out float width))
        {
            int advance, bearing;
            stbtt_GetGlyphHMetrics(info, glyph, &advance, &bearing);
            widths[glyph] = width = advance * unit;
        }

        return width;
    }

    /// <summary>Spacing adjustment between two glyphs; usually negative.</summary>
    internal float Kerning(int first, int second)
    {
        // The order of the pair matters: A before V is a different entry from V before A.
        if (!kerning.TryGetValue((first, second), out float move))
            kerning[(first, second)] = move = stbtt_GetGlyphKernAdvance(info, first, second) * unit;
        return move;
    }

    /// <summary>
    /// Rasterizes at a size given in quarter pixels: Size 130 means 32.5 pixels per em. The bitmap
    /// grows by a margin on all sides if there is an outline.
    /// </summary>
    internal GlyphBitmap Draw(int glyph, in GlyphRaster shape)
    {
        float scale = unit * shape.Size / 4f;
        float shift = shape.Shift / 4f;
        int left, top, right, bottom; // y points down here
        stbtt_GetGlyphBitmapBoxSubpixel(info, glyph, scale, scale, shift, 0, &left, &top, &right, &bottom);
        // Blank glyphs such as the space have an empty box; the atlas recognizes the default
        // result by its width of 0.
        if (right <= left || bottom <= top)
            return default;
        float outline = shape.Outline / 4f;
        // Room for the outline plus its half-pixel soft rim: Outline 6 is 1.5 pixels, so the
        // margin is 2.
        int edge = shape.Outline > 0 ? (int)MathF.Ceiling(outline + 0.5f) : 0;
        int width = right - left + 2 * edge, height = bottom - top + 2 * edge;
        byte[] opacity = new byte[width * height];
        // The fill starts inside the margin, and the full width as stride keeps its rows aligned
        // with the larger bitmap.
        fixed (byte* start = opacity)
            stbtt_MakeGlyphBitmapSubpixel(info, start + edge * width + edge, right - left, bottom - top, width, scale, scale, shift, 0, glyph);
        // The vector is the baseline origin within the bitmap. It repeats the subpixel shift, or
        // the outline would sit beside the fill.
        if (edge > 0)
            new GlyphOutline(opacity, width, height, outline, new Vector2(edge - left + shift, edge - top)).Draw(info, glyph, scale);
        // Flips to y up: a box top of -20 with margin 2 puts the upper edge 22 above the baseline.
        return new GlyphBitmap(opacity, width, height, left - edge, edge - top);
    }

    private float HeightOf(char letter)
    {
        int left, bottom, right, top;
        stbtt_GetGlyphBox(info, GlyphOf(new Rune(letter)), &left, &bottom, &right, &top);
        return top * unit;
    }
}
