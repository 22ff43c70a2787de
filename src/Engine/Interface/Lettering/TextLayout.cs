using System.Globalization;
using System.Text;

namespace Sevens.Engine;

/// <summary>
/// Breaks a text into lines and positions each glyph. Rich-text tags: <c>&lt;color=sun&gt;</c> and <c>&lt;size=50&gt;</c>, closed
/// by <c>&lt;/color&gt;</c> and <c>&lt;/size&gt;</c>, and <c>&lt;sprite=shot&gt;</c>. Unknown tags are shown as text.
/// </summary>
internal sealed class TextLayout
{
    public const float LineHeight = 1.25f;

    /// <summary>Line height of a text that wraps only because it is too wide: its place was made for one line.</summary>
    private const float TightLineHeight = 0.92f;

    private const float PictureHeight = 1.45f;
    private const float SmallestShare = 0.6f, SmallestSize = 28; // limits of shrinking; smaller text cannot be read from a sofa

    private readonly List<TextGlyph> signs = [];
    private readonly List<TextLine> lines = [];

    private string? text;
    private TextStyle style;
    private int picturesVersion;

    // Working state during layout.
    private float x, size;
    private Color? color;
    private int lineStart, lastBreak;
    private bool wraps;

    public IReadOnlyList<TextGlyph> Signs => signs;
    public IReadOnlyList<TextLine> Lines => lines;
    public float Width { get; private set; }
    public float Height { get; private set; }

    /// <summary>Factor by which the text was shrunk to fit; at most 1.</summary>
    public float Scale { get; private set; } = 1;

    public void Set(string newText, in TextStyle newStyle)
    {
        if (ReferenceEquals(text, newText) && style == newStyle && picturesVersion == TextPictures.Version)
            return;
        text = newText;
        style = newStyle;
        picturesVersion = TextPictures.Version;
        wraps = style.Wraps;
        SetAt(style.Size);
        if (!style.Shrinks || Width <= style.Width || Width <= 0)
            return;
        
        // Plain texts are names that players gave themselves: those have to fit their plates, however long they are.
        float least = style.IsRich ? MathF.Min(style.Size, MathF.Max(style.Size * SmallestShare, SmallestSize)) : 0;
        SetAt(MathF.Max(least, style.Size * style.Width / Width));
        if (!style.WrapsIfTight || Width <= style.Width + 1)
            return;
        wraps = true;
        SetAt(least);
    }

    private void SetAt(float baseSize)
    {
        signs.Clear();
        lines.Clear();
        x = 0;
        size = baseSize;
        color = null;
        lineStart = 0;
        lastBreak = 0;
        Scale = baseSize / style.Size;
        Width = 0;
        Height = 0;
        for (int i = 0; i < text!.Length;)
        {
            if (style.IsRich && text[i] == '<' && ReadMark(ref i))
                continue;
            if (text[i] == '\n')
            {
                EndLine(signs.Count);
                i++;
                continue;
            }

            Rune.DecodeFromUtf16(text.AsSpan(i), out var letter, out int length);
            AddLetter(letter, i);
            i += length;
        }

        EndLine(signs.Count);
    }

    private void AddLetter(Rune letter, int index)
    {
        int glyph = style.Font.GlyphOf(letter);
        float width = style.Font.WidthOf(glyph) * size;
        if (style.EvenDigits && Rune.IsDigit(letter))
        {
            float room = style.Font.DigitWidth * size;
            Add(new TextGlyph(glyph, null, x + (room - width) / 2, 0, room, size, color, index));
            return;
        }

        if (signs.Count > lineStart && signs[^1] is { Picture: null } before && before.Size == size)
            x += style.Font.Kerning(before.Glyph, glyph) * size;
        Add(new TextGlyph(glyph, null, x, 0, width, size, color, index));
        if (letter.Value is ' ' or '-' or '–') // a no-break space, as before a French question mark, is no break point
            lastBreak = signs.Count;
    }

    private void Add(in TextGlyph sign)
    {
        signs.Add(sign);
        x += sign.Width;
        if (!wraps || x <= style.Width + 0.01f || lastBreak <= lineStart || IsBlank(sign))
            return;

        // Word wrap: move the word that overflowed to the next line.
        int first = lastBreak;
        float moved = first < signs.Count ? signs[first].X : x;
        EndLine(first);
        for (int i = first; i < signs.Count; i++)
            signs[i] = signs[i] with { X = signs[i].X - moved };
        x = signs[^1].X + sign.Width;
    }

    private void EndLine(int end)
    {
        int visible = end;
        while (visible > lineStart && IsBlank(signs[visible - 1]))
            visible--;
        float width = visible > lineStart ? signs[visible - 1].X + signs[visible - 1].Width : 0;
        float tallest = visible > lineStart ? 0 : size;
        for (int i = lineStart; i < visible; i++)
            tallest = MathF.Max(tallest, signs[i].Size);

        float lineHeight = wraps && !style.Wraps ? TightLineHeight : LineHeight;

        // Centre capital letters vertically in the line, so that a text looks centred on its button.
        float baseline = Height + tallest * (lineHeight + style.Font.CapHeight) / 2;
        for (int i = lineStart; i < end; i++)
            signs[i] = signs[i] with { Y = baseline };
        lines.Add(new TextLine(lineStart, end, width));
        Width = MathF.Max(Width, width);
        Height += tallest * lineHeight;
        x = 0;
        lineStart = end;
        lastBreak = end;
    }

    private bool IsBlank(in TextGlyph sign) => sign.Picture == null && text![sign.Index] == ' ';

    // ---- rich-text tags

    private bool ReadMark(ref int i)
    {
        int end = text!.IndexOf('>', i);
        if (end < 0)
            return false;
        var mark = text.AsSpan(i + 1, end - i - 1);
        if (mark.StartsWith("sprite="))
            AddPicture(TextPictures.Lookup(mark[7..].ToString()), i);
        else if (mark.StartsWith("color=") && Style.TryColor(mark[6..].ToString(), out var found))
            color = found;
        else if (mark.StartsWith("size=") && float.TryParse(mark[5..], CultureInfo.InvariantCulture, out float wanted))
            size = wanted * Scale;
        else if (mark.SequenceEqual("/color"))
            color = null;
        else if (mark.SequenceEqual("/size"))
            size = style.Size * Scale;
        else
            return false;
        i = end + 1;
        return true;
    }

    private void AddPicture(Sprite? picture, int index)
    {
        if (picture != null)
            Add(new TextGlyph(0, picture, x, 0, size * PictureHeight * picture.Size.X / picture.Size.Y, size, null, index));
    }

    /// <summary>Height of an inline sprite at a font size.</summary>
    public static float HeightOfPicture(float size) => size * PictureHeight;
}

/// <summary>Layout settings. Also part of the cache key: an unchanged text and style are not laid out again.</summary>
internal readonly record struct TextStyle(Font Font, float Size, bool IsRich, bool EvenDigits, float Width, bool Wraps, bool Shrinks, bool WrapsIfTight = false);

/// <summary>A positioned glyph or inline sprite. X is measured from the line's start, Y down from the top of the text.</summary>
/// <param name="Color">Null uses the label's colour.</param>
/// <param name="Index">Its character index in the text.</param>
internal readonly record struct TextGlyph(int Glyph, Sprite? Picture, float X, float Y, float Width, float Size, Color? Color, int Index);

internal readonly record struct TextLine(int Start, int End, float Width);
