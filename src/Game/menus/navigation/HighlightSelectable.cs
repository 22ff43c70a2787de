namespace Sevens.Menus;

/// <summary>
/// Focus highlight hooks of a control. They are empty: the control's own style and the focus ball show the focus.
/// </summary>
public sealed class HighlightSelectable : Component
{
    public SceneObject? highlight;

    public void highlightOn() { }

    public void highlightOff() { }

    protected override void OnFirstFrame() => highlight?.Active = false;
}
