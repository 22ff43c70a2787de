namespace Sevens.Engine;

/// <summary>
/// The sheet that flat things lie on: 1920 x 1080 units, more to the sides or above and below on screens of another shape.
/// World positions of what lies on it are screen pixels.
/// </summary>
public sealed class Canvas : Component
{
    public static readonly Vector2 Units = new(1920, 1080);

    /// <summary>An object with a canvas on it.</summary>
    public static Canvas Make(string name, int order = 0, SceneObject? parent = null) =>
        new SceneObject(name, parent, flat: true).Add<Canvas>(canvas => canvas.Order = order);

    /// <summary>Higher ones are drawn over lower ones. With equal orders the nearer plane wins, then the place in the tree.</summary>
    public int Order { get; set; }

    public float PlaneDistance { get; set; } = 100;

    /// <summary>Drawn before the cameras: footballers stand in front of it.</summary>
    public bool IsBackdrop { get; set; }

    /// <summary>Masks above it do not cut it: for a list that opens out of a scrolling window.</summary>
    public bool IgnoresMasks { get; set; }

    /// <summary>It fills the screen. One on another canvas only has an order of its own.</summary>
    public bool IsRoot => Object.Parent?.Transform is not RectTransform;

    internal Vector2 ScreenSize => Game.Current.Interface.ScreenSize;

    /// <summary>Pixels for each unit: the smaller ratio, so that everything stays in view.</summary>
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

    // Walks both up to where their ways meet; the order of siblings there decides.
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
            (a, b) = (a.Parent!, b.Parent!);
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
