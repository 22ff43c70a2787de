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
    public float selectionRadialOffset = -17.5f;
    public float selectionLookingAtOffset = 3;
    public float selectionXOffset = 3;

    // ---- the HUD's share

    /// <summary>Eight bars, four for each side.</summary>
    public RectTransform[] runningBar = [];

    public Color[] runningBarColorsByPlayer = [];
    public bool hideEneryBars;
    public Label[] UiNumbers = [];
    public Label[] UiNames = [];

    private readonly Action<int, float>[] onUpdateBar = new Action<int, float>[8];

    // ---- the touch pad

    public SceneObject? touchControls;
    public SceneObject? touchControlsEasy;
    public TouchInputHandler? touchInputHandler;
    public bool joystickPressed;
    public Vector2 lastJoystickPos;

    public void AssignAllControls() { }

    public void AssingControlToTeam(InputPlayer person, int team) { }

    public GamePlayer? GetGamePlayerFromHumanController(InputPlayer? person, int team) => null;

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
    public GameInput? GetHumanInput(int team, GameInput? ignored) => null;

    /// <summary>The person behind this man wants another one.</summary>
    public void SwitchPlayer(GamePlayer currentPlayer, bool dontGoAuto, bool force) { }

    /// <summary>Gives a slot this man, whatever state he is in.</summary>
    /// <param name="goAuto">His predecessor goes on by himself a moment later.</param>
    /// <param name="ignoreBallDribbler">Even away from the man with the ball.</param>
    public void SwitchPlayerTo(GamePlayer? nextPlayer, int controlID, bool goAuto, bool ignoreBallDribbler) { }

    public void ActivateRunningBar() { }

    /// <param name="fill">0 to 1.</param>
    public void UpdateRunningBar(int team, float fill, int inputId)
    {
        int bar = GetHudId(inputId, team);
        onUpdateBar[bar]?.Invoke(bar, fill);
    }

    /// <summary>The place of a slot among bars and name plates.</summary>
    public int GetHudId(int inputId, int team) => 4 * team;

    /// <summary>Shows number and name of the man a person drives.</summary>
    public void ApplyPlayerToUI(GamePlayer player) { }

    public void ResetUINames() { }

    /// <summary>The pad for attack or for defence.</summary>
    public void activateTouchButton(bool attack, bool jumpButton, bool switchButtonAttack) { }

    public void activateTouchButtonsPenalty(bool attack) { }

    /// <summary>Pads of the lesson: 0 movement, 1 shots, 2 defence.</summary>
    public void ShowMovementOnly(int pad) { }

    public TouchInputHandler? GetTouchInputHandler() => touchInputHandler ??= Scenes.Find<TouchInputHandler>();

    /// <summary>Somebody is tired of the intro.</summary>
    public void OnStartPressed() { }

    /// <summary>The simplified pad or the full one. Shown once, so that its panels are ready for the first touch.</summary>
    private void ChooseTouchPad()
    {
        easyMobileControllers = !tutorial && PlayerSaveData.Instance.easyController;
        if (easyMobileControllers)
            touchControls = touchControlsEasy;
        if (touchControls == null)
            return;
        touchControls.Active = true;
        activateTouchButton(true, false, false);
        touchControls.Active = false;
    }

    // ---- bound to the stick on the screen

    public void SetRunningFromTouch(Vector2 deflection) { }

    public void OnJoystickDown() { }

    public void OnJoystickUp() { }

    // ---- devices

    private static void OnControllerConnected(Joystick joystick) => Report("A controller was connected!", joystick);

    private static void OnControllerDisconnected(Joystick joystick) => Report("A controller was disconnected!", joystick);

    private static void OnControllerPreDisconnect(Joystick joystick) => Report("A controller is being disconnected!", joystick);

    private static void Report(string what, Joystick joystick) => Log.Info($"{what} Name = {joystick.Name} Id = {joystick.Id} Type = {joystick.Type}");
}
