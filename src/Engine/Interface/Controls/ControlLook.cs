namespace Sevens.Engine;

public enum ControlState { Normal, Focused, Pressed, Disabled }

/// <summary>The sprites that show a control's states; a missing one is that of the normal state.</summary>
public sealed record ControlLook(Sprite Normal, Sprite? Focused = null, Sprite? Pressed = null, Sprite? Disabled = null)
{
    public Sprite Of(ControlState state) => state switch
    {
        ControlState.Focused => Focused,
        ControlState.Pressed => Pressed,
        ControlState.Disabled => Disabled,
        _ => null,
    } ?? Normal;
}
