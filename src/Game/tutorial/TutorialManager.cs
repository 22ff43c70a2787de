namespace Sevens.Tutorial;

/// <summary>
/// Runs the tutorial ("Ball school"): reads the lesson script, slides the coach's dialogue box, writes the instruction sign and ends the scene.
/// Its statics hold the step of the guided first run, which outlives the scene.
/// </summary>
public class TutorialManager : Component
{
    // Controller types: the index into buttons, and the argument of SetControllerType.
    public const int PlayStationPad = 0, XboxPad = 1, Keyboard = 2;

    private const string EndText = "-endtext";

    private static readonly GameSlot<int> step = new();
    private static readonly GameSlot<TutorialManager?> live = new();

    /// <summary>Script commands that start a lesson.</summary>
    private static readonly Dictionary<string, Action<SimpleGameManager>> lessons = new()
    {
        ["-walk"] = Enter<GameManagerState_TutorialWalk>,
        ["-run"] = Enter<GameManagerState_TutorialRun>,
        ["-pass"] = Enter<GameManagerState_TutorialPass>,
        ["-dodgetwist"] = Enter<GameManagerState_TutorialDodge>,
        ["-dodgejump"] = Enter<GameManagerState_TutorialDodgeSlideTackle>,
        ["-slidetackle"] = Enter<GameManagerState_TutorialSlideTackle>,
        ["-goal"] = Enter<GameManagerState_TutorialGoal>,
    };

    // ---- set by the scene

    public pauseGame pause = null!;

    /// <summary>The dialogue screen, shown while the coach talks.</summary>
    public SceneObject screen = null!;

    /// <summary>The dialogue box with the coach; it slides up and down.</summary>
    public RectTransform dtContainer = null!;

    /// <summary>Canvas units between the shown and the hidden box.</summary>
    public float minDtHideYPosition = 500;

    // Canvas units per game second.
    public float moveDtSpeedIn = 400;
    public float moveDtSpeedOut = 300;

    /// <summary>A picture of the device in use, by controller type.</summary>
    public SceneObject[] buttons = [];

    /// <summary>The lesson script. A line is a text key, or a command that begins with "-".</summary>
    public List<string> text = [];

    /// <summary>Seconds for which a passed lesson is praised.</summary>
    public float doneTime = 2;

    public Image signBackground = null!;
    public Label signText = null!;
    public Color signNormal;
    public Color signDone;
    public LessonBoard board = null!;

    /// <summary>Asks before the player leaves the tutorial.</summary>
    public menumessage question = null!;

    // ---- state

    /// <summary>Index of the next script line.</summary>
    public int counter;

    private GameSoundManager soundManager = null!;
    private float initialDtYPos;
    private int controllerTypeNumber;
    private Action? onUpdate;
    private Action? moveDt;
    private bool hasEnded;

    /// <summary>Null outside the tutorial scene.</summary>
    public static TutorialManager instance => live.Value!;

    /// <summary>Step of the guided first run: 0 none, 1 up to the first match, 2 from its intro until the captain is dressed.</summary>
    public static int FTUEstep { get => step.Value; set => step.Value = value; }

    public int ControllerTypeNumber => controllerTypeNumber;

    /// <summary>The line that was read last is the coach's farewell.</summary>
    public bool IsAtEndText => counter > 0 && text[counter - 1] == EndText;

    private static SimpleGameManager Match => SimpleGameManager.Instance;

    private static bool IsFirstRun => matchData.Instance.gameMode == matchData.GameMode.tutorialMatchInitial;

    private int LessonCount => text.Count(lessons.ContainsKey);

    private int LessonsBegun => text.Take(counter).Count(lessons.ContainsKey);

    public static void FTUEComplete() => FTUEstep = 0;

