/*
 * Draws a rectangle of the canvas in one of three ways: as plain colour without a sprite, as nine
 * slices if the sprite has borders, or else as a single quad. A partial fill crops the first and
 * last kind, cutting the rectangle and the texture coordinates by the same fraction so that the
 * picture is not squeezed. The nine-sliced kind is instead shortened before it is sliced. Hit
 * tests use the whole rectangle, whatever the fill, and can also sample the sprite's opacity.
 */
namespace Sevens.Engine;

/// <summary>
/// The direction in which the visible part grows: with Right, the left edge stays in place.
/// </summary>
public enum FillDirection { Right, Left, Up, Down }

/// <summary>Draws a sprite, or a plain rectangle if it has none. Sprites with borders are nine-sliced.</summary>
public sealed class Image : Graphic
{
    public Image() => CatchesPointer = true;

    public Sprite? Sprite { get; set; }

    /// <summary>Visible fraction, 0 to 1. A nine-sliced sprite is shortened and keeps its round ends; others are cropped.</summary>
    public float Fill { get; set; } = 1;

    public FillDirection FillDirection { get; set; }

    /// <summary>Alpha threshold of the hit test: clicks pass through pixels that are less opaque.</summary>
    public float LeastAlpha { get; set; }

    internal override void Draw(CanvasPainter painter)
    {
        float fill = Math.Clamp(Fill, 0, 1);
        if (fill <= 0)
            return;
        var area = Place.Area;
        if (Sprite == null)
            painter.Add(null, Cut(area, fill), new Rect(0, 0, 1, 1), Color);
        else if (Sprite.Borders != Vector4.Zero)
            Stretch(painter, Sprite, Shorten(area, fill));
        else
            painter.Add(Sprite.Texture, Cut(Widen(area, Sprite.Margin), fill), PartOf(Sprite, fill), Color);
    }

    /// <summary>
    /// The rectangle is tested first, without the sprite's margin. The texture is read only if a
    /// threshold is set.
    /// </summary>
    internal override bool IsHitAt(Vector2 point) =>
        base.IsHitAt(point) && (LeastAlpha <= 0 || Sprite == null || OpacityAt(Sprite, point) >= LeastAlpha);

    private float OpacityAt(Sprite sprite, Vector2 point)
    {
        var area = Widen(Place.Area, sprite.Margin);
        // Here y is measured down from the top, because v runs downwards while canvas y runs up.
        float x = (point.X - area.X) / area.Width, y = (area.Top - point.Y) / area.Height;
        return sprite.Texture.OpacityAt(sprite.Uv.X + x * sprite.Uv.Width, sprite.Uv.Y + y * sprite.Uv.Height);
    }

    // ---- nine-slice: corners keep their size, edges and centre stretch

    private void Stretch(CanvasPainter painter, Sprite sprite, Rect area)
    {
        var borders = sprite.Borders;
        float margin = sprite.Margin;
        if (borders.Y + borders.W >= sprite.Size.Y)
        {
            // The sprite has no vertical middle slice: scale its borders to the height, or its round ends would be distorted.
            float scale = area.Height / (sprite.Size.Y - 2 * margin);
            borders *= scale;
            margin *= scale;
        }

        area = Widen(area, margin);
        // Shrinks both borders alike if they do not fit: 20 and 40 in a width of 30 become 10 and
        // 20, with no middle. The lower limit of 1 prevents division by zero.
        float narrow = MathF.Min(1, area.Width / MathF.Max(1, borders.X + borders.Z));
        float low = MathF.Min(1, area.Height / MathF.Max(1, borders.Y + borders.W));
        ReadOnlySpan<float> x = [area.X, area.X + borders.X * narrow, area.Right - borders.Z * narrow, area.Right];
        ReadOnlySpan<float> y = [area.Top, area.Top - borders.Y * low, area.Y + borders.W * low, area.Y];
        // Texture fractions come from the sprite's unscaled borders, since the scaling above
        // affects only the drawn size.
        ReadOnlySpan<float> u = [0, sprite.Borders.X / sprite.Size.X, 1 - sprite.Borders.Z / sprite.Size.X, 1];
        ReadOnlySpan<float> v = [0, sprite.Borders.Y / sprite.Size.Y, 1 - sprite.Borders.W / sprite.Size.Y, 1];
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                var piece = new Rect(x[column], y[row + 1], x[column + 1] - x[column], y[row] - y[row + 1]);
                // Slices without a size are skipped, such as the middle one when the borders take
                // up all the room.
                if (piece.Width > 0 && piece.Height > 0)
                    painter.Add(sprite.Texture, piece, Inside(sprite.Uv, new Rect(u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row])), Color);
            }
        }
    }

    private Rect Shorten(Rect area, float fill)
    {
        // Never shorter than the area's smaller side, so that both ends still fit: 200 by 20 at
        // fill 0.05 would be 10 wide but stays 20.
        float width = MathF.Max(area.Width * fill, MathF.Min(area.Width, area.Height));
        float height = MathF.Max(area.Height * fill, MathF.Min(area.Width, area.Height));
        return FillDirection switch
        {
            FillDirection.Right => area with { Width = width },
            FillDirection.Left => area with { X = area.Right - width, Width = width },
            FillDirection.Up => area with { Height = height },
            _ => area with { Y = area.Top - height, Height = height },
        };
    }

    // ---- cropping

    private Rect Cut(Rect area, float fill) => FillDirection switch
    {
        FillDirection.Right => area with { Width = area.Width * fill },
        FillDirection.Left => area with { X = area.Right - area.Width * fill, Width = area.Width * fill },
        FillDirection.Up => area with { Height = area.Height * fill },
        _ => area with { Y = area.Top - area.Height * fill, Height = area.Height * fill },
    };

    // The UV rectangle of the filled part; v runs downwards.
    private Rect PartOf(Sprite sprite, float fill) => Inside(sprite.Uv, FillDirection switch
    {
        FillDirection.Right => new Rect(0, 0, fill, 1),
        FillDirection.Left => new Rect(1 - fill, 0, fill, 1),
        FillDirection.Up => new Rect(0, 1 - fill, 1, fill),
        _ => new Rect(0, 0, 1, fill),
    });

    /// <summary>
    /// Takes part as fractions of whole: x 0.5 and width 0.5 in a whole at x 0.5 with width 0.5
    /// give x 0.75 and width 0.25.
    /// </summary>
    private static Rect Inside(Rect whole, Rect part) =>
        new(whole.X + part.X * whole.Width, whole.Y + part.Y * whole.Height, part.Width * whole.Width, part.Height * whole.Height);

    private static Rect Widen(Rect area, float margin) =>
        margin == 0 ? area : new Rect(area.X - margin, area.Y - margin, area.Width + 2 * margin, area.Height + 2 * margin);
}
