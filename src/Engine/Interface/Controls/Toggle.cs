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

    /// <summary>Shows the on or off sprite. The focus is shown separately, by <c>Face</c>.</summary>
    public Image? Picture { get; set; }

    public Sprite? OnSprite { get; set; }
    public Sprite? OffSprite { get; set; }

    /// <summary>The handle: right when on, left when off. Anchored to the centre of the picture.</summary>
    public RectTransform? Knob { get; set; }

    /// <summary>The knob's offset from the centre, in canvas units.</summary>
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
