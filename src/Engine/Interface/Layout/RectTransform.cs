namespace Sevens.Engine;

/// <summary>
/// The transform of a UI element: a rectangle anchored to its parent. Layout is computed lazily on read, so a new element already
/// reports its final position and size.
/// </summary>
public sealed class RectTransform : Transform
{
    private Vector2 anchorMin = new(0.5f, 0.5f);
    private Vector2 anchorMax = new(0.5f, 0.5f);
    private Vector2 pivot = new(0.5f, 0.5f);
    private Vector2 anchoredPosition;
    private Vector2 sizeDelta = new(100, 100);
    private float depth;

    // Cached results of Arrange.
    private Vector2 size;
    private Vector2 origin;
    private LayoutGroup? group;

    internal RectTransform(SceneObject owner) : base(owner) { }

    /// <summary>Creates an empty UI object and returns its transform.</summary>
    public static RectTransform Make(string name, SceneObject parent) => (RectTransform)new SceneObject(name, parent, flat: true).Transform;

    /// <summary>Anchors of the lower left and upper right corners, as fractions of the parent's size.</summary>
    public Vector2 AnchorMin { get => anchorMin; set => Change(ref anchorMin, value); }

    public Vector2 AnchorMax { get => anchorMax; set => Change(ref anchorMax, value); }

    /// <summary>The point that position, rotation and scale refer to, as a fraction of the size.</summary>
    public Vector2 Pivot { get => pivot; set => Change(ref pivot, value); }

    /// <summary>The size minus the distance between the anchors.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Change(ref sizeDelta, value); }

    /// <summary>Offset of the pivot from the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get
        {
            Refresh();
            return anchoredPosition;
        }
        set
        {
            anchoredPosition = value;
            Invalidate();
        }
    }

    public Vector2 Size
    {
        get
        {
            Refresh();
            return size;
        }
        set => SizeDelta = value - (anchorMax - anchorMin) * ParentSize;
    }

    /// <summary>The rectangle in local space, with the pivot at (0, 0).</summary>
    public Rect Area
    {
        get
        {
            Refresh();
            return new Rect(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>The middle of the rectangle in screen pixels.</summary>
    public Vector2 ScreenCenter
    {
        get
        {
            var center = ToWorld(new Vector3(Area.Center, 0));
            return new Vector2(center.X, center.Y);
        }
    }

    /// <summary>Sets anchors and pivot to one point, such as (0, 1) for the upper left corner, then the offset and the size.</summary>
    public RectTransform Pin(float x, float y, float right = 0, float up = 0, float width = 100, float height = 100)
    {
        anchorMin = anchorMax = pivot = new Vector2(x, y);
        anchoredPosition = new Vector2(right, up);
        SizeDelta = new Vector2(width, height);
        return this;
    }

    /// <summary>Stretches it over its parent, with these margins.</summary>
    public RectTransform Fill(float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        anchorMin = Vector2.Zero;
        anchorMax = Vector2.One;
        pivot = new Vector2(0.5f, 0.5f);
        anchoredPosition = new Vector2(left - right, bottom - top) / 2;
        SizeDelta = new Vector2(-left - right, -bottom - top);
        return this;
    }

    // ---- inside the engine

    /// <summary>The rectangle assigned by the parent's layout group, relative to the parent's lower left corner.</summary>
    internal Rect Slot { get; set; }

    /// <summary>The scroll view whose content this is; it clamps the position.</summary>
    internal ScrollView? Scroller { get; set; }

    /// <summary>Invalidates the layout of this element and its enclosing groups. Call it when content that sets the size changes.</summary>
    internal void ContentChanged()
    {
        Invalidate();
        for (var above = Parent as RectTransform; above?.Object.Get<LayoutGroup>() != null; above = above.Parent as RectTransform)
            above.Invalidate();
    }

    /// <summary>Preferred size, given the available width.</summary>
    internal Vector2 WantedSize(float width) => SizeOfContent(width) ?? sizeDelta;

    internal override void CopyFrom(Transform other)
    {
        if (other is RectTransform rect)
        {
            anchorMin = rect.anchorMin;
            anchorMax = rect.anchorMax;
            pivot = rect.pivot;
            anchoredPosition = rect.anchoredPosition;
            sizeDelta = rect.sizeDelta;
            depth = rect.depth;
        }

        base.CopyFrom(other);
    }

    private protected override void ChildrenChanged() => ContentChanged();

    private protected override void Moved()
    {
        anchoredPosition = new Vector2(LocalPosition.X, LocalPosition.Y) - origin;
        depth = LocalPosition.Z;
    }

    private protected override void Arrange()
    {
        group = Object.Get<LayoutGroup>() is { Enabled: true } found ? found : null;
        if (Object.Get<Canvas>() is { IsRoot: true } canvas)
            FillScreen(canvas);
        else
            ApplyAnchors(Parent as RectTransform);
        group?.AssignSlots(this, size);
    }

    private void FillScreen(Canvas canvas)
    {
        size = canvas.Size;
        var corner = canvas.ScreenSize / 2 + (pivot - new Vector2(0.5f, 0.5f)) * canvas.ScreenSize;
        var place = new Vector3(corner, 0);
        SetPose(Parent?.ToLocal(place) ?? place, Quaternion.Identity, new Vector3(canvas.Scale) / (Parent?.Scale ?? Vector3.One));
    }

    private void ApplyAnchors(RectTransform? parent)
    {
        var room = parent?.size ?? Vector2.Zero;
        var corner = -(parent?.pivot ?? Vector2.Zero) * room;
        origin = corner + (anchorMin + (anchorMax - anchorMin) * pivot) * room;
        if (parent?.group != null && Object.Active)
        {
            size = Slot.Size;
            anchoredPosition = corner + new Vector2(Slot.X, Slot.Y) + pivot * size - origin;
        }
        else
        {
            size = (anchorMax - anchorMin) * room + sizeDelta;
            size = SizeOfContent(size.X) ?? size;
            if (Scroller != null)
                anchoredPosition = Scroller.ClampPosition(this, origin + anchoredPosition, size, corner, room) - origin;
        }

        SetPose(new Vector3(origin + anchoredPosition, depth), LocalRotation, LocalScale);
    }

    private Vector2? SizeOfContent(float width)
    {
        foreach (var component in Object.Components)
        {
            if (component is ISized sized && sized.WantedSize(width) is { } wanted)
                return wanted;
        }

        return null;
    }

    private Vector2 ParentSize => (Parent as RectTransform)?.Size ?? Vector2.Zero;

    private void Change(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        ContentChanged();
    }
}

/// <summary>A component whose content decides how large its rectangle is.</summary>
internal interface ISized
{
    /// <param name="width">Available width; text wraps at it.</param>
    /// <returns>Null if the rectangle should keep its own size.</returns>
    Vector2? WantedSize(float width);
}
