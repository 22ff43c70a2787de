namespace Sevens.Engine;

/// <summary>Buttons of a controller by their place, for makers print different letters on them.</summary>
public enum PadButton
{
    South, East, West, North,
    LeftShoulder, RightShoulder, LeftTrigger, RightTrigger,
    LeftStick, RightStick,
    Menu, View,
    Up, Down, Left, Right,

    /// <summary>Any button without a name here.</summary>
    Other,

    // The left stick, pushed half the way: it moves through menus like the cross.
    StickUp, StickDown, StickLeft, StickRight,
}
