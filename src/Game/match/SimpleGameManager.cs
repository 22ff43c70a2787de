namespace Sevens.Match;

/// <summary>
/// The match manager: owns both teams, the referee, the ball, the score and the state machine of match phases. A
/// singleton for the lifetime of the match scene. Tuned in "content/Match/tuning.json".
/// </summary>
public sealed partial class SimpleGameManager : Component
{
    private static readonly GameSlot<SimpleGameManager?> instance = new();

    // ---- set by the scene

    /// <summary>Objects shown only in the tutorial, and objects hidden in it.</summary>
    public SceneObject[] tutorialStaff = [];

    public SceneObject[] notTutorialStaff = [];

    public Template playerTemplate = null!;
    public Template goalkeeperTemplate = null!;
    public Template refereeTemplate = null!;

    /// <summary>Default countries, used when the game mode chose none.</summary>
    public ScriptableCountry homeDefault = null!;

    public ScriptableCountry awayDefault = null!;

    /// <summary>Barriers around the penalty areas, active during goal kicks.</summary>
    public SceneObject areaCollider1 = null!;

    public SceneObject areaCollider2 = null!;

    /// <summary>The near left and the far right corner of the pitch.</summary>
    public Transform courtBoundsBottomLeft = null!;

    public Transform courtBoundsTopRight = null!;

    /// <summary>The hint that tells a goalkeeper how to dive at a penalty.</summary>
    public SceneObject? penaltyTutorial;

    public TutorialManager? tutorialManager;

    // ---- rules

    /// <summary>This is the tutorial scene: two outfielders a side, no goalkeepers, no referee.</summary>
    public bool tutorial;

    public bool p1Human = true;
    [Tuned] public bool p2Human;

    /// <summary>The simplified controls are in use.</summary>
    public bool easyMobileControllers = true;

    [Tuned] public float easyMobileControllersShotFix;

    /// <summary>The team AI may send footballers to press the ball carrier.</summary>
    public bool iaManagerDefense = true;

    [Tuned] public bool injured;
    [Tuned] public bool foulEnable;
    [Tuned] public bool onlyPenalty;
    [Tuned] public bool goalkeeperPenalty;

    /// <summary>A pass hands control to another person of the side.</summary>
    public bool switchToOtherPlayer = true;

    /// <summary>Jumping over a tackle also works against a goalkeeper.</summary>
    public bool canDodgeGoalKeeper = true;

    /// <summary>Goalkeepers may be hit and robbed anywhere.</summary>
    public bool canHitGoalkeeper = true;

    /// <summary>Debug: skip the match and start with the shoot-out.</summary>
    public bool GoToPenalties;

    /// <summary>The manager does not create the teams or assign controls itself.</summary>
    public bool isMultiplayer;

    /// <summary>Enables the debug keys: other cameras, a replay at any time.</summary>
    public bool debugMode;

    /// <summary>Debug: the away side has no speed.</summary>
    public bool cancelTeam2Speed;

    // ---- movement and kick tuning

    /// <summary>Squared distances from the goal that divide the pitch into shooting zones.</summary>
    [Tuned] public float[] shootingAreaDivisions = [];

    public float tutorialShootModifier = 1.5f;
    public float tutorialEasyShootModifier = 1.5f;

    /// <summary>A ball faster than this (squared) is struck first time.</summary>
    public float sqrBallSpeedToDirectShoot = 30;

    public float walkStealSqrDistance = 0.4f;
    [Tuned] public float[] goalieBallBounceMultiplier = [];
    [Tuned] public float[] goalieBallBounceMultiplierMax = [];
    public float playerBrakeMaxSpeedPreKick = 0.1f;
    public float playerBrakeMaxSpeedKick = 0.1f;
    public float playerBrakeOnLand = 0.1f;

    /// <summary>Timeouts in seconds after which a set piece is taken automatically for an idle human.</summary>
    public float autoReleaseTime = 5;

    public float autoReleaseLongTime = 15;

