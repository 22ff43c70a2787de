namespace Sevens.Engine;

/// <summary>Base class of the controls that can have the focus: buttons, toggles, sliders and fields.</summary>
public abstract class Selectable : Component
{
    private float sunk;

    /// <summary>The control's own enabled flag. <see cref="IsUsable"/> also checks visibility and canvas groups.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Explicit navigation links; they override the nearest-control search unless their target is hidden.</summary>
    public Selectable? Left { get; set; }

    public Selectable? Right { get; set; }
    public Selectable? Up { get; set; }
    public Selectable? Down { get; set; }

    /// <summary>The image whose sprite shows the control's state.</summary>
    public Image? Face { get; set; }

    public ControlLook? Look { get; set; }

    /// <summary>Overrides the displayed state, for screens that show several cursors at once.</summary>
    public ControlState? ShownAs { get; set; }

    /// <summary>True if it accepts clicks and the focus: shown, interactable and not blocked by a canvas group.</summary>
    public bool IsUsable => IsAlive && Interactable && Object.Shown && Enabled && CanvasGroup.Allows(Object);

    public ControlState State
    {
        get
        {
            if (ShownAs is { } wanted)
                return wanted;
            if (!Interactable)
                return ControlState.Disabled;
            if (IsPressed)
                return ControlState.Pressed;
            return Focus.Current == this ? ControlState.Focused : ControlState.Normal;
        }
    }

    /// <summary>True while a pointer that went down on it is still over it.</summary>
    internal bool IsPressed { get; set; }

    /// <summary>Called on a click or tap, or when "Select" is pressed while it has the focus.</summary>
    public virtual void Click() { }

    /// <summary>True if a drag that starts here goes to the control and not to an enclosing scroll view.</summary>
    internal virtual bool KeepsPointer => false;

    internal virtual void PointerDown(Vector2 pixel) { }

    internal virtual void PointerMoved(Vector2 pixel) { }

    /// <summary>Lets the control handle a direction press, as a slider does. Returning true keeps the focus here.</summary>
    public virtual bool Move(Direction direction) => false;

    protected override void OnLateFrame()
    {
        if (Face == null || Look == null)
            return;
        Face.Sprite = Look.Of(State);
        float sink = State == ControlState.Pressed ? Look.Sink : 0;
        for (int i = 0; i < Transform.ChildCount && sink != sunk; i++)
            (Transform.ChildAt(i) as RectTransform)?.AnchoredPosition += new Vector2(0, sunk - sink);
        sunk = sink;
    }
}
