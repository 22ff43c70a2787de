namespace Sevens.Engine;

/// <summary>Static access to input: players, gamepads and keyboard.</summary>
public static class Controls
{
    private static ControlsState State => Game.Current.Controls;

    /// <summary>Players 0 to 3, followed by one named "System" who never plays.</summary>
    public static IReadOnlyList<InputPlayer> Players => State.Players;

    /// <summary>The connected gamepads, sorted by id.</summary>
    public static IReadOnlyList<Joystick> Joysticks => State.Joysticks;

    public static bool KeyboardConnected => State.Devices.KeyboardConnected;

    /// <summary>Receives raw input events from the platform, or simulated ones from a test.</summary>
    public static InputDevices Devices => State.Devices;

    public static event Action<Joystick>? Connected { add => State.Connected += value; remove => State.Connected -= value; }

    /// <summary>Raised just before the gamepad is removed from <see cref="Joysticks"/>.</summary>
    public static event Action<Joystick>? Disconnecting { add => State.Disconnecting += value; remove => State.Disconnecting -= value; }

    public static event Action<Joystick>? Disconnected { add => State.Disconnected += value; remove => State.Disconnected -= value; }

    /// <summary>True while a match runs with no menu open. Escape then triggers "Options" (pause); otherwise it triggers "Back".</summary>
    public static bool InPlay { get => State.InPlay; set => State.InPlay = value; }

    /// <summary>Ignores held buttons until they are pressed again, so that the press that closes a menu does not also pass the ball.</summary>
    public static void LetGo() => State.LetGo();

    /// <summary>
    /// Blocks all actions, axes and text input while the component is running. Only <see cref="BackWhileCaptured"/> still reports
    /// a press.
    /// </summary>
    public static void Capture(Component captor) => State.Captor = captor;

    public static bool BackWhileCaptured => State.BackWhileCaptured;

    /// <summary>The player who last pressed an action outside play. Button prompts show the glyphs of that player's device.</summary>
    public static InputPlayer LastUsed { get => State.LastUsed; set => State.LastUsed = value; }

    /// <summary>True while a text field has the focus: letter keys then trigger no actions, but arrows and Enter still do.</summary>
    public static bool IsTyping { get => State.IsTyping; set => State.IsTyping = value; }

    /// <summary>Text input of this frame; "\b" is a backspace.</summary>
    public static string Typed => State.Typed;

    /// <summary>Any key, or any button of the mouse or of a controller.</summary>
    public static bool AnyHeld => AnyKeyHeld || State.AnyJoystickHeld;

    public static bool AnyPressed => State.Keyboard.AnyPressed() || State.AnyJoystickPressed;

    public static bool AnyKeyHeld => State.AnyKeyHeld;

    /// <summary>Whether an input action has this name.</summary>
    public static bool IsAction(string name) => Bindings.HasAction(name);

    /// <summary>Glyph name of a key, with the letter of the player's keyboard.</summary>
    public static string SignOf(Key key) => ButtonSigns.Of(key);

    public static InputPlayer Player(int id) => State.Players[id];

    public static bool KeyHeld(Key key) => State.Keyboard.Held((int)key);

    public static bool KeyPressed(Key key) => State.Keyboard.Pressed((int)key);

    public static bool KeyReleased(Key key) => State.Keyboard.Released((int)key);
}
