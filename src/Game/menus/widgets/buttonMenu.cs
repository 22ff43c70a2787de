namespace Sevens.Menus;

/// <summary>
/// A button for screens that poll input themselves: the screen sets its state and runs its action. It shows one child
/// object per state, and mirrors the state on a UI control on the same object.
/// </summary>
public class buttonMenu : Component, IPointerListener
{
    public enum button_state { active, highlighted, selected, inactive }

    /// <summary>Minimum drag length of a swipe, in pixels.</summary>
    private const float Swipe = 40;

    // The object shown in each state.
    public SceneObject? activeAnim;
    public SceneObject? highligtedAnim;
    public SceneObject? selectedAnim;
    public SceneObject? inactiveAnim;

    /// <summary>Show the selected state as pressed instead of focused.</summary>
    public bool sinksWhenSelected;

    private Vector2 mousePosition;
    private Direction? dragged;

    /// <summary>Runs when the button is confirmed.</summary>
    public ActionList ButtonAction { get; set; } = new();

    /// <summary>Runs on a tap without a swipe.</summary>
    public ActionList OnTouchAction { get; set; } = new();

    public ActionList OnDragLeftAction { get; set; } = new();
    public ActionList OnDragRightAction { get; set; } = new();
    public ActionList OnDragUpAction { get; set; } = new();
    public ActionList OnDragDownAction { get; set; } = new();

    [NotCopied]
    public button_state state { get; private set; }

    private Selectable? Control => Object.Get<Selectable>();

    public void DoAction() => ButtonAction.Run();

    // ---- states

    public void active() => Show(button_state.active, activeAnim);

    public void highlight() => Show(button_state.highlighted, highligtedAnim);

    public void select() => Show(button_state.selected, selectedAnim);

    public void inActive() => Show(button_state.inactive, inactiveAnim);

    public bool isActive() => state == button_state.active;

    public bool isHighlighted() => state == button_state.highlighted;

    public bool isSelected() => state == button_state.selected;

    public bool isInactive() => state == button_state.inactive;

    private void Show(button_state next, SceneObject? look)
    {
        state = next;
        foreach (var anim in new[] { activeAnim, highligtedAnim, selectedAnim, inactiveAnim })
            anim?.Active = anim == look;
        if (Control is not { } control)
            return;
        control.Interactable = next != button_state.inactive;
        bool isLit = next is button_state.highlighted or button_state.selected;
        control.ShownAs = next == button_state.selected && sinksWhenSelected ? ControlState.Pressed
            : isLit ? ControlState.Focused : next == button_state.active ? ControlState.Normal : null;
        if (isLit)
            Focus.Current = control;
    }

    // ---- touch and mouse

    void IPointerListener.OnPointerDown(Touch touch)
    {
        mousePosition = touch.Position;
        dragged = null;
    }

    void IPointerListener.OnPointerHeld(Touch touch)
    {
        var way = touch.Position - mousePosition;
        dragged = way.X > Swipe ? Direction.Right
            : way.X < -Swipe ? Direction.Left
            : way.Y < -Swipe ? Direction.Down
            : way.Y > Swipe ? Direction.Up
            : null;
    }

    void IPointerListener.OnPointerUp(Touch touch)
    {
        if (touch.Phase == TouchPhase.Cancelled)
            return;
        var action = dragged switch
        {
            Direction.Left => OnDragLeftAction,
            Direction.Right => OnDragRightAction,
            Direction.Up => OnDragUpAction,
            Direction.Down => OnDragDownAction,
            _ => OnTouchAction,
        };
        action.Run();
    }
}
