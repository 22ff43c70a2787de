namespace Sevens.Engine;

/// <summary>Chooses an amount from 0 to 1, by dragging or with left and right.</summary>
public sealed class Slider : Selectable
{
    private float value;

    public float Value
    {
        get => value;
        set
        {
            float wanted = Math.Clamp(value, 0, 1);
            if (wanted == this.value)
                return;
            this.value = wanted;
            Changed?.Invoke(wanted);
        }
    }

    public event Action<float>? Changed;

    /// <summary>Change of value per press of left or right.</summary>
    public float Step { get; set; } = 0.1f;

    /// <summary>The rectangle along which it is dragged; null uses the slider's own.</summary>
    public RectTransform? Track { get; set; }

    /// <summary>The image whose fill shows the value.</summary>
    public Image? Fill { get; set; }

    /// <summary>The handle; must be a child of the track.</summary>
    public RectTransform? Knob { get; set; }

    internal override bool KeepsPointer => true;

    internal override void PointerDown(Vector2 pixel) => PointerMoved(pixel);

    internal override void PointerMoved(Vector2 pixel)
    {
        var place = Track ?? (RectTransform)Transform;
        Value = (place.ToLocal(new Vector3(pixel, 0)).X - place.Area.X) / place.Area.Width;
    }

    public override bool Move(Direction direction)
    {
        if (direction is Direction.Up or Direction.Down)
            return false;
        Value += direction == Direction.Left ? -Step : Step;
        return true;
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (Fill != null)
            Fill.Fill = value;
        if (Knob != null)
            Knob.AnchorMin = Knob.AnchorMax = new Vector2(value, 0.5f);
    }
}
