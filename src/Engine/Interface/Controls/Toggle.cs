namespace Sevens.Engine;

/// <summary>A switch: on or off.</summary>
public sealed class Toggle : Selectable
{
    private bool isOn;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            isOn = value;
            Changed?.Invoke(isOn);
        }
    }

    public event Action<bool>? Changed;

    /// <summary>Shows one of two sprites. Its face shows the focus, as with every control.</summary>
    public Image? Picture { get; set; }

    public Sprite? OnSprite { get; set; }
    public Sprite? OffSprite { get; set; }

    /// <summary>Lies at the end that is meant; it hangs on the middle of the picture.</summary>
    public RectTransform? Knob { get; set; }

    /// <summary>How far from the middle the knob lies.</summary>
    public float KnobWay { get; set; } = 30;

    public override void Click() => IsOn = !IsOn;

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (Picture != null)
            Picture.Sprite = isOn ? OnSprite : OffSprite;
        if (Knob != null)
            Knob.AnchoredPosition = new Vector2(isOn ? KnobWay : -KnobWay, Knob.AnchoredPosition.Y);
    }
}
