namespace Sevens.Match;

// Input assignment and player switching. A person's input moves from footballer to footballer; the AI controls all
// others.
public sealed partial class SimpleGameManager
{
    /// <summary>Human input per controller slot; null if the slot is not playing.</summary>
    public Input_Human?[] gameInput = new Input_Human?[4];

    /// <summary>Per slot, the index of the footballer it controls.</summary>
    public int[] gameInputIndex = new int[4];

    /// <summary>The input that steers the free camera.</summary>
    public GameInput? mainHumanInput;

    /// <summary>Seconds for which the switch button skips the footballer just left, so that quick presses go through the team.</summary>
    private const float SkipsLastFor = 1.5f;

    /// <summary>Per side, the footballer last switched away from, and the time.</summary>
    public int[] lastPlayerSwitched = new int[2];

    private readonly float[] lastSwitchTime = new float[2];

    public float lastTimeChangePressed;

    // Offsets in metres from the ball to the point around which the switch button picks the next footballer.
    [Tuned] public float selectionRadialOffset;
    public float selectionLookingAtOffset = 3;
    public float selectionXOffset = 3;

    private bool hasAssignedControls;

    // ---- the touch pad

    public SceneObject? touchControls;
    public SceneObject? touchControlsEasy;
    public TouchInputHandler? touchInputHandler;
    public bool joystickPressed;
    public Vector2 lastJoystickPos;

    // ---- assigning controllers to sides

    /// <summary>
    /// Makes the match follow <see cref="matchData.playersTeam"/>: at the start, after a change of sides in the pause, and when a lost
    /// controller is given up. People whose side is unchanged keep their man. Afterwards set-piece takers and the carrier choose again
    /// between person and computer.
    /// </summary>
    public void AssignAllControls()
    {
        for (int seat = 0; seat < gameInput.Length; seat++)
        {
            if (gameInput[seat]?.team != ChosenSide(seat))
                Release(seat);
        }

        for (int seat = 0; seat < gameInput.Length; seat++)
        {
            if (gameInput[seat] == null && ChosenSide(seat) is { } side)
                AssingControlToTeam(Controls.Player(seat), side);
        }

        foreach (var side in players)
        {
            foreach (var player in side)
            {
                if (player.Exists())
                    player.CurrentState!.OnControlChanged();
            }
        }

        if (CurrentState is GameManagerState_PenalTopDown or GameManagerState_SimplePenaltiesOn)
            activateTouchButtonsPenalty(attack: !IsTeamIA(ball.LastPlayerTouched!.team));
        ActivateRunningBar();
        NameDrivenPlayers();

        hasAssignedControls = true;
    }

    private int? ChosenSide(int seat) => matchData.Instance.playersTeam[seat] switch
    {
        matchData.playerTeam.home => ClubOf(0),
        matchData.playerTeam.away => ClubOf(1),
        _ => null,
    };

    /// <summary>Hands the slot's footballers back to the AI. At a throw-in or corner it may control two.</summary>
    private void Release(int seat)
    {
        if (gameInput[seat] is not { } input)
            return;
        gameInput[seat] = null;
        foreach (var player in players[input.team])
        {
            if (!player.Exists() || player.PlayerInput != input)
                continue;
            player.SetAIInput();
            if (player.CurrentState is GamePlayerState_PlayerControlled or GamePlayerState_RecivePass)
                player.GoOn();
        }
    }

    /// <summary>Gives a person a free outfielder: at the start the first one, later the one nearest to the ball.</summary>
    public void AssingControlToTeam(InputPlayer person, int team)
    {
        Release(person.Id);
        var man = hasAssignedControls
            ? GetClosetPlayerToPoint(team, ball.Transform.Position, players[team][0], anyInput: false)
            : Array.Find(players[team], static player => player.Exists() && player.iidd > 0 && player.PlayerInput is Input_AI);
        if (man == null)
            return;
        HandOver(new Input_Human(person.Id, team, this), man);

        // A footballer who takes a restart or waits for one keeps his state.
        bool waits = hasAssignedControls && man.CurrentState is GamePlayerState_Iddle or GamePlayerState_KickOff or GamePlayerState_Lateral;
        if (!waits && man.CurrentState!.CanBeSwitchTo())
            man.SetState<GamePlayerState_PlayerControlled>(null);
    }

    public GamePlayer? GetGamePlayerFromHumanController(InputPlayer? person, int team)
    {
        foreach (var player in players[team])
        {
            if (player.Exists() && player.PlayerInput is Input_Human input && input.mappedPlayer == person)
                return player;
        }

        return null;
    }

