namespace Sevens.Match;

// Which person drives which footballer. A slot's input wanders from man to man; who holds none plays by himself.
public sealed partial class SimpleGameManager
{
    /// <summary>For each controller the input of the person behind it, or none.</summary>
    public Input_Human?[] gameInput = new Input_Human?[4];

    /// <summary>For each slot the number of the man it drives.</summary>
    public int[] gameInputIndex = new int[4];

    /// <summary>Steers the camera by hand.</summary>
    public GameInput? mainHumanInput;

    /// <summary>For each side the man who was left last; he is not chosen again at once.</summary>
    public int[] lastPlayerSwitched = new int[2];

    public float lastTimeChangePressed;

    // Where the next man is looked for, seen from the ball.
    [Tuned] public float selectionRadialOffset;
    public float selectionLookingAtOffset = 3;
    public float selectionXOffset = 3;

    // ---- the touch pad

    public SceneObject? touchControls;
    public SceneObject? touchControlsEasy;
    public TouchInputHandler? touchInputHandler;
    public bool joystickPressed;
    public Vector2 lastJoystickPos;

    // ---- who plays for whom

    /// <summary>Gives every person a man of the side that was chosen for him, now or while the match is paused.</summary>
    public void AssignAllControls()
    {
        foreach (var person in Controls.Players)
        {
            if (person.Name == "System")
                continue;
            Release(person);
            if (matchData.Instance.playersTeam[person.Id] is not matchData.playerTeam.none and var chosen)
                AssingControlToTeam(person, ClubOf(chosen == matchData.playerTeam.home ? 0 : 1));
        }
    }

    /// <summary>Whom he drove goes on by himself.</summary>
    private void Release(InputPlayer person)
    {
        gameInput[person.Id] = null;
        for (int team = 0; team < 2; team++)
        {
            if (GetGamePlayerFromHumanController(person, team) is not { } player)
                continue;
            player.SetAIInput();
            if (player.CurrentState!.CanBeSwitchTo())
                player.SetState<GamePlayerState_Auto>(null);
        }
    }

    /// <summary>He gets the first man of the side whom nobody drives, but not the goalkeeper.</summary>
    public void AssingControlToTeam(InputPlayer person, int team)
    {
        for (int i = 1; i < players[team].Length; i++)
        {
            var player = players[team][i];
            if (!player.Exists() || player.PlayerInput is not Input_AI)
                continue;
            player.SetPlayerInput(new Input_Human(person.Id, team, this));
            gameInputIndex[person.Id] = i;
            player.SetState<GamePlayerState_PlayerControlled>(null);
            return;
        }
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

    /// <summary>The first slot from a number on that plays for the side, or -1.</summary>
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

    /// <summary>Takes a person's input away from the man he drives.</summary>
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

    // ---- from man to man

    /// <summary>The person behind this man wants another one: whoever is nearest to where the stick points from the ball.</summary>
    public void SwitchPlayer(GamePlayer currentPlayer, bool dontGoAuto, bool force)
    {
        if (NextMan(currentPlayer) is not { } next)
        {
            Log.Info("No free players");
            return;
        }

        var input = currentPlayer.PlayerInput;
        lastPlayerSwitched[currentPlayer.team] = currentPlayer.iidd;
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
        for (int i = 1; i < team.Length; i++)
        {
            var player = team[i];
            if (i == lastPlayerSwitched[current.team] || player == current || !player.Exists() || player.PlayerInput is not Input_AI || !player.CurrentState!.CanBeSwitchTo())
                continue;
            float distance = Vector3.DistanceSquared(player.Transform.Position, wanted);
            if (distance < least)
                (next, least) = (player, distance);
        }

        return next;
    }

    private Vector3 WhereToLook(GamePlayer current)
    {
        var wanted = ball.Transform.Position + current.GetControlsVec() * selectionRadialOffset;
        if (ball.Dribbler.Exists())
            wanted += ball.Dribbler.modelTransform.Forward * selectionLookingAtOffset;
        wanted.X -= selectionXOffset * current.courtSide;
        if (wanted.Y <= current.playerHeight)
            return wanted;

        // A high ball: where it comes down again.
        float time = ball.GetTimeToPosition(wanted.Y);
        return time > 0 ? ball.getPositionToTime(time) : wanted;
    }

    /// <summary>Gives a slot this man, whatever state he is in.</summary>
    /// <param name="goAuto">His predecessor goes on by himself a moment later.</param>
    /// <param name="ignoreBallDribbler">Even away from the man with the ball.</param>
    public void SwitchPlayerTo(GamePlayer? nextPlayer, int controlID, bool goAuto, bool ignoreBallDribbler)
    {
        if (!nextPlayer.Exists() || controlID == -1 || CurrentState is GameManagerState_PenaltiesOn && nextPlayer.iidd == 0)
            return;
        var before = gameInput[controlID]!.currentPlayer!;
        if (nextPlayer.PlayerInput is Input_Human || nextPlayer == before || ball.Dribbler == before && !ignoreBallDribbler)
            return;
        HandOver(before.PlayerInput, nextPlayer);

        // Who was only run about would stand there for good.
        var isRunAbout = before.CurrentState as GamePlayerState_PlayerControlled;
        isRunAbout?.DisableHudPointer();
        if (goAuto || isRunAbout != null)
            before.GoLateAuto();

        before.SetAIInput();
    }

    private void HandOver(GameInput input, GamePlayer to)
    {
        to.SetPlayerInput(input);
        to.CancelCalls();
        gameInputIndex[input.GetId()] = to.iidd;
        ApplyPlayerToUI(to);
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
        activateTouchButton(true, false, false);
    }

    /// <summary>The pad for attack or for defence.</summary>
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

    /// <summary>Pads of the lesson: 0 movement, 1 shots, 2 defence.</summary>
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

    /// <summary>Labels the jump button with what it does now: a running carrier spins, others jump.</summary>
    public void SetJumpButton(bool isRunning)
    {
        if (GetTouchInputHandler() is not { } pad || !IsButtonActive(pad.attack))
            return;
        pad.jumpSpin_txt!.Text = isRunning ? "SPIN" : "JUMP";
        pad.jumpSpinImg!.Sprite = isRunning ? pad.spinSprite : pad.jumpSprite;
    }

    public static bool IsButtonActive(SceneObject? button) => button is { Active: true };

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

    /// <summary>Somebody is tired of the intro.</summary>
    public void OnStartPressed() => gameCamera.startPressed = true;

    // ---- bound to the stick on the screen, which belongs to the person of slot 0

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
