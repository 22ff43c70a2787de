/*
 * Lets seats change sides during a pause, holding the choices in joystickStates until the panel is
 * left. OnEnabled loads them from playersTeam and subscribes to device changes; OnFrame turns
 * presses into Move steps, and the arrows reach Move through Click. Leave stores the choices with
 * AssignTeams before it returns to the pause menu. The arrays with one entry per seat share the
 * seat number as index.
 */
namespace Sevens.Menus;

/// <summary>The pause panel for changing sides. Any player who closes it applies everybody's choices.</summary>
public class playerSelectIngame : Component
{
    /// <summary>
    /// A disabled seat has no device, while noTeam is a seat with a device standing in the middle.
    /// AssignTeams writes none for both.
    /// </summary>
    public enum joystickState { onTeamHome, onTeamAway, noTeam, disabled }

    /// <summary>
    /// Must equal controllersManager.Seats, because OnFrame indexes the states with seats below
    /// connectedCount, which can reach that number.
    /// </summary>
    private const int Seats = 4;

    /// <summary>Canvas units from the centre to a side.</summary>
    public float way = 490;

    public float animationDuration = 0.25f;

    // ---- one for each seat

    public RectTransform[] joysticks = [];
    public SceneObject[] joysticksDisabled = [];
    public Image[] devices = [];

    /// <summary>For the mouse, which belongs to the keyboard's seat.</summary>
    public Button[] leftArrows = [], rightArrows = [];

    public Image banderaHome = null!;
    public Image banderaAway = null!;
    public Label countryTextHome = null!;
    public Label countryTextAway = null!;
    public pauseGame PauseMenu = null!;
    public controllersManager controllersMan = null!;

    private readonly joystickState[] joystickStates = new joystickState[Seats];
    /// <summary>
    /// True if the previous frame's input did not reach the panel, so that the devices are read
    /// again once when it does.
    /// </summary>
    private bool wasCovered;

    private static SimpleGameManager Game => SimpleGameManager.Instance;

    protected override void OnCreated()
    {
        for (int i = 0; i < Seats; i++)
        {
            // The handlers need a copy of their own: they would share i, which is 4 by the time
            // anybody clicks.
            int seat = i;
            leftArrows[seat].Clicked.Add(() => Click(seat, joystickState.onTeamHome, joystickState.onTeamAway));
            rightArrows[seat].Clicked.Add(() => Click(seat, joystickState.onTeamAway, joystickState.onTeamHome));
        }
    }

    protected override void OnEnabled()
    {
        Game.team1.country!.ShowOn(banderaHome, countryTextHome);
        Game.team2.country!.ShowOn(banderaAway, countryTextAway);
        // Needed before updateJoysticks, which rereads only disabled seats; other states would
        // survive from the last time the panel was open.
        for (int seat = 0; seat < Seats; seat++)
            PutWhereHePlays(seat);
        updateJoysticks(null);
        Controls.Connected += updateJoysticks;
        Controls.Disconnected += updateJoysticks;
    }

    protected override void OnDisabled()
    {
        Controls.Connected -= updateJoysticks;
        Controls.Disconnected -= updateJoysticks;
    }

    private void PutWhereHePlays(int seat)
    {
        joystickStates[seat] = matchData.Instance.playersTeam[seat] switch
        {
            matchData.playerTeam.home => joystickState.onTeamHome,
            matchData.playerTeam.away => joystickState.onTeamAway,
            _ => joystickState.noTeam,
        };
        joysticks[seat].AnchoredPosition = new Vector2(PlaceOf(seat), 0);
    }

    /// <summary>
    /// With way at 490, home is -490, away 490, and the middle or a disabled seat 0.
    /// </summary>
    private float PlaceOf(int seat) => joystickStates[seat] switch { joystickState.onTeamHome => -way, joystickState.onTeamAway => way, _ => 0 };

