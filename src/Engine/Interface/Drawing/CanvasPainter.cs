namespace Sevens.Engine;

/// <summary>
/// Walks over all shown canvases and writes down what they look like. It starts anew in every frame,
/// which costs little and can never show something that is out of date.
/// </summary>
internal sealed class CanvasPainter
{
    private const int MostTries = 3; // each with a larger sheet for the letters
    private const float SmallLetters = 40, LargestLetters = 300; // pixels; what is larger is stretched

    private readonly CanvasPicture picture = new();
    private readonly LetterSheet letters = new();
    private readonly List<Canvas> canvases = [];

    // Of what is being drawn just now.
    private Vector2 origin, right, up;
    private float alpha;
    private Rect? area;
    private Vector2 screen;

    public CanvasPicture Paint(Vector2 screenSize)
    {
        screen = screenSize;
        for (int i = 0; i < MostTries; i++)
        {
            int generation = letters.Generation;
            PaintOnce();
            if (letters.Generation == generation)
                break;
        }

        return picture;
    }

    public void ForgetLetters() => letters.Clear();

    private void PaintOnce()
    {
        picture.Vertices.Clear();
        picture.Batches.Clear();
        picture.Behind = 0;
        ListCanvases(canvases);
        foreach (var canvas in canvases)
        {
            area = canvas.IgnoresMasks ? null : MaskedArea(canvas.Object.Parent);
            Draw(canvas.Object, CanvasGroup.AlphaAbove(canvas.Object.Parent));
            if (canvas.IsBackdrop)
                picture.Behind = picture.Batches.Count;
        }

        (origin, right, up, alpha, area) = (Vector2.Zero, Vector2.UnitX, Vector2.UnitY, 1, null);
        Game.Current.Interface.Debug.Draw(this);
    }

    /// <summary>Shown canvases from the lowest to the highest.</summary>
    public static void ListCanvases(List<Canvas> into)
    {
        into.Clear();
        foreach (var component in Game.Current.Objects.OfKind(typeof(Canvas)))
        {
            var canvas = (Canvas)component;
            if (!canvas.IsRunning || !canvas.IsAlive)
                continue;
            int place = into.Count;
            while (place > 0 && canvas.LiesBelow(into[place - 1]))
                place--;
            into.Insert(place, canvas);
        }
    }