    public void SwitchInputsTeam()
    {
        foreach (var input in gameInput)
        {
            if (input != null)
                input.team = GetEnemyTeam(input.team);
        }
    }

    /// <summary>
    /// The first slot that plays for the side, searching from <c>counter</c> and wrapping round; -1 if none.
    /// </summary>
    public int GetTeamInputID(int team, int counter)
    {
        for (int i = 0; i < 4; i++)
        {
            int slot = (counter + i) % 4;
            if (gameInput[slot]?.team == team)
                return slot;
        }

        return -1;
    }

    /// <summary>Takes a human input of that side off its footballer, who goes to the AI, and returns it.</summary>
    public GameInput? GetHumanInput(int team, GameInput? ignored)
    {
        foreach (var input in gameInput)
        {
            if (input == null || input.team != team || input == ignored || !input.currentPlayer.Exists())
                continue;
            var taken = input.currentPlayer.PlayerInput;
            input.currentPlayer.SetAIInput();
            return taken;
        }

        return null;
    }

    // ---- player switching

    /// <summary>
    /// The switch button: moves the person to the AI team-mate nearest to the ball, offset by the stick's direction.
    /// </summary>
    public void SwitchPlayer(GamePlayer currentPlayer, bool dontGoAuto, bool force)
    {
        if (NextMan(currentPlayer) is not { } next)
        {
            Log.Info("No free players");
            return;
        }

        var input = currentPlayer.PlayerInput;
        lastPlayerSwitched[currentPlayer.team] = currentPlayer.iidd;
        lastSwitchTime[currentPlayer.team] = Time.Now;
        HandOver(input, next);
        next.SetState<GamePlayerState_PlayerControlled>(null);
        currentPlayer.SetAIInput();
        if (force || currentPlayer.CurrentState!.CanBeSwitchTo() && !dontGoAuto && ball.Dribbler != currentPlayer)
            currentPlayer.SetState<GamePlayerState_Auto>(null);
    }

    private GamePlayer? NextMan(GamePlayer current)
    {
        var wanted = WhereToLook(current);
        GamePlayer? next = null;
        float least = float.MaxValue;
        var team = players[current.team];
        int skipped = Time.Now - lastSwitchTime[current.team] < SkipsLastFor ? lastPlayerSwitched[current.team] : 0;
        for (int i = 1; i < team.Length; i++)
        {
            var player = team[i];
            if (i == skipped || player == current || !player.Exists() || player.PlayerInput is not Input_AI || !player.CurrentState!.CanBeSwitchTo())
                continue;
            float distance = Vector3.DistanceSquared(player.Transform.Position, wanted);
            if (distance < least)
            {
                next = player;
                least = distance;
            }
        }

        return next;
    }

    private Vector3 WhereToLook(GamePlayer current)
    {
        var wanted = ball.Transform.Position + current.GetControlsVec() * selectionRadialOffset;
        if (ball.Dribbler.Exists())
            wanted += ball.Dribbler.modelTransform.Forward * selectionLookingAtOffset;
        wanted.X -= selectionXOffset * current.courtSide;
        if (selectionDebug && current.team < selectionDebugObject.Length)
            selectionDebugObject[current.team].Transform.Position = wanted;
        if (wanted.Y <= current.playerHeight)
            return wanted;

        // For a high ball, use the point where it comes down to this height again.
        float time = ball.GetTimeToPosition(wanted.Y);
        return time > 0 ? ball.getPositionToTime(time) : wanted;
    }

    /// <summary>Switches a slot to this footballer, whatever his state.</summary>
    /// <param name="goAuto">The previous footballer returns to his AI state after a short delay.</param>
    /// <param name="ignoreBallDribbler">Switch even if the slot's current footballer has the ball.</param>
    public void SwitchPlayerTo(GamePlayer? nextPlayer, int controlID, bool goAuto, bool ignoreBallDribbler)
    {
        if (!nextPlayer.Exists() || controlID == -1 || CurrentState is GameManagerState_PenaltiesOn && nextPlayer.iidd == 0)
            return;
        var before = gameInput[controlID]!.currentPlayer!;
        if (nextPlayer.PlayerInput is Input_Human || nextPlayer == before || ball.Dribbler == before && !ignoreBallDribbler)
            return;
        var runsFreely = before.CurrentState as GamePlayerState_PlayerControlled;
        runsFreely?.DisableHudPointer();
        HandOver(before.PlayerInput, nextPlayer);

        // PlayerControlled has no AI: a footballer left in it would stand still for ever.
        if (goAuto || runsFreely != null)
            before.GoLateAuto();

        before.SetAIInput();
    }

