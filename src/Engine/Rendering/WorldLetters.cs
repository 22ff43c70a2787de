namespace Sevens.Engine;

/// <summary>The glyph atlas for text in the 3D world. Each glyph is rasterized once at a large size and scaled.</summary>
internal sealed class WorldLetters
{
    private const int Side = 1024;
    private const int LetterSize = 96;
    private const int Gap = 8; // pixels of padding, so that neighbours do not bleed together in small mipmaps

    private static readonly GameSlot<WorldLetters> current = new(() => new WorldLetters());

    private readonly Dictionary<(Font, int, int), WorldLetter> known = [];
    private int x, y, rowHeight;

    public static WorldLetters Current => current.Value;

    public Texture Texture { get; } = new(Side, Side);

    /// <param name="outline">Outline thickness as a fraction of the font size.</param>
    public WorldLetter Find(Font font, int glyph, float outline)
    {
        int edge = (int)MathF.Round(outline * LetterSize * 4);
        if (!known.TryGetValue((font, glyph, edge), out var letter))
            known[(font, glyph, edge)] = letter = Add(font.Draw(glyph, new LetterShape(LetterSize * 4, edge, 0)));
        return letter;
    }

    private WorldLetter Add(in LetterPicture drawn)
    {
        if (drawn.Width == 0)
            return default;
        if (x + drawn.Width > Side)
            (x, y, rowHeight) = (0, y + rowHeight + Gap, 0);
        if (y + drawn.Height > Side)
        {
            // The atlas is full: start again. Text already drawn in this frame shows wrong glyphs for that one frame.
            known.Clear();
            Array.Clear(Texture.Pixels);
            (x, y, rowHeight) = (0, 0, 0);
        }

        for (int row = 0; row < drawn.Height; row++)
        {
            for (int column = 0; column < drawn.Width; column++)
                Texture.Pixels[((y + row) * Side + x + column) * 4 + 3] = drawn.Opacity[row * drawn.Width + column];
        }

        Texture.Apply();
        const float unit = 1f / Side, size = 1f / LetterSize;
        var made = new WorldLetter(new Rect(x * unit, y * unit, drawn.Width * unit, drawn.Height * unit),
            new Rect(drawn.Left * size, (drawn.Top - drawn.Height) * size, drawn.Width * size, drawn.Height * size));
        x += drawn.Width + Gap;
        rowHeight = Math.Max(rowHeight, drawn.Height);
        return made;
    }
}

/// <param name="Uv">UV rectangle in the atlas, from its upper left corner.</param>
/// <param name="Place">The quad relative to the baseline origin, for a font size of one metre.</param>
internal readonly record struct WorldLetter(Rect Uv, Rect Place);
