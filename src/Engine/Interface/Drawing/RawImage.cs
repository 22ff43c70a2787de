namespace Sevens.Engine;

/// <summary>Draws a texture, such as a downloaded picture or a camera's render target.</summary>
public sealed class RawImage : Graphic
{
    public RawImage() => CatchesPointer = true;

    public Texture? Texture { get; set; }

    /// <summary>UV rectangle to show, 0 to 1 from the upper left corner.</summary>
    public Rect Part { get; set; } = new(0, 0, 1, 1);

    internal override void Draw(CanvasPainter painter)
    {
        if (Texture != null)
            painter.Add(Texture, Place.Area, Part, Color);
    }
}
