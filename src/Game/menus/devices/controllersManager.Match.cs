namespace Sevens.Menus;

// Controllers that go, come or change hands during a match.
public partial class controllersManager
{
    /// <summary>Tilt from which a stick steers. A worn one that drifts stays below.</summary>
    private const float ClearTilt = 0.5f;

    /// <summary>Change of tilt from which a stick counts as moved.</summary>
    private const float StickMoves = 0.05f;

    /// <summary>Seconds without steering after which his device counts as put down.</summary>
    private const float PutDownAfter = 2;

    /// <summary>Seconds for which the device that he had before takes his seat back at once: somebody may have played along while he rested.</summary>
    private const float TakesBackFor = 10;

    /// <summary>The tilt of each controller when it last steered. One that stays tilted so may just lie on its stick.</summary>
    private readonly Dictionary<Device, Vector2> tilts = [];
    private Device? putDown;
    private float lastUse = float.NegativeInfinity;
    private float lastChange;

    /// <summary>Seats whose controller is gone and has not come back.</summary>
    private readonly List<int> missing = [];

    /// <summary>The side of each seat that the computer plays for since its controller was lost.</summary>
    private readonly matchData.playerTeam[] givenUp = new matchData.playerTeam[Seats];

    /// <summary>
    /// Freezes the match and shows the warning, if that seat plays. Before the match there is nothing to freeze: it asks when it begins.
    /// After it nobody needs a controller, and whoever left from the warning would miss the screen that books his result.
    /// </summary>
    private void WaitFor(int seat)
    {
        if (pauseManager == null || !Plays(seat) || missing.Contains(seat) || SimpleGameManager.Instance is { IsConcluded: true })
            return;
        missing.Add(seat);
        missing.Sort(); // the first person is asked first
        if (!Controls.Players.Any(static person => person.HasKeyboard))
            Controls.Player(seat).HasKeyboard = true; // or no key could answer the warning when the other controllers are gone too
        pauseManager.UnconnectedJoystick();
        disconnectedWarning?.Show(this, missing[0]);
    }

    // ---- playing alone

    private static bool IsAlone =>
        soloDevice.Value != null && Array.FindLastIndex(matchData.Instance.playersTeam, static side => side != matchData.playerTeam.none) == 0;

    /// <summary>Not in a celebration or a replay, where any press skips the rest.</summary>
    private bool MayChangeDevice => pauseManager != null && Controls.InPlay && IsAlone
        && SimpleGameManager.Instance.CurrentState is not GameManagerState_Goal && !pauseManager.freeze.Has(MatchFreeze.Reason.Replay);

    /// <summary>
    /// Whoever plays alone goes on with any device that he picks up: it gets his seat when it steers while his own rests. Buttons alone change
    /// nothing, as somebody else may press along.
    /// </summary>
    protected override void OnFrame()
    {
        if (!MayChangeDevice)
            return;
        var own = Controls.Player(0);
        if (Steers(own))
            CountAsUsed(own);
        for (int seat = 1; seat <= Seats; seat++)
        {
            var other = Controls.Player(seat);
            if (!Steers(other))
                continue;
            var device = DeviceInUse(other);
            bool takesBack = device == putDown && Time.RealNow < lastChange + TakesBackFor;
            if (!takesBack && Time.RealNow < lastUse + PutDownAfter)
                continue;
            putDown = takesBack ? null : soloDevice.Value;
            lastChange = Time.RealNow;
            CountAsUsed(other);
            GiveToSolo(device);
            Controls.Player(0).CountHeld();
            return;
        }

        Controls.LastUsed = own; // another device may have closed the pause
    }

    /// <summary>Whether he holds a direction key, moves his stick or runs. A controller that was put down may lie on its stick.</summary>
    private bool Steers(InputPlayer person)
    {
        var tilt = TiltOf(person);
        if (person.UsesKeyboard)
            return tilt != Vector2.Zero;
        var device = DeviceInUse(person);
        if (tilt.Length() >= ClearTilt)
            return person.AnyPressed || person.Held("run") || Vector2.Distance(tilt, tilts.GetValueOrDefault(device)) > StickMoves;
        tilts.Remove(device);
        return false;
    }

    private void CountAsUsed(InputPlayer person)
    {
        lastUse = Time.RealNow;
        tilts[DeviceInUse(person)] = TiltOf(person);
    }

    private static Vector2 TiltOf(InputPlayer person) => new(person.Axis("Move Horizontal"), person.Axis("Move Vertical"));

    // ---- a controller comes

    /// <summary>A controller waits on the "System" player for the press that tells whose it is.</summary>
    public static bool HasUnclaimed => Controls.Player(Seats).Joysticks.Count > 0;

    /// <summary>
    /// A controller that connects during a match goes to the person who has lost his. If several have, and it could be either's, it waits
    /// on the "System" player until somebody presses a button on it: see <see cref="TakeOver"/>.
    /// </summary>
    private void SeatInMatch(Joystick joystick)
    {
        List<int> waiting = missing.Count > 0 ? missing : [.. Enumerable.Range(0, Seats).Where(seat => IsStandIn(seat, joystick))];
        int owner = SeatOf(joystick);
        if (IsGivenUp(owner) && (missing.Count == 0 || joystick.IsRecognised))
            TakeBack(joystick, owner);
        else if (waiting.Count == 1)
            Give(joystick, waiting[0]);
        else if (waiting.Contains(owner) && joystick.IsRecognised)
            Give(joystick, owner);
        else if (waiting.Count > 1)
            Controls.Player(Seats).Assign(joystick);
        else
            SeatNewcomer(joystick, owner);
    }