    private void Draw(SceneObject it, float opacity)
    {
        var components = it.Components;
        var outside = area;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i].Enabled && components[i] is CanvasGroup group)
                opacity *= group.Alpha;
        }

        if (opacity <= 0)
            return;
        for (int i = 0; i < components.Count; i++)
        {
            if (!components[i].Enabled)
                continue;
            if (components[i] is Graphic graphic)
            {
                Enter(it.Transform, opacity);
                graphic.Draw(this);
            }
            else if (components[i] is Mask)
            {
                area = Overlap(area, ScreenArea((RectTransform)it.Transform));
            }
        }

        if (area is not { Width: <= 0 } and not { Height: <= 0 })
        {
            for (int i = 0; i < it.Transform.ChildCount; i++)
            {
                var child = it.Transform.ChildAt(i).Object;
                if (child.Shown && child.Get<Canvas>() == null)
                    Draw(child, opacity);
            }
        }

        area = outside;
    }

    private void Enter(Transform place, float opacity)
    {
        var turn = place.Rotation;
        var (at, across, upwards) = (place.Position, Vector3.Transform(new Vector3(place.Scale.X, 0, 0), turn), Vector3.Transform(new Vector3(0, place.Scale.Y, 0), turn));
        origin = new Vector2(at.X, at.Y);
        right = new Vector2(across.X, across.Y);
        up = new Vector2(upwards.X, upwards.Y);
        alpha = opacity;
    }

    // ---- for graphics

    /// <summary>Screen pixels for each unit of what is being drawn.</summary>
    public float PixelsPerUnit => up.Length();

    /// <summary>Neither turned nor mirrored: letters can keep to whole pixels.</summary>
    public bool IsUpright => MathF.Abs(right.Y) < 1e-3f && MathF.Abs(up.X) < 1e-3f && right.X > 0 && up.Y > 0;

    /// <param name="place">Seen from the pivot of the graphic.</param>
    /// <param name="part">Shares of the texture from its upper left corner.</param>
    public void Add(Texture? texture, Rect place, Rect part, Color color)
    {
        var corner = Pixel(new Vector2(place.X, place.Y));
        AddQuad(texture, null, corner, right * place.Width, up * place.Height, part, color);
    }

    /// <summary>A picture that is turned by itself: its lower left corner and the ways to its neighbours, seen from the pivot.</summary>
    public void Add(Texture texture, Vector2 corner, Vector2 across, Vector2 upwards, Rect part, Color color) =>
        AddQuad(texture, null, Pixel(corner), Direction(across), Direction(upwards), part, color);

    /// <param name="at">Where the letter stands on its line, seen from the pivot.</param>
    /// <param name="size">Height of the text in units.</param>
    /// <param name="outline">So much thicker on all sides, in units.</param>
    /// <param name="sharpness">Pixels per unit at which letters are drawn: that of the screen, unless the text is growing just now.</param>
    public void AddLetter(Font font, int glyph, Vector2 at, float size, float outline, float sharpness, Color color)
    {
        var pixel = Pixel(at);
        sharpness = MathF.Min(sharpness, LargestLetters / size);
        bool exact = IsUpright && MathF.Abs(sharpness - PixelsPerUnit) < 1e-4f;
        int shift = 0;
        if (exact)
        {
            // Small letters begin at quarters of a pixel, or their distances would look uneven; lines lie on whole ones.
            int places = size * sharpness < SmallLetters ? 4 : 1;
            float x = MathF.Floor(pixel.X * places + 0.5f) / places;
            shift = (int)((x - MathF.Floor(x)) * 4);
            pixel = new Vector2(MathF.Floor(x), MathF.Round(pixel.Y));
        }

        var shape = new LetterShape((int)MathF.Round(size * sharpness * 4), (int)MathF.Round(outline * sharpness * 4), shift);
        var spot = letters.Find(font, glyph, shape);
        if (spot.Width == 0)
            return;
        var (across, upwards) = exact ? (Vector2.UnitX, Vector2.UnitY) : (right / sharpness, up / sharpness);
        var corner = pixel + across * spot.Left + upwards * (spot.Top - spot.Height);
        float unit = 1f / letters.Side;
        AddQuad(null, letters, corner, across * spot.Width, upwards * spot.Height, new Rect(spot.X * unit, spot.Y * unit, spot.Width * unit, spot.Height * unit), color);
    }

    private Vector2 Pixel(Vector2 point) => origin + Direction(point);

    private Vector2 Direction(Vector2 way) => right * way.X + up * way.Y;

    private void AddQuad(Texture? texture, LetterSheet? sheet, Vector2 corner, Vector2 across, Vector2 upwards, Rect part, Color color)
    {
        var opposite = corner + across + upwards;
        var low = Vector2.Min(Vector2.Min(corner, opposite), Vector2.Min(corner + across, corner + upwards));
        var high = Vector2.Max(Vector2.Max(corner, opposite), Vector2.Max(corner + across, corner + upwards));
        var seen = area ?? new Rect(0, 0, screen.X, screen.Y);
        if (high.X <= seen.X || low.X >= seen.Right || high.Y <= seen.Y || low.Y >= seen.Top)
            return;
        uint paint = (color with { A = color.A * alpha }).Packed;
        if (paint >> 24 == 0)
            return;

        var vertices = picture.Vertices;
        int start = vertices.Count;
        var lowerLeft = new CanvasVertex(corner, new Vector2(part.X, part.Top), paint);
        var upperRight = new CanvasVertex(opposite, new Vector2(part.Right, part.Y), paint);
        vertices.Add(lowerLeft);
        vertices.Add(new CanvasVertex(corner + across, new Vector2(part.Right, part.Top), paint));
        vertices.Add(upperRight);
        vertices.Add(lowerLeft);
        vertices.Add(upperRight);
        vertices.Add(new CanvasVertex(corner + upwards, new Vector2(part.X, part.Y), paint));

        var batches = picture.Batches;
        if (batches.Count > picture.Behind && batches[^1] is var last && last.Picture == texture && last.Letters == sheet && last.Area == area)
            batches[^1] = last with { Count = last.Count + 6 };
        else
            batches.Add(new CanvasBatch(texture, sheet, area, start, 6));
    }

    // ---- masks

    /// <summary>What the masks above leave to be seen, in screen pixels; none when there is no mask.</summary>
    public static Rect? MaskedArea(SceneObject? it)
    {
        Rect? seen = null;
        for (; it != null; it = it.Parent)
        {
            if (it.Get<Mask>() is { Enabled: true })
                seen = Overlap(seen, ScreenArea((RectTransform)it.Transform));
        }

        return seen;
    }

    public static Rect ScreenArea(RectTransform place)
    {
        var own = place.Area;
        var (a, b) = (place.ToWorld(new Vector3(own.X, own.Y, 0)), place.ToWorld(new Vector3(own.Right, own.Top, 0)));
        return new Rect(MathF.Min(a.X, b.X), MathF.Min(a.Y, b.Y), MathF.Abs(b.X - a.X), MathF.Abs(b.Y - a.Y));
    }

    public static Rect Overlap(Rect? a, Rect b)
    {
        if (a is not { } first)
            return b;
        float x = MathF.Max(first.X, b.X), y = MathF.Max(first.Y, b.Y);
        return new Rect(x, y, MathF.Max(0, MathF.Min(first.Right, b.Right) - x), MathF.Max(0, MathF.Min(first.Top, b.Top) - y));
    }
}
