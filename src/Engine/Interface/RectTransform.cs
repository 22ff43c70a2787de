namespace Sevens.Engine;

/// <summary>The place of a thing on a canvas: a rectangle that hangs on its parent's edges.</summary>
public sealed class RectTransform : Transform
{
    internal RectTransform(SceneObject owner) : base(owner) { }

    /// <summary>Shares of the parent's size, 0 to 1, to which the lower left and the upper right corner are tied.</summary>
    public Vector2 AnchorMin { get; set; } = new(0.5f, 0.5f);

    public Vector2 AnchorMax { get; set; } = new(0.5f, 0.5f);

    /// <summary>The point of the rectangle that its position means, 0 to 1.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f, 0.5f);

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition { get; set; }

    /// <summary>Larger than the room between the anchors by so much.</summary>
    public Vector2 SizeDelta { get; set; } = new(100, 100);
}
