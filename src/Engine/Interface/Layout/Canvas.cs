namespace Sevens.Engine;

/// <summary>
/// The root of a 2D UI. The reference size is 1920 x 1080 units, extended in width or height for other aspect ratios. World
/// positions of its descendants are screen pixels.
/// </summary>
public sealed class Canvas : Component
{
    public static readonly Vector2 Units = new(1920, 1080);

    /// <summary>Creates an object with a canvas.</summary>
    public static Canvas Make(string name, int order = 0, SceneObject? parent = null) =>
        new SceneObject(name, parent, flat: true).Add<Canvas>(canvas => canvas.Order = order);

    /// <summary>Sort order: higher is drawn on top. Ties go to the smaller <see cref="PlaneDistance"/>, then to hierarchy order.</summary>
    public int Order { get; set; }

    public float PlaneDistance { get; set; } = 100;

    /// <summary>Drawn before the cameras, so that 3D objects appear in front of it.</summary>
    public bool IsBackdrop { get; set; }

    /// <summary>Masks on its ancestors do not clip it; for a drop-down list inside a scroll view.</summary>
    public bool IgnoresMasks { get; set; }

    /// <summary>A root canvas fills the screen. A nested one only overrides the sort order.</summary>
    public bool IsRoot => Object.Parent?.Transform is not RectTransform;

    internal Vector2 ScreenSize => Game.Current.Interface.ScreenSize;

    /// <summary>Pixels per canvas unit. Uses the smaller of the two ratios, so that the reference area always fits.</summary>
    internal float Scale => MathF.Min(ScreenSize.X / Units.X, ScreenSize.Y / Units.Y);

    internal Vector2 Size => ScreenSize / Scale;

    /// <summary>Whether it is drawn before another one.</summary>
    internal bool LiesBelow(Canvas other)
    {
        if (IsBackdrop != other.IsBackdrop)
            return IsBackdrop;
        if (Order != other.Order)
            return Order < other.Order;
        if (PlaneDistance != other.PlaneDistance)
            return PlaneDistance > other.PlaneDistance;
        return ComesBefore(Object, other.Object);
    }

    // Hierarchy order: climbs to the common parent and compares the sibling indices there.
    private static bool ComesBefore(SceneObject a, SceneObject b)
    {
        int depthOfA = DepthOf(a), depthOfB = DepthOf(b);
        for (int depth = depthOfA; depth > depthOfB; depth--)
            a = a.Parent!;
        for (int depth = depthOfB; depth > depthOfA; depth--)
            b = b.Parent!;
        if (a == b)
            return depthOfA < depthOfB;
        while (a.Parent != b.Parent)
        {
            a = a.Parent!;
            b = b.Parent!;
        }

        return a.Parent == null ? a.Number < b.Number : a.Transform.SiblingIndex < b.Transform.SiblingIndex;
    }

    private static int DepthOf(SceneObject it)
    {
        int depth = 0;
        for (var above = it.Parent; above != null; above = above.Parent)
            depth++;
        return depth;
    }
}