    /// <summary>Dead zone for the computer's movement, squared.</summary>
    public float IAStopMovement = 0.045f;

    /// <summary>World y of a footballer on the ground.</summary>
    public float gamePlayerY;

    public float modelYOffset;
    public float animationIdleVariationTimer = 0.1f;
    public float animationRunVariationTimer = 1;

    // ---- runtime state

    /// <summary>players[side][index]. Index 0 is the goalkeeper, which is null in the tutorial.</summary>
    public GamePlayer[][] players = [];

    public int maxPlayer = 7;
    public Referee? referee;
    public Ball ball = null!;

    /// <summary>Goals by club, not by side: see <see cref="ScoreElementOf"/>.</summary>
    public int[] score = new int[2];

    /// <summary>The clubs that began on side 0 and on side 1.</summary>
    public matchData.Team team1 = null!;

    public matchData.Team team2 = null!;

    public ScriptableStadium? stadium;
    public GameCamera1 gameCamera = null!;

    /// <summary>The camera's start pose, restored at every kick-off.</summary>
    public InitialTransform initialGameCameraTransform = null!;

    public HUDManager hudManager = null!;
    public VideoPlayerInstance videoInstance = null!;

    /// <summary>Null in the tutorial.</summary>
    public PowerupsManager? powerupsManager;

    public LigueManager? ligueManager;

    /// <summary>The ring on the grass around a corner taker.</summary>
    public SceneObject? freeKickDistance;

    /// <summary>The hint for penalties is on the screen.</summary>
    public bool showingPenaltyTutorial;

    /// <summary>
    /// Set-piece spots: goal kicks and corners (right then left, +z before -z), then the penalty spots, left first.
    /// </summary>
    public Vector3[] goalKickPoints = [];

    public SceneObject AreaLeft = null!;
    public SceneObject AreaRight = null!;
    public SceneObject CenterLeft = null!;
    public SceneObject CenterRight = null!;

    /// <summary>Number of controllers in use.</summary>
    public int humanPlayers;

    /// <summary>The post-processing filter of this match.</summary>
    public matchData.Filter useVHSIngame = matchData.Filter.off;

    private FiniteStateMachine<GameManagerState>? stateMachine;

    /// <summary>Null outside a match.</summary>
    public static SimpleGameManager Instance => instance.Value!;

    /// <summary>Null before the first phase.</summary>
    public GameManagerState? CurrentState => (GameManagerState?)stateMachine?.CurrentState;

    public GameManagerState? PreviousState => (GameManagerState?)stateMachine?.PreviousState;

    /// <summary>The hint for penalties was shown in this match.</summary>
    public bool FirstPenaltyTutorial
    {
        get => PrefsContainer.Instance.GetInt("firsPenalty", 0) == 1;
        set => PrefsContainer.Instance.SetInt("firsPenalty", value ? 1 : 0);
    }

    public void SetState<S>(FSMData? data) where S : GameManagerState => stateMachine!.SetState<S>(data);

    /// <summary>Called by the ball when it enters a trigger; forwards it to the current phase.</summary>
    public void OnBoundsTrigger(Collider collider) => CurrentState?.OnManagerTriggerEnter(collider);

    // ---- startup

    protected override void OnCreated()
    {
        instance.Value = this;
        ball = Scenes.Find<Ball>()!;
        UISoundManager.Instance.Initialize();
        var settings = matchData.Instance;
        if (!settings.rematching) // the prize of the first match is still pending
            PlayerSaveData.Instance.addedCoins = 0;
        if (settings.gameMode == matchData.GameMode.seasson)
            ligueManager = new SceneObject("ligue").Add<LigueManager>();
        bool challenged = settings.gameMode == matchData.GameMode.challengeReceive;
        team1 = challenged ? settings.awayTeam : settings.homeTeam;
        team2 = challenged ? settings.homeTeam : settings.awayTeam;
        ShowStaff();
        humanPlayers = settings.controllerTypes.Count(type => type != matchData.controllerType.none);
    }

