namespace Sevens.Menus;

/// <summary>The focus marker of a control. It shows nothing: the focus is seen by the control's own look and the focus ball.</summary>
public sealed class HighlightSelectable : Component
{
    public SceneObject? highlight;

    public void highlightOn() { }

    public void highlightOff() { }

    protected override void OnFirstFrame() => highlight?.Active = false;
}
