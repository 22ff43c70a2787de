namespace Sevens.Engine;

/// <summary>The glyph atlas for text in the 3D world. Each glyph is rasterized once at a large size and scaled.</summary>
internal sealed class WorldGlyphAtlas
{
    private const int Side = 1024;
    private const int GlyphSize = 96;
    private const int Gap = 8; // pixels of padding, so that neighbours do not bleed together in small mipmaps

    private static readonly GameSlot<WorldGlyphAtlas> current = new(() => new WorldGlyphAtlas());

    private readonly Dictionary<(Font, int, int), WorldGlyph> known = [];
    private int x, y, rowHeight;

    public static WorldGlyphAtlas Current => current.Value;

    public Texture Texture { get; } = new(Side, Side);

    /// <param name="outline">Outline thickness as a fraction of the font size.</param>
    public WorldGlyph Find(Font font, int glyph, float outline)
    {
        int edge = (int)MathF.Round(outline * GlyphSize * 4);
        if (!known.TryGetValue((font, glyph, edge), out var worldGlyph))
            known[(font, glyph, edge)] = worldGlyph = Add(font.Draw(glyph, new GlyphRaster(GlyphSize * 4, edge, 0)));
        return worldGlyph;
    }

    private WorldGlyph Add(in GlyphBitmap bitmap)
    {
        if (bitmap.Width == 0)
            return default;
        if (x + bitmap.Width > Side)
        {
            x = 0;
            y += rowHeight + Gap;
            rowHeight = 0;
        }

        if (y + bitmap.Height > Side)
        {
            // The atlas is full: start again. Text already drawn in this frame shows wrong glyphs for that one frame.
            known.Clear();
            Array.Clear(Texture.Pixels);
            x = 0;
            y = 0;
            rowHeight = 0;
        }

        for (int row = 0; row < bitmap.Height; row++)
        {
            for (int column = 0; column < bitmap.Width; column++)
                Texture.Pixels[((y + row) * Side + x + column) * 4 + 3] = bitmap.Opacity[row * bitmap.Width + column];
        }

        Texture.Apply();
        const float unit = 1f / Side, size = 1f / GlyphSize;
        var made = new WorldGlyph(new Rect(x * unit, y * unit, bitmap.Width * unit, bitmap.Height * unit),
            new Rect(bitmap.Left * size, (bitmap.Top - bitmap.Height) * size, bitmap.Width * size, bitmap.Height * size));
        x += bitmap.Width + Gap;
        rowHeight = Math.Max(rowHeight, bitmap.Height);
        return made;
    }
}

/// <param name="Uv">UV rectangle in the atlas, from its upper left corner.</param>
/// <param name="Place">The quad relative to the baseline origin, for a font size of one metre.</param>
internal readonly record struct WorldGlyph(Rect Uv, Rect Place);
