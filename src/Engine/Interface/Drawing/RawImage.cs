namespace Sevens.Engine;

/// <summary>A texture in a rectangle: downloaded pictures, what an off-screen camera sees.</summary>
public sealed class RawImage : Graphic
{
    public RawImage() => CatchesPointer = true;

    public Texture? Texture { get; set; }

    /// <summary>The part of the texture that is shown: shares of its size from the upper left corner.</summary>
    public Rect Part { get; set; } = new(0, 0, 1, 1);

    internal override void Draw(CanvasPainter painter)
    {
        if (Texture != null)
            painter.Add(Texture, Place.Area, Part, Color);
    }
}
