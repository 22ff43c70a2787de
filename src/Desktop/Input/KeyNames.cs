/*
 * Translates SDL's input values to the engine's enums through switch expressions without state,
 * one overload of Of for each SDL type. Values without an arm of their own fall to the last one,
 * so unknown input gives a result instead of an exception. Keys are identified by their place on
 * the keyboard, not by what is printed on them; LabelOf asks SDL for the letter that the current
 * layout has at such a place.
 */
using SDL;
using static SDL.SDL_Scancode;

namespace Sevens.Desktop;

/// <summary>Maps SDL scan codes, buttons, axes and gamepad types to the engine's enums.</summary>
internal static class KeyNames
{
    /// <summary>
    /// Ranges are mapped by offset: SDL_SCANCODE_C is 2 after A and becomes Key.A + 2. Key must
    /// therefore keep its letters, D1 to D9 and F1 to F12 in unbroken ascending order. Zero has its
    /// own arm because SDL places it after 9. Left and right modifiers become one key, as do both
    /// Enter keys, while the digits of the keypad end up as Other.
    /// </summary>
    public static Key Of(SDL_Scancode place) => place switch
    {
        >= SDL_SCANCODE_A and <= SDL_SCANCODE_Z => Key.A + (place - SDL_SCANCODE_A),
        >= SDL_SCANCODE_1 and <= SDL_SCANCODE_9 => Key.D1 + (place - SDL_SCANCODE_1),
        SDL_SCANCODE_0 => Key.D0,
        >= SDL_SCANCODE_F1 and <= SDL_SCANCODE_F12 => Key.F1 + (place - SDL_SCANCODE_F1),
        SDL_SCANCODE_UP => Key.Up,
        SDL_SCANCODE_DOWN => Key.Down,
        SDL_SCANCODE_LEFT => Key.Left,
        SDL_SCANCODE_RIGHT => Key.Right,
        SDL_SCANCODE_RETURN or SDL_SCANCODE_KP_ENTER => Key.Enter,
        SDL_SCANCODE_ESCAPE => Key.Escape,
        SDL_SCANCODE_BACKSPACE => Key.Backspace,
        SDL_SCANCODE_DELETE => Key.Delete,
        SDL_SCANCODE_SPACE => Key.Space,
        SDL_SCANCODE_TAB => Key.Tab,
        SDL_SCANCODE_LSHIFT or SDL_SCANCODE_RSHIFT => Key.Shift,
        SDL_SCANCODE_LCTRL or SDL_SCANCODE_RCTRL => Key.Ctrl,
        SDL_SCANCODE_LALT or SDL_SCANCODE_RALT => Key.Alt,
        SDL_SCANCODE_HOME => Key.Home,
        SDL_SCANCODE_END => Key.End,
        SDL_SCANCODE_PAGEUP => Key.PageUp,
        SDL_SCANCODE_PAGEDOWN => Key.PageDown,
        _ => Key.Other,
    };

    /// <summary>The letter on a key in the system's keyboard layout. In one without Latin letters it is that of a US keyboard.</summary>
    public static Key LabelOf(Key key)
    {
        // Only the upper end is tested, so the letters must be the lowest values of Key; digits
        // and named keys come back unchanged.
        if (key > Key.Z)
            return key;
        // Turns the key back into its scan code, the reverse of the offset in Of, and asks for the
        // character without modifiers. On a French layout, Key.Q gives the letter A.
        var letter = SDL3.SDL_GetKeyFromScancode(SDL_SCANCODE_A + (key - Key.A), SDL_Keymod.SDL_KMOD_NONE, key_event: true);
        // A place that holds no letter keeps its own name: on a French layout the key at M types a
        // comma, so the result stays Key.M.
        return letter is >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z ? Key.A + (int)(letter - SDL_Keycode.SDLK_A) : key;
    }

    /// <summary>
    /// Mouse buttons share the Key enum with the keyboard, so they can go through the same KeyDown
    /// and KeyUp calls. The side buttons become Other.
    /// </summary>
    public static Key Of(SDLButton button) => button switch
    {
        SDLButton.SDL_BUTTON_LEFT => Key.MouseLeft,
        SDLButton.SDL_BUTTON_RIGHT => Key.MouseRight,
        SDLButton.SDL_BUTTON_MIDDLE => Key.MouseMiddle,
        _ => Key.Other,
    };

    /// <summary>
    /// Face buttons are named by position, since their labels differ between makers: South is A on
    /// an Xbox gamepad and the cross on a PlayStation one.
    /// </summary>
    public static PadButton Of(SDL_GamepadButton button) => button switch
    {
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH => PadButton.South,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_EAST => PadButton.East,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_WEST => PadButton.West,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_NORTH => PadButton.North,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_SHOULDER => PadButton.LeftShoulder,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_SHOULDER => PadButton.RightShoulder,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_STICK => PadButton.LeftStick,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_RIGHT_STICK => PadButton.RightStick,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_START => PadButton.Menu,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_BACK => PadButton.View,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP => PadButton.Up,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_DOWN => PadButton.Down,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_LEFT => PadButton.Left,
        SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT => PadButton.Right,
        _ => PadButton.Other,
    };

    /// <summary>
    /// The right trigger has no arm of its own; the last arm stands for it.
    /// </summary>
    public static PadAxis Of(SDL_GamepadAxis axis) => axis switch
    {
        SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX => PadAxis.LeftX,
        SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY => PadAxis.LeftY,
        SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX => PadAxis.RightX,
        SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTY => PadAxis.RightY,
        SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER => PadAxis.LeftTrigger,
        _ => PadAxis.RightTrigger,
    };

    public static PadKind Of(SDL_GamepadType type) => type switch
    {
        SDL_GamepadType.SDL_GAMEPAD_TYPE_XBOX360 or SDL_GamepadType.SDL_GAMEPAD_TYPE_XBOXONE => PadKind.XInput,
        SDL_GamepadType.SDL_GAMEPAD_TYPE_PS3 or SDL_GamepadType.SDL_GAMEPAD_TYPE_PS4 or SDL_GamepadType.SDL_GAMEPAD_TYPE_PS5 => PadKind.DualShock,
        _ => PadKind.Other,
    };
}
