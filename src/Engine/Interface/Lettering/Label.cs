namespace Sevens.Engine;

/// <summary>Draws a text on a canvas: a literal one, or a localized one by key. See <see cref="TextLayout"/> for the rich-text tags.</summary>
public sealed class Label : Graphic, ISized
{
    private const string TextMark = "<text=";

    private readonly TextLayout layout = new();
    private string text = "";
    private string written = "";
    private string? key;
    private string[] values = [];
    private float sharpness, lastPixelsPerUnit;

    public Label() => Color = Color.Black;

    /// <summary>The text. Setting it clears <see cref="Key"/>. The tag <c>&lt;text=menu/back&gt;</c> inserts a localized text.</summary>
    public string Text
    {
        get => key != null ? text : written;
        set
        {
            key = null;
            written = value;
            Translate();
        }
    }

    /// <summary>Localization key. The text updates when the language changes.</summary>
    public string? Key
    {
        get => key;
        set
        {
            key = value;
            Translate();
        }
    }

    /// <summary>Format arguments for {0}, {1} and so on in the localized text.</summary>
    public string[] Values
    {
        get => values;
        set
        {
            values = value;
            Translate();
        }
    }

    public Font Font { get => field ??= Resources.Need<Font>("Fonts/talk"); set => Change(ref field!, value); }

    /// <summary>Font size (em height) in canvas units.</summary>
    public float Size { get; set => Change(ref field, value); } = 34;

    /// <summary>Alignment in the rectangle: (0, 1) is top left, (0.5, 0.5) is centred.</summary>
    public Vector2 Align { get; set; } = new(0.5f, 0.5f);

    public TextEffect? Effect { get; set; }

    /// <summary>Wraps words at the right edge.</summary>
    public bool Wraps { get; set => Change(ref field, value); }

    /// <summary>Reduces the font size of a text that is too wide. Rich text stops at a readable minimum.</summary>
    public bool Shrinks { get; set => Change(ref field, value); }

    /// <summary>With <see cref="Shrinks"/>: a text that is too wide even at the smallest size breaks into lines.</summary>
    public bool WrapsIfTight { get; set => Change(ref field, value); }

    /// <summary>The rectangle becomes as large as the text; with <see cref="Wraps"/> only its height follows.</summary>
    public bool FitsText { get; set => Change(ref field, value); }

    /// <summary>Gives all digits the same width, so that a running clock does not jitter.</summary>
    public bool EvenDigits { get; set => Change(ref field, value); }

    /// <summary>Turns rich-text tags off. Use it for text that players entered.</summary>
    public bool IsPlain { get; set => Change(ref field, value); }

    /// <summary>Draws a text cursor after the last character.</summary>
    public bool HasCaret { get; set; }

    /// <summary>Sets the localization key and its format arguments.</summary>
    public void Say(string newKey, params string[] newValues)
    {
        key = newKey;
        values = newValues;
        Translate();
    }

    /// <summary>Size of the laid-out text in canvas units.</summary>
    public Vector2 TextSize
    {
        get
        {
            UpdateLayout(Place.Size.X);
            return new Vector2(layout.Width, layout.Height);
        }
    }

    /// <summary>In a text of one line: the name of the last <c>&lt;sprite=NAME&gt;</c> that begins left of a screen pixel; none outside the text.</summary>
    public string? PictureBefore(Vector2 pixel)
    {
        float x = Place.ToLocal(new Vector3(pixel, 0)).X - StartOf(Layout.Lines[0]).X;
        var sign = layout.Signs.LastOrDefault(sign => sign.Picture != null && sign.X <= x);
        return sign.Picture == null || x > layout.Width ? null : text[(sign.Index + "<sprite=".Length)..text.IndexOf('>', sign.Index)];
    }

    /// <summary>Only the width of the text is hit, not that of the whole rectangle.</summary>
    internal override bool IsHitAt(Vector2 point) =>
        base.IsHitAt(point) && MathF.Abs(point.X - StartOf(Layout.Lines[0]).X - layout.Lines[0].Width / 2) <= layout.Width / 2;

    internal TextLayout Layout
    {
        get
        {
            UpdateLayout(Place.Size.X);
            return layout;
        }
    }