    /// <summary>A controller was connected or disconnected. The others keep their sides, and whose device is back is where he was.</summary>
    private void updateJoysticks(Joystick? joystick)
    {
        for (int seat = 0; seat < Seats; seat++)
        {
            bool isThere = controllersManager.HasDevice(seat);
            // Losing the device drops a choice not yet applied. Someone who stepped from home to
            // the middle and then reconnects stands at home again, as playersTeam still says.
            if (!isThere)
                joystickStates[seat] = joystickState.disabled;
            else if (joystickStates[seat] == joystickState.disabled)
                PutWhereHePlays(seat);
            joysticks[seat].Object.Active = isThere;
            joysticksDisabled[seat].Active = !isThere;
            devices[seat].Sprite = Resources.Need<Sprite>(Controls.Player(seat).UsesKeyboard ? "Icons/keyboard" : "Icons/controller");
            ShowArrows(seat);
        }
    }

    protected override void OnFrame()
    {
        bool isReached = MenuInput.Reaches(Object);
        if (isReached && wasCovered)
            updateJoysticks(null); // the lost-controller dialog may have given somebody another device
        wasCovered = !isReached;
        if (wasCovered)
            return;
        // Gaps are possible: with devices only in seats 0 and 2 this can be 3, and Move ignores
        // the disabled seat 1.
        int count = controllersMan.connectedCount;
        for (int seat = 0; seat < count; seat++)
        {
            var person = Controls.Player(seat);
            if (person.Pressed("UILeft"))
                Move(seat, joystickState.onTeamHome, joystickState.onTeamAway);
            else if (person.Pressed("UIRight"))
                Move(seat, joystickState.onTeamAway, joystickState.onTeamHome);
            else if (person.Pressed("Back"))
                Leave(GameEvents.UICancel);
            else if (person.Pressed("Select"))
                Leave(GameEvents.UIStart);
            else
                continue;
            // Once a press has hidden the panel, a second seat pressing in the same frame must not
            // move or leave again.
            if (!Object.Shown)
                return;
        }
    }

    private void ShowArrows(int seat)
    {
        leftArrows[seat].Object.Active = joystickStates[seat] != joystickState.onTeamHome;
        rightArrows[seat].Object.Active = joystickStates[seat] != joystickState.onTeamAway;
    }

    /// <summary>
    /// Arrows of other seats do nothing, since the mouse acts only for the keyboard's seat.
    /// </summary>
    private void Click(int seat, joystickState wanted, joystickState other)
    {
        if (seat == controllersManager.KeyboardSeat)
            Move(seat, wanted, other);
    }

    /// <summary>One step: from the other side to the middle, from the middle to the wanted one.</summary>
    private void Move(int seat, joystickState wanted, joystickState other)
    {
        var now = joystickStates[seat];
        if (now == wanted || now == joystickState.disabled)
            return;
        // From away, a first press of left gives noTeam and a slide from 490 to 0, a second gives
        // onTeamHome and a slide to -490. The state is set first because PlaceOf and ShowArrows
        // read it.
        joystickStates[seat] = now == other ? joystickState.noTeam : wanted;
        ShowArrows(seat);
        EventManager.TriggerEvent(wanted == joystickState.onTeamHome ? GameEvents.UISelectPlayerControlLeft : GameEvents.UISelectPlayerControlRight);
        Tweens.MoveX(joysticks[seat], PlaceOf(seat), animationDuration).RealTime();
    }

    /// <summary>
    /// Back and Select differ only in the sound; Back does not discard the choices.
    /// </summary>
    private void Leave(string sound)
    {
        EventManager.TriggerEvent(sound);
        AssignTeams();
        PauseMenu.VolverAMenuPausa();
    }

    /// <summary>Applies the chosen sides to the running match.</summary>
    public void AssignTeams()
    {
        matchData.Instance.playersTeam = Array.ConvertAll(joystickStates, static state => state switch
        {
            joystickState.onTeamHome => matchData.playerTeam.home,
            joystickState.onTeamAway => matchData.playerTeam.away,
            _ => matchData.playerTeam.none,
        });
        Game.AssignAllControls();
    }
}
