namespace Sevens.Engine;

/// <summary>The people at the machine and the devices they hold.</summary>
public static class Controls
{
    private static ControlsState State => Game.Current.Controls;

    /// <summary>Those with the numbers 0 to 3, then one named "System" who never plays.</summary>
    public static IReadOnlyList<InputPlayer> Players => State.Players;

    /// <summary>Those that are plugged in, by their ids.</summary>
    public static IReadOnlyList<Joystick> Joysticks => State.Joysticks;

    public static bool KeyboardConnected => State.Devices.KeyboardConnected;

    /// <summary>Where the platform tells what people do, and where a test does it for them.</summary>
    public static InputDevices Devices => State.Devices;

    public static event Action<Joystick>? Connected { add => State.Connected += value; remove => State.Connected -= value; }

    /// <summary>The last moment at which it is still among the joysticks.</summary>
    public static event Action<Joystick>? Disconnecting { add => State.Disconnecting += value; remove => State.Disconnecting -= value; }

    public static event Action<Joystick>? Disconnected { add => State.Disconnected += value; remove => State.Disconnected -= value; }

    /// <summary>
    /// A match is running and no menu lies over it. Escape is then "Options", which opens the pause, and else "Back".
    /// </summary>
    public static bool InPlay { get => State.InPlay; set => State.InPlay = value; }

    /// <summary>What is held down now counts again after its next press: whoever chose "play on" with a button did not mean a pass.</summary>
    public static void LetGo() => State.LetGo();

    /// <summary>While the component is running, no action, axis or typed letter reaches anybody; only <see cref="BackWhileCaptured"/> tells of a press.</summary>
    public static void Capture(Component captor) => State.Captor = captor;

    public static bool BackWhileCaptured => State.BackWhileCaptured;

    /// <summary>Whoever used a menu last. Pictures of buttons are those of his device.</summary>
    public static InputPlayer LastUsed { get => State.LastUsed; set => State.LastUsed = value; }

    /// <summary>A text field has the focus: letters are for it and press no buttons; arrows and Enter still do.</summary>
    public static bool IsTyping { get => State.IsTyping; set => State.IsTyping = value; }

    /// <summary>The letters of this frame; "\b" takes one back.</summary>
    public static string Typed => State.Typed;

    /// <summary>Any key, or any button of the mouse or of a controller.</summary>
    public static bool AnyHeld => AnyKeyHeld || State.AnyJoystickHeld;

    public static bool AnyPressed => State.Keyboard.AnyPressed() || State.AnyJoystickPressed;

    public static bool AnyKeyHeld => State.AnyKeyHeld;

    /// <summary>Whether an input action has this name.</summary>
    public static bool IsAction(string name) => Bindings.HasAction(name);

    public static InputPlayer Player(int id) => State.Players[id];

    public static bool KeyHeld(Key key) => State.Keyboard.Held((int)key);

    public static bool KeyPressed(Key key) => State.Keyboard.Pressed((int)key);

    public static bool KeyReleased(Key key) => State.Keyboard.Released((int)key);
}
