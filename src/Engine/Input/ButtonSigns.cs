/*
 * Finds the sprite name for a key or gamepad button in tables that are built once, when the class
 * is first used. Keys first pass through the platform, which tells what is printed on them, while
 * gamepad buttons are looked up directly by controller kind.
 */
namespace Sevens.Engine;

/// <summary>Sprite names of the key and gamepad button glyphs used in prompts.</summary>
internal static class ButtonSigns
{
    /// <summary>
    /// Indexed by the enum's numeric value, which fits only while Key starts at 0 and has no gaps
    /// or duplicate values. The same holds for both enums in the table below.
    /// </summary>
    private static readonly string[] keys = [.. Enum.GetValues<Key>().Select(Name)];
    private static readonly string[][] buttons = [.. Enum.GetValues<PadKind>().Select(kind => Enum.GetValues<PadButton>().Select(button => Name(kind, button)).ToArray())];

    public static string Of(Key key) => keys[(int)LabelOf(key)];

    /// <summary>The keys W, A, S and D, with the letters of the player's keyboard.</summary>
    public static string OfMovement => LabelOf(Key.W) == Key.Z ? "keys_move_azerty" : "keys_move";

    public static string Of(PadKind kind, PadButton button) => buttons[(int)kind][(int)button];

    /// <summary>
    /// Asked on each call, not stored in the table. If W is labelled Z, the prompt for Key.W
    /// becomes "key_z".
    /// </summary>
    private static Key LabelOf(Key key) => Game.Current.Platform.LabelOf(key);

    /// <summary>
    /// Digits are named by their distance from D0, so D7 gives "key_7" and not "key_d7".
    /// </summary>
    private static string Name(Key key) => key switch
    {
        Key.Escape => "key_esc",
        Key.MouseLeft => "mouse_left",
        Key.MouseRight => "mouse_right",
        Key.MouseMiddle => "mouse_wheel",
        >= Key.D0 and <= Key.D9 => $"key_{key - Key.D0}",
        _ => $"key_{key}".ToLowerInvariant(),
    };

    /// <summary>
    /// Arms for one kind come before those for any kind: XInput gets "bumper_left" where others get
    /// "shoulder_left". Whatever no arm names falls through to its enum name, such as "pad_menu".
    /// </summary>
    private static string Name(PadKind kind, PadButton button) => (kind, button) switch
    {
        (PadKind.XInput, PadButton.South) => "pad_a",
        (PadKind.XInput, PadButton.East) => "pad_b",
        (PadKind.XInput, PadButton.West) => "pad_x",
        (PadKind.XInput, PadButton.North) => "pad_y",
        (PadKind.DualShock, PadButton.South) => "pad_cross",
        (PadKind.DualShock, PadButton.East) => "pad_circle",
        (PadKind.DualShock, PadButton.West) => "pad_square",
        (PadKind.DualShock, PadButton.North) => "pad_triangle",
        (PadKind.XInput, PadButton.LeftShoulder) => "bumper_left",
        (PadKind.XInput, PadButton.RightShoulder) => "bumper_right",
        (PadKind.XInput, PadButton.LeftTrigger) => "trigger_letter_left",
        (PadKind.XInput, PadButton.RightTrigger) => "trigger_letter_right",
        (_, PadButton.LeftShoulder) => "shoulder_left",
        (_, PadButton.RightShoulder) => "shoulder_right",
        (_, PadButton.LeftTrigger) => "trigger_left",
        (_, PadButton.RightTrigger) => "trigger_right",
        (_, PadButton.LeftStick) => "stick_left_press",
        (_, PadButton.RightStick) => "stick_right_press",
        (_, PadButton.Up or PadButton.Down or PadButton.Left or PadButton.Right) => $"cross_pad_{button}".ToLowerInvariant(),
        _ => $"pad_{button}".ToLowerInvariant(),
    };
}
