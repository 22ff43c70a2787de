namespace Sevens.Menus;

/// <summary>
/// Assigns input devices to player seats: gamepads first, then the keyboard. Seats are fixed during a match, and a
/// disconnected controller freezes it until the seat has a device again.
/// </summary>
public partial class controllersManager : Component
{
    public const int Seats = 4;

    /// <summary>Seats that have had a device in this or an earlier scene.</summary>
    private static readonly GameSlot<bool[]> hadDevice = new(static () => new bool[Seats]);

    /// <summary>The device of whoever plays alone. It keeps seat 0 across scenes, until <see cref="SeatEverybody"/>.</summary>
    private static readonly GameSlot<Device?> soloDevice = new();

    /// <summary>The device that each seat had when the sides were settled.</summary>
    private static readonly GameSlot<Device?[]> countedDevices = new(static () => new Device?[Seats]);

    /// <summary>Shown while a controller is missing.</summary>
    public LostController? disconnectedWarning;

    /// <summary>Seats are fixed when devices connect or disconnect: in a match, and in the menus from the moment that the sides are settled.</summary>
    public bool inGame
    {
        get;
        set
        {
            field = value;
            if (!value)
                Seat();
        }
    }

    /// <summary>The pause of the match to freeze; null in menus.</summary>
    public pauseGame? pauseManager;

    private int lostSeat;

    /// <summary>Number of seats to poll: up to the last one with a device.</summary>
    public int connectedCount
    {
        get
        {
            int count = Math.Min(Seats, Controls.Joysticks.Count + (Controls.KeyboardConnected ? 1 : 0));
            for (int id = count; id < Seats; id++)
            {
                if (HasDevice(id))
                    count = id + 1;
            }

            return count;
        }
    }

    /// <summary>True if any seat pressed the action in this frame.</summary>
    public static bool Anybody(string action)
    {
        for (int id = 0; id < Seats; id++)
        {
            if (Controls.Player(id).Pressed(action))
                return true;
        }

        return false;
    }

    private static bool IsLesson => SimpleGameManager.Instance is { tutorial: true };

    private bool MayChangeSeats => !inGame || IsLesson;

    public static bool HasDevice(int seat) => Controls.Player(seat) is var person && (person.Joysticks.Count > 0 || person.HasKeyboard && Controls.KeyboardConnected);

    protected override void OnCreated()
    {
        Controls.Connected += updateJoysticks;
        Controls.Disconnecting += NoteSeat;
        Controls.Disconnected += disconnected;
        if (MayChangeSeats)
            Seat();
    }

    protected override void OnDestroyed()
    {
        NoteDevices();
        Controls.Connected -= updateJoysticks;
        Controls.Disconnecting -= NoteSeat;
        Controls.Disconnected -= disconnected;
    }

    /// <summary>Asks for controllers that were unplugged while the scene was loading, when no manager could notice.</summary>
    protected override void OnFirstFrame()
    {
        for (int seat = 0; seat < Seats && !MayChangeSeats; seat++)
        {
            if (hadDevice.Value[seat] && !HasDevice(seat))
                WaitFor(seat);
        }
    }

    private static void NoteDevices()
    {
        for (int seat = 0; seat < Seats; seat++)
            hadDevice.Value[seat] |= HasDevice(seat);
    }

    /// <summary>Switch menu input on and off, for screens that animate.</summary>
    public void EnableInput() => EnableMenus(true);

    public void DisableInput() => EnableMenus(false);

    private static void EnableMenus(bool on)
    {
        foreach (var person in Controls.Players)
        {
            person.EnableMap("Menu", "Default", on);
            person.EnableMap("Default", "Default", on);
            person.IgnoreHeld();
        }
    }

    // ---- seat assignment

    /// <summary>The seat that the mouse acts for: the keyboard's, or seat 0 if four pads leave it none.</summary>
    public static int KeyboardSeat => Controls.Players.FirstOrDefault(person => person.HasKeyboard)?.Id ?? 0;

    /// <summary>
    /// Call before every single-player match: the last used device takes seat 0 and the home side, and nobody else
    /// plays. A mouse click counts as the keyboard.
    /// </summary>
    public static void SeatAlone()
    {
        matchData.Instance.playersTeam = [matchData.playerTeam.home, default, default, default];
        GiveToSolo(Pointer.Touches.Length > 0 ? new Device(null) : DeviceInUse(Controls.LastUsed));
    }

    private static void GiveToSolo(Device device)
    {
        soloDevice.Value = device;
        Seat();
        Controls.LastUsed = Controls.Player(0);
        CountPeople();
    }

