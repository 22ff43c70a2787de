namespace Sevens.Engine;

/// <summary>The letters of words in the world, drawn once and large: there they are seen at any size.</summary>
internal sealed class WorldLetters
{
    private const int Side = 1024;
    private const int LetterSize = 96;
    private const int Gap = 8; // seen from afar, neighbours would run into each other

    private static readonly GameSlot<WorldLetters> current = new(() => new WorldLetters());

    private readonly Dictionary<(Font, int, int), WorldLetter> known = [];
    private int x, y, rowHeight;

    public static WorldLetters Current => current.Value;

    public Texture Texture { get; } = new(Side, Side);

    /// <param name="outline">Share of the letter's size by which it is thicker on all sides.</param>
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
            // Whoever has laid words in this frame shows wrong letters for a moment.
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

/// <param name="Uv">On the sheet, from its upper left corner.</param>
/// <param name="Place">Seen from its place on the line, for letters one metre high.</param>
internal readonly record struct WorldLetter(Rect Uv, Rect Place);