    private void HandOver(GameInput input, GamePlayer to)
    {
        to.SetPlayerInput(input);
        to.CancelCalls();
        gameInputIndex[input.GetId()] = to.iidd;
        ApplyPlayerToUI(to);
        if (to.CurrentState is GamePlayerState_PlayerControlled)
            outsideIndicator.Of(input)?.setPlayer(to.Object);
    }

    // ---- touch-pad panels

    /// <summary>Builds the simplified or the full pad. It stays hidden until the kick-off.</summary>
    private void ChooseTouchPad()
    {
        easyMobileControllers = !tutorial && PlayerSaveData.Instance.easyController;
        if (easyMobileControllers)
            touchControls = touchControlsEasy;
        if (touchControls == null)
            return;
        touchControls.Get<TouchPad>()!.Build(GetTouchInputHandler()!);
        activateTouchButton(attack: true, jumpButton: false, switchButtonAttack: false);
    }

    /// <summary>Shows the touch pad's attack or defence buttons.</summary>
    public void activateTouchButton(bool attack, bool jumpButton, bool switchButtonAttack)
    {
        if (GetTouchInputHandler() is not { } pad)
            return;
        ShowPanels(pad, attack, !attack, penalty: false, penaltyKeeper: false);
        ShowBackground(pad, attack);
        if (!attack)
            return;
        SetButtonActive(pad.switchAttack?.Object, switchButtonAttack);
        SetButtonActive(pad.passForward?.Object, !switchButtonAttack);
        if (!tutorial && pad.jumpButton != null)
            pad.jumpButton.Interactable = jumpButton;
    }

    public void activateTouchButtonsPenalty(bool attack)
    {
        if (GetTouchInputHandler() is not { } pad)
            return;
        ShowPanels(pad, attack: false, defense: false, attack, !attack);
        ShowBackground(pad, attack);
    }

    /// <summary>Tutorial layouts of the touch pad: 0 movement, 1 shots, 2 defence.</summary>
    public void ShowMovementOnly(int pad)
    {
        if (pad is < 0 or > 2 || GetTouchInputHandler() is not { } handler)
            return;
        ShowPanels(handler, attack: pad == 1, defense: pad == 2, penalty: false, penaltyKeeper: false);
        SetButtonActive(handler.arrowForTutorial, pad == 0);
        if (pad == 0)
            return;
        SetButtonActive(handler.passForTutorial_Normal, false);
        SetButtonActive(handler.passForTutorial_Easy, false);
        SetButtonActive(handler.shootForTutorial, pad == 1);
    }

    private static void ShowPanels(TouchInputHandler pad, bool attack, bool defense, bool penalty, bool penaltyKeeper)
    {
        SetButtonActive(pad.attack, attack);
        SetButtonActive(pad.defense, defense);
        SetButtonActive(pad.penalty, penalty);
        SetButtonActive(pad.penaltygk, penaltyKeeper);
    }

    private static void ShowBackground(TouchInputHandler pad, bool attack)
    {
        if (pad.baseImage != null)
            pad.baseImage.Sprite = attack ? pad.fondoAttack : pad.fondoDefense;
    }

    private static void SetButtonActive(SceneObject? button, bool active)
    {
        if (button != null)
            button.Active = active;
    }

    public TouchInputHandler? GetTouchInputHandler() => touchInputHandler ??= Scenes.Find<TouchInputHandler>();

    /// <summary>Skips the intro.</summary>
    public void OnStartPressed() => gameCamera.startPressed = true;

    // ---- callbacks of the on-screen joystick, which belongs to slot 0

    public void SetRunningFromTouch(Vector2 deflection)
    {
        lastJoystickPos = deflection;
        if (gameInput[0] is not { } input)
            return;
        input.touchJoystickMagnitude = deflection.Length();
        input.currentPlayer?.UpdatePlayerMovementSprite(deflection.X, deflection.Y);
    }

    public void OnJoystickDown() => HoldJoystick(true);

    public void OnJoystickUp() => HoldJoystick(false);

    private void HoldJoystick(bool held)
    {
        joystickPressed = held;
        gameInput[0]?.currentPlayer?.ShowPlayerSelectedSprite(held);
    }

    // ---- devices

    private static void OnControllerConnected(Joystick joystick) => Report("A controller was connected!", joystick);

    private static void OnControllerDisconnected(Joystick joystick) => Report("A controller was disconnected!", joystick);

    private static void OnControllerPreDisconnect(Joystick joystick) => Report("A controller is being disconnected!", joystick);

    private static void Report(string what, Joystick joystick) => Log.Info($"{what} Name = {joystick.Name} Id = {joystick.Id} Type = {joystick.Type}");
}
