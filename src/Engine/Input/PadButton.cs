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

/// <summary>Right and up are positive. Triggers go from 0 to 1.</summary>
public enum PadAxis { LeftX, LeftY, RightX, RightY, LeftTrigger, RightTrigger }

/// <summary>Decides the signs on the buttons that players are shown.</summary>
public enum PadKind { Other, XInput, DualShock }
