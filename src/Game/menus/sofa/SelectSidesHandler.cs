namespace Sevens.Menus;

/// <summary>
/// The sofa match's first screen: everybody moves his own plate to a side. The shared focus rests on <see cref="lockButton"/> meanwhile.
/// Each move is written into the match settings at once.
/// </summary>
public sealed class SelectSidesHandler : PolledScreen, IUIStart
{
    private const int MinPeople = 2;

    /// <summary>A controller came or went after the sides were settled, so everybody chooses again.</summary>
    private static readonly GameSlot<bool> isAfterChange = new();

    public SideLane[] DevicesImages = [];

    /// <summary>The side that each device chose, also an unplugged one: when a controller goes, those behind it move up a seat.</summary>
    private readonly Dictionary<controllersManager.Device, matchData.playerTeam> chosen = [];

    /// <summary>"Go on".</summary>
    public Button lockButton = null!;

    private bool firstTime = true;

    /// <summary>The seat that pressed up last: the focus manager takes "Select" only from him.</summary>
    public int playerOut { get; private set; }

    public static int connectedCount => Enumerable.Range(0, controllersManager.Seats).Count(controllersManager.HasDevice);

    private static matchData.playerTeam[] Sides => matchData.Instance.playersTeam;

    /// <summary>Whether two or more people have a side. The side of an unplugged controller does not count.</summary>
    public static bool haveHumans() => Sides.Where((side, seat) => side != matchData.playerTeam.none && controllersManager.HasDevice(seat)).Count() >= MinPeople;

    protected override void OnEnabled()
    {
        Controls.Connected += OnDevicesChanged;
        Controls.Disconnected += OnDevicesChanged;
        UpdateDevices();

        // After a match the menu is new, and opens at the teams: on the way back from them everybody keeps his side.
        bool isFromTeams = LoadMultipleScenes.Current!.OldScreen == nameof(ScreensUIID.screen_local_select_team);
        if (firstTime && !isFromTeams || isAfterChange.Value)
            matchData.Instance.playersTeam = new matchData.playerTeam[controllersManager.Seats];
        firstTime = false;
        chosen.Clear();
        foreach (var lane in DevicesImages)
        {
            lane.MoveTo(Sides[lane.seat]);
            NoteSide(lane.seat);
        }
    }

    protected override void OnDisabled()
    {
        Controls.Connected -= OnDevicesChanged;
        Controls.Disconnected -= OnDevicesChanged;
    }

    public void OnMenuReady()
    {
        NavigableButttonManager.BeginAt(lockButton);
        UpdateCount();
        if (isAfterChange.Value && connectedCount >= MinPeople)
            LoadMultipleScenes.Current!.Tell(Texts.Get("sides/changed"));
        isAfterChange.Value = false;
    }

    /// <summary>Opens the screen with everybody in the middle, and says why.</summary>
    public static void ChooseAgain()
    {
        isAfterChange.Value = true;
        LoadMultipleScenes.Current!.GoToScreen(ScreensUIID.screen_local_select_side);
    }

    private void OnDevicesChanged(Joystick changed)
    {
        UpdateDevices();
        foreach (var lane in DevicesImages)
        {
            Sides[lane.seat] = controllersManager.DeviceAt(lane.seat) is { } device ? chosen.GetValueOrDefault(device) : matchData.playerTeam.none;
            lane.MoveTo(Sides[lane.seat]);
        }

        if (LoadMultipleScenes.Current is { IsChanging: false })
            UpdateCount();
    }

    private void UpdateDevices()
    {
        controllersManager.SeatEverybody();
        Array.ForEach(DevicesImages, lane => lane.ShowDevice());
    }

    /// <summary>Asks for a second controller, and stops asking when it is there.</summary>
    private void UpdateCount()
    {
        var flow = LoadMultipleScenes.Current!;
        bool isAsking = flow.TopPopUp == nameof(PopUpUIID.popupOk);
        if (connectedCount < MinPeople && !isAsking)
            flow.Tell(Texts.Get("need joystick"), Back);
        else if (connectedCount >= MinPeople && isAsking)
            flow.ClosePopUp();
    }

    /// <summary>Runs the actions of the back button: they reset the sides and leave the screen.</summary>
    public void Back() => Object.GetBelow<ResetPlayerControllers>()!.Object.Get<Button>()!.Clicked.Run();

    protected override void OnPress(int seat, MenuKey key)
    {
        if (key == MenuKey.Up)
            playerOut = seat;
        else if (NavigableButttonManager.Instance.selectedButton != lockButton)
            return;
        else if (key is MenuKey.Left or MenuKey.Right)
            Move(seat, key);
        else if (key == MenuKey.Select)
            GoOn();
    }

    public void Move(int seat, MenuKey key)
    {
        if (!Listens || connectedCount < MinPeople || !DevicesImages[seat].Step(key))
            return;
        Sides[seat] = DevicesImages[seat].Side;
        NoteSide(seat);
        EventManager.TriggerEvent(GameEvents.SfxSideSelect);
    }

    private void NoteSide(int seat)
    {
        if (controllersManager.DeviceAt(seat) is { } device)
            chosen[device] = Sides[seat];
    }

    public void GoOn()
    {
        if (!haveHumans())
        {
            LoadMultipleScenes.Current!.Tell(Texts.Get("sides/two"));
            return;
        }

        controllersManager.CountPeople();
        EventManager.TriggerEvent(GameEvents.TapButton);
        lockButton.Object.Get<GoToScreenUI>()!.OnClick();
    }

    // The button keeps the focus but is not lit until it leads on.
    protected override void OnLateFrame() => lockButton.ShownAs = haveHumans() ? null : ControlState.Normal;
}
