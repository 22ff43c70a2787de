/*
 * Collects the debug texts, boxes and pictures requested during a frame and paints them over the
 * canvases. Add stores each area in screen pixels with the colour, font size and alignment set at
 * that moment, and the first Add of a new frame discards the old list. Draw skips a list not
 * filled in the current frame, whereas pointer blocking and keyboard focus also accept the
 * previous frame's. Panels have no identity but their rectangle.
 */
namespace Sevens.Engine;

/// <summary>The draw list and input handling behind <see cref="DebugGui"/>.</summary>
internal sealed class DebugPanels
{
    public static readonly Color Ground = new(0, 0, 0, 0.6f);
    /// <summary>
    /// Add recognises a button by this exact colour and centres its text, so another panel with the
    /// same ground would be centred too.
    /// </summary>
    public static readonly Color ButtonGround = new(0.25f, 0.25f, 0.3f, 0.9f);

    private static readonly Color fieldGround = new(0, 0, 0, 0.85f);
    private const float TextEdge = 6;

    private readonly List<Item> items = [];
    private readonly List<TextLayout> layouts = [];
    private long frame;
    private Rect? written; // area of the text field that has the keyboard focus

    public float FontSize { get; set; } = 16;
    public Color Color { get; set; } = Color.White;
    public Vector2 Align { get; set; } = new(0, 1);
    public Vector2 Corner { get; set; }
    public bool IsWriting => written != null && IsFresh;

    // Panels expire automatically: only those of this frame or the previous one count.
    private bool IsFresh => frame >= Game.Current.Clock.Frame - 1;

    public void Add(Rect area, string text, Texture? picture, Color ground)
    {
        // Until this point the previous frame's list stays, so Covers can answer before the new
        // panels are added.
        if (frame != Game.Current.Clock.Frame)
        {
            frame = Game.Current.Clock.Frame;
            items.Clear();
        }

        items.Add(new Item(OnScreen(area), text, picture, ground, Color, FontSize, ground == ButtonGround ? new Vector2(0.5f) : Align));
    }

    public bool IsPressed(Rect area)
    {
        foreach (var touch in Pointer.Touches)
        {
            if (touch.Phase == TouchPhase.Began && OnScreen(area).Contains(touch.Position))
                return true;
        }

        return false;
    }

    public string Write(Rect area, string text, int mostLetters)
    {
        var place = OnScreen(area);
        foreach (var touch in Pointer.Touches)
        {
            // A touch inside takes the focus. One outside drops it only if this field had it, so
            // the order of the fields does not matter. A field whose rectangle changes loses the
            // focus, because written no longer equals it.
            if (touch.Phase == TouchPhase.Began)
                written = place.Contains(touch.Position) ? place : written == place ? null : written;
        }

        bool isWritten = written == place;
        // The caller must keep the returned text and pass it in again next frame; the caret is
        // only in the drawn copy.
        if (isWritten && Controls.Typed != "")
            text = TextField.Typed(text, Controls.Typed, mostLetters);
        Add(area, isWritten ? text + "|" : text, null, fieldGround);
        return text;
    }

    /// <summary>True if a panel covers the pixel and so blocks clicks on the UI below.</summary>
    public bool Covers(Vector2 pixel) => IsFresh && items.Exists(item => item.Ground.A > 0 && item.Area.Contains(pixel));

    public void Draw(CanvasPainter painter)
    {
        if (frame != Game.Current.Clock.Frame)
            return;
        var font = Resources.Need<Font>("Fonts/talk");
        for (int i = 0; i < items.Count; i++)
        {
            var item = items[i];
            if (item.Ground.A > 0 || item.Picture != null)
                painter.Add(item.Picture, item.Area, new Rect(0, 0, 1, 1), item.Picture != null ? Color.White : item.Ground);
            if (item.Text == "")
                continue;
            while (layouts.Count <= i)
                layouts.Add(new TextLayout());
            var layout = layouts[i];
            layout.Set(item.Text, new TextStyle(font, item.Size, IsRich: false, EvenDigits: false, Width: 0, Wraps: false, Shrinks: false));
            DrawText(painter, font, item, layout);
        }
    }

    private static void DrawText(CanvasPainter painter, Font font, in Item item, TextLayout layout)
    {
        float edge = item.Ground.A > 0 ? TextEdge : 0;
        foreach (var line in layout.Lines)
        {
            float left = item.Area.X + edge + (item.Area.Width - 2 * edge - line.Width) * item.Align.X;
            // Align divides the spare room: with height 40, edge 6 and text 16 high, 12 remain, so
            // Align.Y 0.5 starts the text 6 + 6 below the top.
            float top = item.Area.Top - edge - (item.Area.Height - 2 * edge - layout.Height) * (1 - item.Align.Y);
            for (int i = line.Start; i < line.End; i++)
            {
                var sign = layout.Signs[i];
                painter.AddLetter(font, sign.Glyph, new Vector2(left + sign.X, top - sign.Y), sign.Size, 0, 1, item.Color);
            }
        }
    }

    /// <summary>
    /// Flips y: on a screen 1080 high, an area at y 10, 20 high, with the corner at y 100, gets its
    /// lower edge at 1080 - 10 - 100 - 20 = 950.
    /// </summary>
    private Rect OnScreen(Rect area) =>
        new(area.X + Corner.X, Game.Current.Interface.ScreenSize.Y - area.Y - Corner.Y - area.Height, area.Width, area.Height);

    private readonly record struct Item(Rect Area, string Text, Texture? Picture, Color Ground, Color Color, float Size, Vector2 Align);
}