    Vector2? ISized.WantedSize(float width)
    {
        if (!FitsText)
            return null;
        UpdateLayout(width);
        return new Vector2(Wraps ? width : layout.Width, layout.Height);
    }

    /// <summary>The upper left corner of a line, relative to the pivot.</summary>
    internal Vector2 StartOf(in TextLine line)
    {
        var area = Place.Area;
        return new Vector2(area.X + (area.Width - line.Width) * Align.X, area.Top - (area.Height - layout.Height) * (1 - Align.Y));
    }

    internal override void Draw(CanvasPainter painter)
    {
        UpdateLayout(Place.Size.X);
        ChooseSharpness(painter.PixelsPerUnit);
        if (Effect is { } effect)
        {
            if (effect.Shadow != default)
                DrawLetters(painter, effect.Shadow, effect.Outline, effect.ShadowColor);
            if (effect.Outline > 0)
                DrawLetters(painter, Vector2.Zero, effect.Outline, effect.OutlineColor);
        }

        DrawLetters(painter, Vector2.Zero, 0, null);
        if (HasCaret)
            DrawCaret(painter);
    }

    private void DrawCaret(CanvasPainter painter)
    {
        var line = layout.Lines[^1];
        var start = StartOf(line);
        float height = Size * TextLayout.LineHeight;
        painter.Add(null, new Rect(start.X + line.Width + Size * 0.08f, start.Y - layout.Height + height * 0.1f, Size * 0.07f, height * 0.8f), new Rect(0, 0, 1, 1), Color);
    }

    private void DrawLetters(CanvasPainter painter, Vector2 shift, float outline, Color? paint)
    {
        for (int i = 0; i < layout.Lines.Count; i++)
        {
            var line = layout.Lines[i];
            var start = StartOf(line) + shift;
            for (int j = line.Start; j < line.End; j++)
            {
                var sign = layout.Signs[j];
                var at = start + new Vector2(sign.X, -sign.Y);
                if (sign.Picture == null)
                    painter.AddLetter(Font, sign.Glyph, at, sign.Size, outline, sharpness, (paint ?? sign.Color ?? Color) with { A = (paint ?? Color).A * Color.A });
                else if (paint == null)
                    DrawPicture(painter, sign, at);
            }
        }
    }

    private void DrawPicture(CanvasPainter painter, in TextGlyph sign, Vector2 at)
    {
        float height = TextLayout.HeightOfPicture(sign.Size);
        float bottom = at.Y + (Font.CapHeight * sign.Size - height) / 2;
        painter.Add(sign.Picture!.Texture, new Rect(at.X, bottom, sign.Width, height), sign.Picture.Uv, Color.White.Faded(Color.A));
    }

    // Glyphs are rasterized at their on-screen size. While the scale animates, keep the previous raster size, or every frame would add new
    // sizes to the glyph atlas.
    private void ChooseSharpness(float pixelsPerUnit)
    {
        if (sharpness == 0 || pixelsPerUnit == lastPixelsPerUnit)
            sharpness = pixelsPerUnit;
        lastPixelsPerUnit = pixelsPerUnit;
    }

    private void UpdateLayout(float width) =>
        layout.Set(text, new TextStyle(Font, Size, !IsPlain, EvenDigits, Wraps || Shrinks ? width : 0, Wraps, Shrinks, WrapsIfTight));

    /// <summary>Call it when the language has changed.</summary>
    internal void Translate()
    {
        if (key != null)
            Show(values.Length == 0 ? Texts.Get(key) : string.Format(Texts.Get(key), values));
        else
            Show(IsPlain || !written.Contains(TextMark) ? written : WithTexts(written));
    }

    private static string WithTexts(string text)
    {
        for (int start = text.IndexOf(TextMark, StringComparison.Ordinal); start >= 0; start = text.IndexOf(TextMark, start, StringComparison.Ordinal))
        {
            int end = text.IndexOf('>', start);
            if (end < 0)
                break;
            text = text[..start] + Texts.Get(text[(start + TextMark.Length)..end]) + text[(end + 1)..];
        }

        return text;
    }

    private void Show(string value)
    {
        if (text == value)
            return;
        text = value;
        FollowText();
    }

    private void Change<T>(ref T field, T value)
    {
        field = value;
        Translate();
        FollowText();
    }

    private void FollowText()
    {
        if (FitsText && Object != null)
            Place.ContentChanged();
    }
}
