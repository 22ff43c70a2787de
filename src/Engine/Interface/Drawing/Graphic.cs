namespace Sevens.Engine;

/// <summary>Something visible on a canvas. It is drawn before its children, over what stands before it in the tree.</summary>
public abstract class Graphic : Component
{
    /// <summary>Tints: it multiplies the picture's own colours.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Takes clicks and touches, for itself or for the control that it is part of, and keeps them from what lies behind.</summary>
    public bool CatchesPointer { get; set; }

    protected RectTransform Place => (RectTransform)Transform;

    internal abstract void Draw(CanvasPainter painter);

    /// <param name="point">Seen from its own pivot.</param>
    internal virtual bool IsHitAt(Vector2 point) => Place.Area.Contains(point);
}
