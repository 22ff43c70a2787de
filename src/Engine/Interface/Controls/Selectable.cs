namespace Sevens.Engine;

/// <summary>Something that can have the focus: a button, a switch, a field.</summary>
public abstract class Selectable : Component
{
    /// <summary>Its own wish to be used. <see cref="IsUsable"/> knows whether it can.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Where the focus goes from here, whatever stands nearer. A hidden one does not count.</summary>
    public Selectable? Left { get; set; }

    public Selectable? Right { get; set; }
    public Selectable? Up { get; set; }
    public Selectable? Down { get; set; }

    /// <summary>Shows the state by its sprite.</summary>
    public Image? Face { get; set; }

    public ControlLook? Look { get; set; }

    /// <summary>Shows this state whatever the control is doing: for whoever moves several marks over one screen.</summary>
    public ControlState? ShownAs { get; set; }

    /// <summary>Shown, interactable, and so are all canvas groups above it: it takes clicks and the focus.</summary>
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

    /// <summary>A pointer lies on it and has not left it.</summary>
    internal bool IsPressed { get; set; }

    /// <summary>A pointer was pressed and released on it, or somebody chose it with the focus on it.</summary>
    public virtual void Click() { }

    /// <summary>A drag that begins here is for the control, even in a list that scrolls.</summary>
    internal virtual bool KeepsPointer => false;

    internal virtual void PointerDown(Vector2 pixel) { }

    internal virtual void PointerMoved(Vector2 pixel) { }

    /// <summary>A direction that means something to the control itself, such as to a slider; then the focus stays.</summary>
    public virtual bool Move(Direction direction) => false;

    protected override void OnLateFrame()
    {
        if (Face != null && Look != null)
            Face.Sprite = Look.Of(State);
    }
}