    /// <summary>Reports a step of the first run to the analytics.</summary>
    /// <param name="onlyInFTUE">Report nothing outside the guided first run.</param>
    public static void TrackTutorialProgress(string tutorialStep, bool onlyInFTUE)
    {
        if (FTUEstep > 0 || !onlyInFTUE)
            TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.EVENT_TUTORIAL_PROGRESS, new KvEventParameter(KvAnalytics.PARAM_TUTORIAL_STEP, tutorialStep));
    }

    // ---- life

    protected override void OnCreated()
    {
        if (IsFirstRun)
            FTUEstep = 1;
        live.Value = this;
        TrackTutorialProgress("awake", onlyInFTUE: true);
        soundManager = Scenes.Find<GameSoundManager>()!;
        initialDtYPos = dtContainer.AnchoredPosition.Y;
        BackLogger.Log("initialDtYPos -> " + initialDtYPos);
        SetDtPositionAnchoredY(initialDtYPos - minDtHideYPosition);
        SetTutorialSign("", green: false);
        EventManager.TriggerEvent(GameEvents.BackToGame);

        var filter = (matchData.Filter)PrefsContainer.Instance.GetInt("vhs", (int)matchData.Filter.off);
        Log.Info("VHSFilter: " + filter);
        SetVHSFilterForTutorial(filter);
    }

    /// <summary>The tutorial knows the tape filter only; it has no arcade filter.</summary>
    public static void SetVHSFilterForTutorial(matchData.Filter VHSFilter)
    {
        if (VHSFilter is matchData.Filter.vhs or matchData.Filter.arcade)
            Scenes.FindByTag("MainCamera")!.GetBelow<VhsFilter>()?.Enabled = VHSFilter == matchData.Filter.vhs;
    }

    protected override void OnFirstFrame()
    {
        if (!Match.tutorial)
            return;
        var hidden = new List<SceneObject>();
        Scenes.FindAllByTag("tutorialhide", hidden);
        hidden.ForEach(static thing => thing.Active = false);
        PrefsContainer.Instance.SetInt(FirstRun.BegunKey, 1);
        if (FTUEstep < 1)
            return;
        PlayerSaveData.Instance.easyController = Match.easyMobileControllers = true;
        TrackTutorialProgress("start", onlyInFTUE: true);
    }

    /// <summary>Starts the script at its first line. The match calls it after entering the talk phase.</summary>
    public void Init()
    {
        counter = 0;
        EventManager.TriggerEvent(GameEvents.Welcome); // builds the stadium; in a match the first phase raises it
        Controls.Connected += OnControllerConnected;
        Controls.Disconnected += OnControllerDisconnected;
        Controls.Disconnecting += OnControllerPreDisconnect;
        updateInputs();
        onUpdate = OnUpdate;
    }

    protected override void OnFrame() => onUpdate?.Invoke();

    private void OnUpdate()
    {
        if (TypeInUse() != controllerTypeNumber)
            updateInputs();
        moveDt?.Invoke();
    }

    protected override void OnDestroyed()
    {
        live.Value = null;
        Controls.Connected -= OnControllerConnected;
        Controls.Disconnected -= OnControllerDisconnected;
        Controls.Disconnecting -= OnControllerPreDisconnect;
    }

    // ---- the script

    /// <summary>Reads the next script line, or ends the tutorial after the last one.</summary>
    /// <returns>What the coach says; empty if the line started another phase.</returns>
    public string Advance()
    {
        if (counter >= text.Count)
        {
            End();
            return "";
        }

        string line = text[counter++];
        return line.StartsWith('-') ? ParseStateString(line) : Texts.Get(line);
    }

    public string ParseStateString(string aux)
    {
        switch (aux)
        {
            case "-tutorial text 23":
                return Texts.Get("tutorial text 23");
            case EndText:
                return Texts.Get(IsFirstRun ? "tutorial text 18" : "tutorial text 21");
            case "-easymobile":
                Enter<GameManagerState_ChooseControlls>(Match);
                break;
            case "-walk" when PlayerSaveData.Instance.easyController:
                Match.easyMobileControllers = true;
                break;
        }

        lessons.GetValueOrDefault(aux)?.Invoke(Match);
        return "";
    }

    private static void Enter<T>(SimpleGameManager match) where T : GameManagerState => match.SetState<T>(null);

    private void End()
    {
        if (hasEnded)
            return;
        hasEnded = true;
        PlayerProgressData.endTutorial();
        EventManager.TriggerEvent(GameEvents.TutorialFinish);
        if (IsFirstRun)
        {
            TrackTutorialProgress("complete", onlyInFTUE: true);
            TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.TUTORIAL_COMPLETE);
        }

        transitionVideoManager.GoTo(matchData.Instance.IsTutorial ? nameof(ScreensUIID.screen_start) : nameof(ScreensUIID.screen_facebook_login));
    }

    /// <summary>Opens the question whether to leave.</summary>
    /// <param name="asker">Disabled until the question is answered.</param>
    public void AskToLeave(Component asker)
    {
        question.deactivateComponent(asker);
        question.Object.Active = true;
    }

    // ---- the dialogue box

    public bool IsBoxMoving => moveDt != null;

    public void StartTalking()
    {
        soundManager.PlayFx("dtin");
        screen.Active = true;
        board.ShowHeading(LessonsBegun + 1, LessonCount);
        pause.activePause = false;
        moveDt = SlideIn;
    }

    public void StopTalking()
    {
        pause.activePause = true;
        soundManager.PlayFx("dtout");
        moveDt = SlideOut;
    }

    private void SlideIn()
    {
        float y = dtContainer.AnchoredPosition.Y + moveDtSpeedIn * Time.Delta;
        SetDtPositionAnchoredY(MathF.Min(y, initialDtYPos));
        if (y >= initialDtYPos)
            moveDt = null;
    }

    private void SlideOut()
    {
        float hiddenY = initialDtYPos - minDtHideYPosition;
        float y = dtContainer.AnchoredPosition.Y - moveDtSpeedOut * Time.Delta;
        SetDtPositionAnchoredY(MathF.Max(y, hiddenY));
        if (y <= hiddenY)
        {
            moveDt = null;
            screen.Active = false;
        }
    }

    private void SetDtPositionAnchoredY(float v) => dtContainer.AnchoredPosition = dtContainer.AnchoredPosition with { Y = v };

    // ---- the sign

    /// <param name="str">Empty hides the sign.</param>
    /// <param name="green">The lesson is passed.</param>
    public void SetTutorialSign(string str, bool green)
    {
        signText.Text = str;
        if (str == "")
        {
            signBackground.Color = Color.Clear;
            board.HideSign();
            return;
        }

        signBackground.Color = green ? signDone : signNormal;
        board.ShowSign(passed: green ? LessonsBegun : LessonsBegun - 1, isPraise: green);
        if (!green)
            return;
        pause.activePause = false;
        soundManager.PlayFx("great");
    }

    // ---- the device in use

    private static int TypeInUse() => Controls.Player(0) switch
    {
        { UsesKeyboard: true } => Keyboard,
        var learner => learner.Joysticks[0].Kind == PadKind.DualShock ? PlayStationPad : XboxPad,
    };

    private void updateInputs()
    {
        controllerTypeNumber = TypeInUse();
        buttons.ShowOnly(controllerTypeNumber);
        TextPictures.Refresh();
        Match.CurrentState!.SetControllerType(controllerTypeNumber);
    }

    private static void OnControllerConnected(Joystick joystick) => Report("-A controller was connected!", joystick);

    private static void OnControllerDisconnected(Joystick joystick) => Report("-A controller was disconnected!", joystick);

    private static void OnControllerPreDisconnect(Joystick joystick) => Report("-A controller is being disconnected!", joystick);

    private static void Report(string what, Joystick joystick) => Log.Info($"{what} Name = {joystick.Name} Id = {joystick.Id} Type = {joystick.Type}");
}