    /// <summary>The seat's person uses the keyboard because his controller is gone.</summary>
    private static bool IsStandIn(int seat, Joystick newcomer) => Plays(seat) && Controls.Player(seat) is { HasKeyboard: true } person
        && countedDevices.Value[seat] is { Pad: not null } && person.Joysticks.All(pad => pad == newcomer);

    private bool IsGivenUp(int seat) =>
        seat < Seats && givenUp[seat] != matchData.playerTeam.none && !Plays(seat) && Controls.Player(seat).Joysticks.Count == 1;

    /// <summary>The match went on without this person, whose controller is back: he plays for his side again.</summary>
    private void TakeBack(Joystick joystick, int seat)
    {
        matchData.Instance.playersTeam[seat] = givenUp[seat];
        Give(joystick, seat);
        SimpleGameManager.Instance.AssignAllControls();
    }

    /// <summary>
    /// Nobody has lost a controller, but this one may have come to a seat with another device. It is somebody else's, who gets a free seat and
    /// can choose a side in the pause.
    /// </summary>
    private static void SeatNewcomer(Joystick joystick, int owner)
    {
        var person = Controls.Player(owner);
        if (owner == Seats || person.Joysticks.Count > 1 || person.HasKeyboard && countedDevices.Value[owner] is { Pad: null })
            GiveFreeSeat(joystick);
    }

    // If every seat has a device, the controller shares a seat that nobody plays with, or it could not even use the pause.
    private static void GiveFreeSeat(Joystick joystick) => Controls.Player(FindFreeSeat()).Assign(joystick);

    private static int FindFreeSeat()
    {
        var seats = Enumerable.Range(0, Seats);
        return seats.Where(static seat => !HasDevice(seat)).Concat(seats.Where(static seat => !Plays(seat))).FirstOrDefault(Seats);
    }

    /// <returns><see cref="Seats"/> if it has none.</returns>
    private static int SeatOf(Joystick joystick) => Controls.Players.FirstOrDefault(person => person.Joysticks.Contains(joystick))?.Id ?? Seats;

    /// <summary>In a sofa match: the seat without a side on which somebody presses a button, as if he played.</summary>
    public static int? FindGuest()
    {
        if (!Controls.InPlay || soloDevice.Value != null || !Enumerable.Range(0, Seats).Any(Plays))
            return null;
        return Controls.Players.FirstOrDefault(static person => person.Id < Seats && !Plays(person.Id) && person.AnyPressed && !person.Pressed("Options"))?.Id;
    }

    /// <summary>Ends the wait for a lost controller: this one belongs to its seat now.</summary>
    private void Give(Joystick joystick, int seat)
    {
        if (SeatOf(joystick) != seat)
            Controls.Player(seat).Assign(joystick);
        if (soloDevice.Value != null)
            soloDevice.Value = new Device(joystick);
        countedDevices.Value[seat] = new Device(joystick);
        givenUp[seat] = matchData.playerTeam.none;
        ReleaseKeyboard(seat);
        Controls.LastUsed = Controls.Player(seat); // the signs in texts are his
        if (missing.Remove(seat))
            GoOnIfComplete(atOnce: joystick.AnyPressed);
    }

    /// <summary>The keyboard stood in for a controller that is back. It gets a seat of its own again, so that its owner can join.</summary>
    private static void ReleaseKeyboard(int seat)
    {
        if (!Controls.Player(seat).HasKeyboard)
            return;
        Controls.Player(seat).HasKeyboard = false;
        if (FindFreeSeat() is < Seats and var free)
            Controls.Player(free).HasKeyboard = true;
    }

    /// <summary>While a controller is missing, a press on one that nobody plays with takes its place.</summary>
    public void TakeOver()
    {
        if (Controls.Joysticks.FirstOrDefault(static pad => pad.AnyPressed && !Plays(SeatOf(pad))) is { } pad)
            Give(pad, missing[0]);
    }

    // ---- going on without

    /// <summary>No other playing person uses the keyboard.</summary>
    public bool IsKeyboardFree
    {
        get
        {
            if (!Controls.KeyboardConnected)
                return false;
            for (int seat = 0; seat < Seats; seat++)
            {
                var person = Controls.Player(seat);
                if (person.HasKeyboard && person.Joysticks.Count == 0 && Plays(seat) && !missing.Contains(seat))
                    return false;
            }

            return true;
        }
    }

    /// <summary>Gives up a lost controller: its person goes on at the keyboard, or the computer takes over if that is in use.</summary>
    public void GoOnWithout()
    {
        int seat = missing[0];
        bool canType = IsKeyboardFree; // as long as his seat counts as missing: it may have the keyboard already
        missing.RemoveAt(0);
        if (canType)
        {
            Controls.Player(seat).HasKeyboard = true;
        }
        else
        {
            givenUp[seat] = matchData.Instance.playersTeam[seat];
            matchData.Instance.playersTeam[seat] = matchData.playerTeam.none;
            SimpleGameManager.Instance.AssignAllControls();
        }

        GoOnIfComplete(atOnce: true);
    }

    /// <param name="atOnce">False if a controller was plugged in: its person has a moment to take hold of it.</param>
    private void GoOnIfComplete(bool atOnce)
    {
        Controls.LetGo(); // the same press must not choose something in the dialog, or in the pause behind it
        if (missing.Count > 0)
        {
            disconnectedWarning?.Show(this, missing[0]);
            return;
        }

        foreach (var unclaimed in Controls.Player(Seats).Joysticks.ToList())
            GiveFreeSeat(unclaimed);
        if (atOnce || disconnectedWarning == null)
            GoOn();
        else
            disconnectedWarning.GoOnSoon();
    }

    public void GoOn()
    {
        disconnectedWarning?.Hide();
        pauseManager?.ConnectedJoystick();
    }
}
