namespace Sevens.Engine;

/// <summary>
/// The picture that all letters on the screen are taken from, each drawn once for every size in use.
/// When it is full it starts afresh: whoever paints then has to begin the frame's picture again.
/// </summary>
internal sealed class LetterSheet
{
    private const int SmallestSide = 1024, LargestSide = 4096;
    private const int Gap = 1; // or neighbours shine through when a letter is scaled

    private readonly Dictionary<ulong, LetterSpot> spots = [];
    private int x, y, rowHeight;
    private int changedFrom, changedTo;

    public int Side { get; private set; } = SmallestSide;

    /// <summary>Opacity, row by row from above; Side x Side bytes.</summary>
    public byte[] Pixels { get; private set; } = new byte[SmallestSide * SmallestSide];

    /// <summary>Goes up whenever everything was thrown away.</summary>
    public int Generation { get; private set; }

    /// <summary>The rows that were drawn into since the last call; none when the answer is false.</summary>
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

    /// <summary>Empty and small again. Between two frames only.</summary>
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

/// <summary>Where a letter lies on the sheet, and where its upper left corner belongs, in pixels right of and above its place on the line.</summary>
internal readonly record struct LetterSpot(int X, int Y, int Width, int Height, int Left, int Top);

/// <summary>One way to draw a letter. All in quarters of a pixel, so that nearly equal ones share a spot.</summary>
/// <param name="Size">Height of the font's square.</param>
/// <param name="Outline">The letter grows by this on all sides.</param>
/// <param name="Shift">How far right of a whole pixel it begins: 0 to 3.</param>
internal readonly record struct LetterShape(int Size, int Outline, int Shift)
{
    public ulong Key => (ulong)Size << 16 | (ulong)Outline << 4 | (uint)Shift;
}

internal readonly record struct LetterPicture(byte[] Opacity, int Width, int Height, int Left, int Top);