    private void ShowStaff()
    {
        foreach (var thing in tutorialStaff)
        {
            thing.Active = tutorial;
            if (!tutorial)
                thing.Destroy();
        }

        foreach (var thing in notTutorialStaff)
            thing.Active = !tutorial;
    }

    protected override void OnFirstFrame()
    {
        ChooseTouchPad();
        if (!tutorial)
            powerupsManager = new PowerupsManager(this);
        freeKickDistance = Tagged("freekickdistance");
        freeKickDistance.Active = false;
        FirstPenaltyTutorial = false;
        EventManager.StartListening(GameEvents.FirstTimeEnd, OnFirstTimeEnd, "");
        EventManager.StartListening(GameEvents.FinalPenalties, OnFinalPenalties, "");
        if (!customTime)
            totalTimeSeasson = 60 * matchData.Minutes[(int)matchData.Instance.duration];
        videoInstance = Object.Parent!.Child("VideoPlayer")!.Get<VideoPlayerInstance>()!;

        Wake();

        useVHSIngame = matchData.Instance.VHSFilter = PrefsContainer.Instance.GetChoice("vhs", matchData.Filter.off);
        Time.Scale = initialTimeScale;
        var camera = gameCamera.Transform;
        initialGameCameraTransform = new InitialTransform(camera.Position, camera.Rotation);
        if (!isMultiplayer)
            AssignAllControls();
        ActivateRunningBar();
        if (debugShootingAreas)
            LogShootingAreas();
        if (!tutorial && matchData.Instance.gameMode == matchData.GameMode.tutorialMatchInitial)
            TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.TUTORIAL_MATCH_START);
    }

    /// <summary>Builds the match and enters its first phase.</summary>
    public void Wake()
    {
        var settings = matchData.Instance;
        timeMultiplier = REAL_TOTAL_TIME / SecondsOfAHalf(settings.gameMode);
        FindPitch();
        ShowFirstScore(settings);
        ChooseSides(settings);
        // Not team1 and team2: who answers a challenge plays away, and keeps his kit.
        KitChoice.TellApart(settings.homeTeam, settings.awayTeam, Scenes.Find<stadiumManager>()?.Decide());
        DrawFormations(settings);
        MakeRoomForPeople();
        if (!isMultiplayer)
            InitializePlayersStructures(multiplayer: false);
        EnterFirstPhase();
    }

    /// <summary>Sets the starting score: 0-0, or the challenger's first-half result in a received challenge.</summary>
    private void ShowFirstScore(matchData settings)
    {
        bool continues = settings.gameMode == matchData.GameMode.challengeReceive;
        score = continues ? [settings.partialResultAway, settings.partialResultHome] : [0, 0];
        hudManager = Scenes.Find<HUDManager>()!;
        hudManager.teamScore.Text = score[1].ToString();
        hudManager.teamScore2.Text = score[0].ToString();
    }

    /// <summary>Draws a random formation for each side without a person. The player's own team keeps his, if he has changed sides before a rematch.</summary>
    private void DrawFormations(matchData settings)
    {
        if (!settings.playersTeam.Contains(matchData.playerTeam.away))
            team2.formation = Chance.Int(0, Formations.Count);
        if (!settings.playersTeam.Contains(matchData.playerTeam.home) && !OwnTeam.Is(team1))
            team1.formation = Chance.Int(0, Formations.Count); // not homeTeam: in a received challenge that is the player's own
    }

    private void MakeRoomForPeople()
    {
        if (tutorial)
            maxPlayer = 3;
        players = [new GamePlayer[maxPlayer], new GamePlayer[maxPlayer]];
        gameInput = new Input_Human?[4];
        gameInputIndex = new int[4];
    }

    private void EnterFirstPhase()
    {
        stateMachine = new FiniteStateMachine<GameManagerState>(Object);
        if (tutorial)
        {
            SetState<GameManagerState_TutorialTalk>(null);
            tutorialManager!.Init();
        }
        else
        {
            SetState<GameManagerState_Delay>(FSMData.Delay(then: () => SetState<GameManagerState_Intro>(null)));
            Fade.Instance.SetCovered(true);
        }
    }

    private float SecondsOfAHalf(matchData.GameMode mode) =>
        tutorial ? totalTimeTutorial : mode is matchData.GameMode.seasson or matchData.GameMode.tournament ? totalTimeSeasson : totalTimeChallenge;

    /// <summary>
    /// Decides which controller plays for which side. A match that was started without countries gets the scene's
    /// defaults.
    /// </summary>
    private void ChooseSides(matchData settings)
    {
        const matchData.playerTeam none = matchData.playerTeam.none, home = matchData.playerTeam.home, away = matchData.playerTeam.away;
        if (settings.gameMode == matchData.GameMode.challengeReceive)
        {
            settings.playersTeam = [away, none, none, none];
        }
        else if (settings.gameMode is matchData.GameMode.challenge or matchData.GameMode.seasson or matchData.GameMode.tournament)
        {
            settings.playersTeam = [home, none, none, none];
        }
        else if (team1.country == null || tutorial)
        {
            TakeDefaultCountries(settings.gameMode);
            settings.playersTeam = [p1Human || tutorial ? home : none, p2Human ? away : none, none, none];
            settings.VHSFilter = matchData.Filter.off;
            settings.duration = matchData.Duration.three;
        }
    }

    private void TakeDefaultCountries(matchData.GameMode mode)
    {
        if (tutorial)
        {
            team1.camiseta = team2.camiseta = 0;
            team1.country ??= PlayerSaveData.Instance.GetCountry();
        }

        team1.country ??= homeDefault;
        team2.country = awayDefault;
        if (tutorial && mode == matchData.GameMode.tutorialMatchInitial)
            OwnTeam.BeginWith(team1.country = ScriptableCountry.Load(PrefsContainer.Instance.GetString("tutorial_team", "Argentina")));
    }

    // ---- finding the scene's objects

    private void FindPitch()
    {
        gameCamera = Tagged("MainCamera").Get<GameCamera1>()!;
        AreaLeft = Tagged("AreaLeft");
        AreaRight = Tagged("AreaRight");
        CenterLeft = Tagged("CenterAreaLeft");
        CenterRight = Tagged("CenterAreaRight");
        CenterLeft.Transform.Position = CenterLeft.Transform.Position.Flat();
        CenterRight.Transform.Position = CenterRight.Transform.Position.Flat();

        var balls = new List<Ball>();
        Scenes.FindAll(balls);
        bool isGuest = Object.Parent!.Name == "Guest";
        ball = balls.FindLast(found => isGuest ? found.Object.Name.Contains("guest") : found.Object.Name == "Ball") ?? ball;
    }

    /// <summary>
    /// Finds an object by tag. With two pitches in one scene, "Host" takes the first match and "Guest" the second.
    /// </summary>
    private SceneObject Tagged(string tag)
    {
        var found = new List<SceneObject>();
        Scenes.FindAllByTag(tag, found);
        int number = Object.Parent!.Name == "Guest" ? 1 : 0;
        return number < found.Count ? found[number] : throw new InvalidOperationException($"The match finds nothing with the tag \"{tag}\". Is it in the scene?");
    }

    protected override void OnDestroyed()
    {
        stadium = null;
        instance.Value = null;
        RestoreDificulty();
        EventManager.StopListening(GameEvents.FirstTimeEnd, OnFirstTimeEnd);
        EventManager.StopListening(GameEvents.FinalPenalties, OnFinalPenalties);
        Controls.Connected -= OnControllerConnected;
        Controls.Disconnected -= OnControllerDisconnected;
        Controls.Disconnecting -= OnControllerPreDisconnect;
    }

    private void OnFirstTimeEnd(EventData data) => powerupsManager?.removeActivePowerUps();

    private void OnFinalPenalties(EventData data) => powerupsManager?.removeActivePowerUps();

    /// <summary>A stored position and rotation.</summary>
    public sealed record InitialTransform(Vector3 position, Quaternion rotation);
}