    /// <summary>Call before a rematch: whoever plays alone goes on with the device that chose it, and keeps his side.</summary>
    public static void SeatForRematch()
    {
        if (matchData.Instance.playersTeam.Where(static side => side != matchData.playerTeam.none).ToList() is not [var side])
            return;
        SeatAlone();
        matchData.Instance.playersTeam[0] = side;
    }

    /// <summary>The seating for multiplayer screens: pads in order, then the keyboard.</summary>
    public static void SeatEverybody()
    {
        soloDevice.Value = null;
        Seat();
    }

    /// <summary>
    /// Clears the side of seats without a device, and writes <c>controllerTypes</c>, from which the match counts its
    /// players.
    /// </summary>
    public static void CountPeople()
    {
        var settings = matchData.Instance;
        for (int seat = 0; seat < Seats; seat++)
        {
            if (!HasDevice(seat))
                settings.playersTeam[seat] = matchData.playerTeam.none;
            settings.controllerTypes[seat] = Plays(seat) ? TypeAt(seat) : matchData.controllerType.none;
            countedDevices.Value[seat] = DeviceAt(seat);
        }
    }

    /// <summary>False if a side belongs to another device than when <see cref="CountPeople"/> ran, or to none.</summary>
    public static bool AreSidesKept => Enumerable.Range(0, Seats).All(static seat => !Plays(seat) || DeviceAt(seat) == countedDevices.Value[seat]);

    public static matchData.controllerType TypeAt(int seat) => Controls.Player(seat).Joysticks switch
    {
        [{ Kind: PadKind.XInput }, ..] => matchData.controllerType.xbox,
        [{ Kind: PadKind.DualShock }, ..] => matchData.controllerType.psx,
        [_, ..] => matchData.controllerType.other,
        _ => HasDevice(seat) ? matchData.controllerType.keyboard : matchData.controllerType.none,
    };

    /// <summary>
    /// Seats the pads in order, then the keyboard; spare pads go to "System", who never plays. The device of whoever plays alone comes first.
    /// His keyboard always has a seat, and spare pads share the last one, so that he can use any of them in the menus too.
    /// </summary>
    private static void Seat()
    {
        var used = DeviceInUse(Controls.LastUsed);
        List<Device> devices = [.. Controls.Joysticks.Select(pad => new Device(pad))];
        if (soloDevice.Value is { } solo && devices.Remove(solo))
            devices.Insert(0, solo);
        if (Controls.KeyboardConnected)
            devices.Insert(soloDevice.Value switch { null => devices.Count, { Pad: null } => 0, _ => Math.Min(devices.Count, Seats - 1) }, new Device(null));

        int spareSeat = soloDevice.Value == null ? Seats : Seats - 1;
        for (int i = 0; i < devices.Count; i++)
        {
            var person = Controls.Player(Math.Min(i, spareSeat));
            if (devices[i].Pad is { } pad && !person.Joysticks.Contains(pad))
                person.Assign(pad);
        }

        int keyboardSeat = devices.IndexOf(new Device(null));
        foreach (var person in Controls.Players)
            person.HasKeyboard = person.Id == keyboardSeat && keyboardSeat < Seats;
        Controls.LastUsed = Controls.Players.FirstOrDefault(person => used.Pad is { } pad ? person.Joysticks.Contains(pad) : person.HasKeyboard) ?? Controls.LastUsed;
    }

    public static bool Plays(int seat) => seat < Seats && matchData.Instance.playersTeam[seat] != matchData.playerTeam.none;

    public static Device? DeviceAt(int seat) => HasDevice(seat) ? new Device(Controls.Player(seat).Joysticks.FirstOrDefault()) : null;

    private static Device DeviceInUse(InputPlayer person) => new(person.UsesKeyboard ? null : person.Joysticks[0]);

    /// <param name="Pad">Null for the keyboard.</param>
    public sealed record Device(Joystick? Pad);

    private void updateJoysticks(Joystick joystick)
    {
        if (MayChangeSeats)
            Seat();
        else
            SeatInMatch(joystick);
    }

    /// <summary>Runs just before a disconnection, while the controller still has its seat.</summary>
    private void NoteSeat(Joystick joystick)
    {
        NoteDevices();
        lostSeat = Controls.Players.First(person => person.Id >= Seats || person.Joysticks.Contains(joystick)).Id;
    }

    private void disconnected(Joystick joystick)
    {
        Log.Info($"JOYSTICK {joystick.Id} DISCONNECTED {joystick.Name}");
        if (Controls.LastUsed is { Joysticks.Count: 0, HasKeyboard: false } && Controls.Players.FirstOrDefault(static person => person.Joysticks.Count > 0) is { } other)
            Controls.LastUsed = other; // or the signs would be those of a keyboard that nobody holds
        if (MayChangeSeats)
            Seat();
        else
            WaitFor(lostSeat);
    }
}
