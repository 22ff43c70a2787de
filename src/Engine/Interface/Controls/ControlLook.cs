namespace Sevens.Engine;

public enum ControlState { Normal, Focused, Pressed, Disabled }

/// <summary>A control's sprite for each state; missing ones fall back to <c>Normal</c>.</summary>
public sealed record ControlLook(Sprite Normal, Sprite? Focused = null, Sprite? Pressed = null, Sprite? Disabled = null)
{
    /// <summary>Canvas units by which the pressed sprite lies lower. The control's icon and text go down with it.</summary>
    public float Sink { get; init; }

    public Sprite Of(ControlState state) => state switch
    {
        ControlState.Focused => Focused,
        ControlState.Pressed => Pressed,
        ControlState.Disabled => Disabled,
        _ => null,
    } ?? Normal;
}
