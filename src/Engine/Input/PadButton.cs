namespace Sevens.Engine;

/// <summary>Gamepad buttons named by position, because their labels differ between brands.</summary>
public enum PadButton
{
    South, East, West, North,
    LeftShoulder, RightShoulder, LeftTrigger, RightTrigger,
    LeftStick, RightStick,
    Menu, View,
    Up, Down, Left, Right,

    /// <summary>Any button without a name here.</summary>
    Other,

    // Virtual buttons for the left stick pushed past halfway, so that it navigates menus like the D-pad.
    StickUp, StickDown, StickLeft, StickRight,
}
