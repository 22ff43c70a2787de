namespace Sevens.Engine;

/// <summary>Scrolls content inside its parent, the viewport, which has a mask. The position is clamped to the ends of the content.</summary>
public sealed class ScrollView : Component
{
    private RectTransform? content;
    private Vector2 lastRaised;

    public RectTransform? Content
    {
        get => content;
        set
        {
            if (content != null)
                content.Scroller = null;
            content = value;
            if (content == null)
                return;
            content.Scroller = this;
            content.Invalidate();
        }
    }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>Canvas units scrolled by one click of the mouse wheel.</summary>
    public float UnitsPerClick { get; set; } = 120;

    /// <summary>Normalized scroll position: x from 0 (left) to 1 (right), y from 0 (bottom) to 1 (top).</summary>
    public Vector2 Position
    {
        get
        {
            if (content?.Parent is not RectTransform window)
                return new Vector2(0, 1);
            var overflow = Overflow(content, window.Size);
            var lowest = LowestCorner(content) - Corner(window);
            return new Vector2(overflow.X > 0 ? -lowest.X / overflow.X : 0, overflow.Y > 0 ? -lowest.Y / overflow.Y : 1);
        }
        set
        {
            if (content?.Parent is not RectTransform window)
                return;
            var overflow = Overflow(content, window.Size);
            var wanted = Corner(window) - Vector2.Clamp(value, Vector2.Zero, Vector2.One) * overflow;
            var way = wanted - LowestCorner(content);
            content.AnchoredPosition += new Vector2(overflow.X > 0 ? way.X : 0, overflow.Y > 0 ? way.Y : 0);
        }
    }

    public float HorizontalPosition { get => Position.X; set => Position = Position with { X = value }; }

    public float VerticalPosition { get => Position.Y; set => Position = Position with { Y = value }; }

    /// <summary>Raised once per frame while the position changes.</summary>
    public event Action<Vector2>? Scrolled;

    /// <summary>Moves the content by an offset in canvas units.</summary>
    public void Drag(Vector2 units)
    {
        if (content != null)
            content.AnchoredPosition += new Vector2(Horizontal ? units.X : 0, Vertical ? units.Y : 0);
    }

    internal void Turn(float clicks) => Drag(Vertical ? new Vector2(0, -clicks * UnitsPerClick) : new Vector2(clicks * UnitsPerClick, 0));

    protected override void OnLateFrame()
    {
        var now = Position;
        if (now == lastRaised)
            return;
        lastRaised = now;
        Scrolled?.Invoke(now);
    }

    /// <summary>Clamps the wanted position of the content's pivot to the viewport. Content that fits is aligned top left.</summary>
    internal Vector2 ClampPosition(RectTransform it, Vector2 wanted, Vector2 size, Vector2 corner, Vector2 room)
    {
        var (low, high) = ContentBounds(it, size);
        float left = corner.X - low.X, right = corner.X + room.X - high.X;
        float bottom = corner.Y - low.Y, top = corner.Y + room.Y - high.Y;
        return new Vector2(
            Horizontal ? (right < left ? Math.Clamp(wanted.X, right, left) : left) : wanted.X,
            Vertical ? (top < bottom ? Math.Clamp(wanted.Y, top, bottom) : top) : wanted.Y);
    }

    // The content's bounds relative to its pivot. The size is negative if rows are laid out from the right or the bottom.
    private static (Vector2 Low, Vector2 High) ContentBounds(RectTransform it, Vector2 size)
    {
        var scale = new Vector2(it.LocalScale.X, it.LocalScale.Y);
        Vector2 a = -it.Pivot * size * scale, b = (Vector2.One - it.Pivot) * size * scale;
        return (Vector2.Min(a, b), Vector2.Max(a, b));
    }

    private static Vector2 Overflow(RectTransform it, Vector2 room)
    {
        var (low, high) = ContentBounds(it, it.Size);
        return Vector2.Max(Vector2.Zero, high - low - room);
    }

    private static Vector2 LowestCorner(RectTransform it)
    {
        var place = it.LocalPosition;
        return new Vector2(place.X, place.Y) + ContentBounds(it, it.Size).Low;
    }

    private static Vector2 Corner(RectTransform window) => new(window.Area.X, window.Area.Y);
}
