namespace Sevens.Engine;

/// <summary>Base class of everything drawn on a canvas. It is drawn over its parent and earlier siblings, and under its children.</summary>
public abstract class Graphic : Component
{
    /// <summary>Tint, multiplied with the texture's colours.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>Makes it a hit-test target: it takes clicks and touches for its control and blocks them from what lies behind.</summary>
    public bool CatchesPointer { get; set; }

    protected RectTransform Place => (RectTransform)Transform;

    internal abstract void Draw(CanvasPainter painter);

    /// <param name="point">In local space, relative to the pivot.</param>
    internal virtual bool IsHitAt(Vector2 point) => Place.Area.Contains(point);
}
