namespace Sevens.Economy;

/// <summary>The fill of a bar, whose width eases towards a target. It starts full.</summary>
public abstract class FillBar : Component
{
    private const float CloseEnough = 0.005f;

    /// <summary>Width of the full bar.</summary>
    public float initialWidth;

    /// <summary>The target fill and the shown fill, 0 to 1.</summary>
    public float destiny = 1, current = 1;

    public RectTransform rect = null!;

    /// <summary>Easing rate, per second.</summary>
    public float speed = 6;

    public Label cuantityText = null!;

    protected override void OnCreated()
    {
        rect = (RectTransform)Transform;
        initialWidth = rect.Size.X;
        rect.AnchoredPosition -= new Vector2(initialWidth * rect.Pivot.X, 0);
        rect.Pivot = rect.Pivot with { X = 0 };
    }

    protected override void OnFrame()
    {
        if (current == destiny)
            return;
        current = float.Lerp(current, destiny, MathF.Min(1, Time.Delta * speed));
        if (MathF.Abs(current - destiny) < CloseEnough)
            current = destiny;
        rect.Size = rect.Size with { X = initialWidth * current };
    }
}
