namespace Sevens.Engine;

/// <summary>
/// Builds the vertices and batches of all visible canvases. It rebuilds them every frame, which is cheap and needs no cache
/// invalidation.
/// </summary>
internal sealed class CanvasPainter
{
    private const int MaxRepaints = 3; // repaints per frame when the glyph atlas fills up and grows
    private const float SmallLetters = 40, LargestLetters = 300; // font sizes in pixels; larger glyphs are scaled up

    private readonly CanvasDrawList drawList = new();
    private readonly GlyphAtlas letters = new();
    private readonly List<Canvas> canvases = [];

    // Transform, opacity and clip area of the graphic being drawn.
    private Vector2 origin, right, up;
    private float alpha;
    private Rect? area;
    private Vector2 screen;

    public CanvasDrawList Paint(Vector2 screenSize)
    {
        screen = screenSize;
        for (int i = 0; i < MaxRepaints; i++)
        {
            int generation = letters.Generation;
            PaintOnce();
            if (letters.Generation == generation)
                break;
        }

        return drawList;
    }

    public void ClearGlyphs() => letters.Clear();

    private void PaintOnce()
    {
        drawList.Vertices.Clear();
        drawList.Batches.Clear();
        drawList.Behind = 0;
        ListCanvases(canvases);
        foreach (var canvas in canvases)
        {
            area = canvas.IgnoresMasks ? null : MaskedArea(canvas.Object.Parent);
            Draw(canvas.Object, CanvasGroup.AlphaAbove(canvas.Object.Parent));
            if (canvas.IsBackdrop)
                drawList.Behind = drawList.Batches.Count;
        }

        origin = Vector2.Zero;
        right = Vector2.UnitX;
        up = Vector2.UnitY;
        alpha = 1;
        area = null;
        Game.Current.Interface.Debug.Draw(this);
    }

    /// <summary>Lists the visible canvases, back to front.</summary>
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
                SetTransform(it.Transform, opacity);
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

    private void SetTransform(Transform place, float opacity)
    {
        var turn = place.Rotation;
        var at = place.Position;
        var across = Vector3.Transform(new Vector3(place.Scale.X, 0, 0), turn);
        var upwards = Vector3.Transform(new Vector3(0, place.Scale.Y, 0), turn);
        origin = new Vector2(at.X, at.Y);
        right = new Vector2(across.X, across.Y);
        up = new Vector2(upwards.X, upwards.Y);
        alpha = opacity;
    }

    // ---- for graphics

    /// <summary>Screen pixels per local unit of the graphic being drawn.</summary>
    public float PixelsPerUnit => up.Length();

    /// <summary>True if neither rotated nor mirrored, so that glyphs can snap to pixels.</summary>
    public bool IsUpright => MathF.Abs(right.Y) < 1e-3f && MathF.Abs(up.X) < 1e-3f && right.X > 0 && up.Y > 0;

    /// <param name="place">Rectangle relative to the graphic's pivot.</param>
    /// <param name="part">UV rectangle, from the texture's upper left corner.</param>
    public void Add(Texture? texture, Rect place, Rect part, Color color)
    {
        var corner = Pixel(new Vector2(place.X, place.Y));
        AddQuad(texture, null, corner, right * place.Width, up * place.Height, part, color);
    }

    /// <summary>Adds a quad of any orientation, given by its lower left corner (relative to the pivot) and two edge vectors.</summary>
    public void Add(Texture texture, Vector2 corner, Vector2 across, Vector2 upwards, Rect part, Color color) =>
        AddQuad(texture, null, Pixel(corner), Direction(across), Direction(upwards), part, color);

    /// <param name="at">The glyph's origin on the baseline, relative to the pivot.</param>
    /// <param name="size">Font size in canvas units.</param>
    /// <param name="outline">Outline thickness in canvas units.</param>
    /// <param name="sharpness">Pixels per unit at which the glyph is rasterized: the screen's, unless the text's scale is animating.</param>
    public void AddLetter(Font font, int glyph, Vector2 at, float size, float outline, float sharpness, Color color)
    {
        var pixel = Pixel(at);
        sharpness = MathF.Min(sharpness, LargestLetters / size);
        bool exact = IsUpright && MathF.Abs(sharpness - PixelsPerUnit) < 1e-4f;
        int shift = 0;
        if (exact)
        {
            // Small glyphs use quarter-pixel positions in x, or their spacing looks uneven. Baselines snap to whole pixels.
            int places = size * sharpness < SmallLetters ? 4 : 1;
            float x = MathF.Floor(pixel.X * places + 0.5f) / places;
            shift = (int)((x - MathF.Floor(x)) * 4);
            pixel = new Vector2(MathF.Floor(x), MathF.Round(pixel.Y));
        }

        var shape = new GlyphRaster((int)MathF.Round(size * sharpness * 4), (int)MathF.Round(outline * sharpness * 4), shift);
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

    private void AddQuad(Texture? texture, GlyphAtlas? sheet, Vector2 corner, Vector2 across, Vector2 upwards, Rect part, Color color)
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

        var vertices = drawList.Vertices;
        int start = vertices.Count;
        var lowerLeft = new CanvasVertex(corner, new Vector2(part.X, part.Top), paint);
        var upperRight = new CanvasVertex(opposite, new Vector2(part.Right, part.Y), paint);
        vertices.Add(lowerLeft);
        vertices.Add(new CanvasVertex(corner + across, new Vector2(part.Right, part.Top), paint));
        vertices.Add(upperRight);
        vertices.Add(lowerLeft);
        vertices.Add(upperRight);
        vertices.Add(new CanvasVertex(corner + upwards, new Vector2(part.X, part.Y), paint));

        var batches = drawList.Batches;
        if (batches.Count > drawList.Behind && batches[^1] is var last && last.Picture == texture && last.Letters == sheet && last.Area == area)
            batches[^1] = last with { Count = last.Count + 6 };
        else
            batches.Add(new CanvasBatch(texture, sheet, area, start, 6));
    }

    // ---- masks

    /// <summary>The clip rectangle of all masks on the object and its ancestors, in screen pixels; null without a mask.</summary>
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
        var a = place.ToWorld(new Vector3(own.X, own.Y, 0));
        var b = place.ToWorld(new Vector3(own.Right, own.Top, 0));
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
