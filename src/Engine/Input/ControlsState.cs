namespace Sevens.Engine;

/// <summary>Input state of the running game, behind the static <see cref="Controls"/>.</summary>
internal sealed class ControlsState
{
    private const int People = 4;

    private readonly List<InputPlayer> players = [];
    private readonly List<Joystick> joysticks = [];
    private readonly List<Joystick> disconnected = [];
    private int joysticksEver;
    private string typing = "";
    private bool inPlay;
    private string? escapeAction;

    public ControlsState()
    {
        Devices = new InputDevices(this);
        for (int id = 0; id < People; id++)
            players.Add(new InputPlayer(this, id, $"Player {id + 1}"));
        players.Add(new InputPlayer(this, People, "System"));
    }

    public event Action<Joystick>? Connected, Disconnecting, Disconnected;

    public InputDevices Devices { get; }
    public IReadOnlyList<InputPlayer> Players => players;
    public IReadOnlyList<Joystick> Joysticks => joysticks;
    public InputPlayer LastUsed { get => field ?? players[0]; set; }
    public ButtonSet Keyboard { get; } = new(Enum.GetValues<Key>().Length);
    public PointerState Pointer { get; } = new();
    public Component? Captor { get; set; }
    public bool BackWhileCaptured { get; private set; }
    public bool IsTyping { get; set; }
    public string Typed { get; private set; } = "";

    public bool AnyKeyHeld => Keyboard.AnyHeld();
    public bool AnyJoystickHeld => joysticks.Exists(static joystick => joystick.AnyHeld);
    public bool AnyJoystickPressed => joysticks.Exists(static joystick => joystick.AnyPressed);

    public bool InPlay
    {
        get => inPlay;
        set
        {
            // Escape opened the pause menu; its release must not close it again.
            if (inPlay != value && escapeAction != null)
            {
                foreach (var player in players)
                    player.Forget(escapeAction);
                escapeAction = null;
            }

            inPlay = value;
        }
    }

    public void LetGo()
    {
        foreach (var player in players)
            player.LetGo();
    }

    public void Type(string text) => typing += text;

    public bool KeyTriggers(Key key, string action) => !(IsTyping && Writes(key)) && Keyboard.Held((int)key) && (key != Key.Escape || action == escapeAction);

    // Keys reserved for text input. Arrows and Enter are not, so they can still leave the field.
    private static bool Writes(Key key) => key is <= Key.D9 or Key.Space or Key.Backspace;

    /// <summary>
    /// A reconnected gamepad gets its old id and player back; of several equal ones it is most likely the last that went. A new one takes over
    /// the slot of a disconnected one, because it is most likely a replacement and the match is waiting for that player.
    /// </summary>
    public Joystick Connect(string name, PadKind kind, string serial)
    {
        var joystick = disconnected.FindLast(one => one.Is(name, serial))
            ?? disconnected.FindLast(one => one.Model == name)
            ?? disconnected.LastOrDefault();
        if (joystick == null)
            joystick = new Joystick(joysticksEver++) { Player = players.Find(player => player.Id < People && player.Joysticks.Count == 0) };
        disconnected.Remove(joystick);

        joystick.IsRecognised = joystick.Is(name, serial) && !joysticks.Concat(disconnected).Any(other => other.Is(name, serial));
        joystick.Connect(name, kind, serial);
        joysticks.Add(joystick);
        joysticks.Sort(static (a, b) => a.Id - b.Id);
        joystick.Player?.Assign(joystick);
        Raise(Connected, joystick);
        return joystick;
    }

    public void Disconnect(Joystick joystick)
    {
        if (!joystick.IsConnected)
            return;
        Raise(Disconnecting, joystick);
        joystick.Disconnect();
        joysticks.Remove(joystick);
        disconnected.Add(joystick);
        joystick.Player?.Lose(joystick);
        Raise(Disconnected, joystick);
    }

    public void BeginFrame()
    {
        Typed = typing;
        typing = "";
        Pointer.BeginFrame();
        if (Typed == "")
            Keyboard.BeginFrame(); // a frame after the letters: in a slow one Enter would leave the field without the last of them
        foreach (var joystick in joysticks)
            joystick.BeginFrame();
        if (Keyboard.Pressed((int)Key.Escape))
            escapeAction = InPlay ? "Options" : "Back";
        foreach (var player in players)
        {
            player.BeginFrame();
            if (!inPlay && player.Actions.AnyPressed())
                LastUsed = player;
        }

        BackWhileCaptured = false;
        if (Captor is { IsRunning: true })
            BlockInput();
    }

    private void BlockInput()
    {
        Typed = "";
        foreach (var player in players)
        {
            BackWhileCaptured |= player.Pressed("Back");
            player.LetGo();
            player.CenterAxes();
        }
    }

    public void BeginStep()
    {
        Keyboard.BeginStep();
        foreach (var joystick in joysticks)
            joystick.Buttons.BeginStep();
        foreach (var player in players)
            player.Actions.BeginStep();
    }

    public void EndSteps()
    {
        if (Time.Scale > 0)
            return;
        Keyboard.SkipSteps();
        foreach (var joystick in joysticks)
            joystick.Buttons.SkipSteps();
        foreach (var player in players)
            player.Actions.SkipSteps();
    }

    private static void Raise(Action<Joystick>? listeners, Joystick joystick)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(joystick);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, joystick.Name);
            }
        }
    }
}
