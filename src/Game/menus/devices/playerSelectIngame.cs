namespace Sevens.Menus;

/// <summary>Lets people change sides while the match stands still. Whoever leaves this panel applies what everybody has chosen.</summary>
public class playerSelectIngame : Component
{
    public enum joystickState { onTeamHome, onTeamAway, noTeam, disabled }

    private const int Seats = 4;

    /// <summary>From the middle to a side.</summary>
    public float way = 490;

    public float animationDuration = 0.25f;

    // ---- one for each seat

    public RectTransform[] joysticks = [];
    public SceneObject[] joysticksDisabled = [];
    public Image[] devices = [];

    public Image banderaHome = null!;
    public Image banderaAway = null!;
    public Label countryTextHome = null!;
    public Label countryTextAway = null!;
    public pauseGame PauseMenu = null!;
    public controllersManager controllersMan = null!;

    private readonly joystickState[] joystickStates = new joystickState[Seats];

    private static SimpleGameManager Game => SimpleGameManager.Instance;

    protected override void OnEnabled()
    {
        Game.team1.country!.ShowOn(banderaHome, countryTextHome);
        Game.team2.country!.ShowOn(banderaAway, countryTextAway);
        for (int seat = 0; seat < Seats; seat++)
        {
            joystickStates[seat] = matchData.Instance.playersTeam[seat] switch
            {
                matchData.playerTeam.home => joystickState.onTeamHome,
                matchData.playerTeam.away => joystickState.onTeamAway,
                _ => joystickState.noTeam,
            };
            joysticks[seat].AnchoredPosition = new Vector2(PlaceOf(seat), 0);
        }

        updateJoysticks(null);
        Controls.Connected += updateJoysticks;
        Controls.Disconnected += updateJoysticks;
    }

    protected override void OnDisabled()
    {
        Controls.Connected -= updateJoysticks;
        Controls.Disconnected -= updateJoysticks;
    }

    private float PlaceOf(int seat) => joystickStates[seat] switch { joystickState.onTeamHome => -way, joystickState.onTeamAway => way, _ => 0 };

    /// <summary>Somebody has come or gone. Whoever stays keeps his side.</summary>
    private void updateJoysticks(Joystick? joystick)
    {
        for (int seat = 0; seat < Seats; seat++)
        {
            bool isThere = seat < controllersMan.connectedCount;
            if (!isThere)
                joystickStates[seat] = joystickState.disabled;
            else if (joystickStates[seat] == joystickState.disabled)
                joystickStates[seat] = joystickState.noTeam;
            joysticks[seat].Object.Active = isThere;
            joysticksDisabled[seat].Active = !isThere;
            devices[seat].Sprite = Resources.Need<Sprite>(Controls.Player(seat).UsesKeyboard ? "Icons/keyboard" : "Icons/controller");
        }
    }

    protected override void OnFrame()
    {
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
            if (!Object.Shown)
                return;
        }
    }

    /// <summary>One step: from the other side to the middle, from the middle to the wanted one.</summary>
    private void Move(int seat, joystickState wanted, joystickState other)
    {
        var now = joystickStates[seat];
        if (now == wanted || now == joystickState.disabled)
            return;
        joystickStates[seat] = now == other ? joystickState.noTeam : wanted;
        EventManager.TriggerEvent(wanted == joystickState.onTeamHome ? GameEvents.UISelectPlayerControlLeft : GameEvents.UISelectPlayerControlRight);
        Tweens.MoveX(joysticks[seat], PlaceOf(seat), animationDuration).RealTime();
    }

    private void Leave(string sound)
    {
        EventManager.TriggerEvent(sound);
        AssignTeams();
        PauseMenu.VolverAMenuPausa();
    }

    // ---- the match follows

    /// <summary>Whoever has changed sides drives the man nearest to the ball there; all others keep theirs.</summary>
    public void AssignTeams()
    {
        var before = matchData.Instance.playersTeam;
        var now = Array.ConvertAll(joystickStates, static state => state switch
        {
            joystickState.onTeamHome => matchData.playerTeam.home,
            joystickState.onTeamAway => matchData.playerTeam.away,
            _ => matchData.playerTeam.none,
        });
        matchData.Instance.playersTeam = now;
        if (now.SequenceEqual(before))
            return;

        bool[] wasComputer = [Game.IsTeamIA(0), Game.IsTeamIA(1)];
        for (int seat = 0; seat < Seats; seat++)
        {
            if (now[seat] != before[seat])
                Release(seat);
        }

        for (int seat = 0; seat < Seats; seat++)
        {
            if (now[seat] != before[seat] && now[seat] != matchData.playerTeam.none)
                Join(seat, Game.ClubOf(now[seat] == matchData.playerTeam.home ? 0 : 1));
        }

        for (int side = 0; side < 2; side++)
        {
            if (wasComputer[side] != Game.IsTeamIA(side))
                RestartPlayerStates(side);
        }

        if (Game.CurrentState is GameManagerState_PenalTopDown shootOut)
            shootOut.GiveToPeopleAgain();
        Game.ActivateRunningBar();
    }

    /// <summary>Whom he drove goes on by himself. With a throw-in that is the receiver as well.</summary>
    private static void Release(int seat)
    {
        Game.gameInput[seat] = null;
        foreach (var player in Game.players.SelectMany(static side => side))
        {
            if (!player.Exists() || player.PlayerInput is not Input_Human input || input.GetId() != seat)
                continue;
            player.SetAIInput();
            if (player.CurrentState is GamePlayerState_PlayerControlled)
                player.SetState<GamePlayerState_Auto>(null);
        }
    }

    private static void Join(int seat, int side)
    {
        var keeper = Game.players[side][0];
        var man = Game.GetClosetPlayerToPoint(side, Game.ball.Transform.Position, keeper, anyInput: false)!;
        man.CancelCalls();
        man.SetPlayerInput(new Input_Human(seat, side, Game));
        Game.gameInputIndex[seat] = man.iidd;
        if (man.CurrentState!.CanBeSwitchTo() && man.CurrentState is not (GamePlayerState_KickOff or GamePlayerState_Lateral))
            man.SetState<GamePlayerState_PlayerControlled>(null);
    }

    /// <summary>A side that the computer has taken over, or given up: whoever has the ball begins again, for he asks once who decides for him.</summary>
    private static void RestartPlayerStates(int side)
    {
        foreach (var player in Game.players[side])
        {
            if (player.Exists() && player.CurrentState is GamePlayerState_KickOff or GamePlayerState_Lateral or GamePlayerState_Dribbling)
                player.CurrentState.Enter(null);
            else if (player.Exists() && player.CurrentState!.GetType() == typeof(GamePlayerState_FreeKick))
                player.CurrentState.Enter(null);
        }
    }
}
