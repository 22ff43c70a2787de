namespace Sevens.Presentation;

/// <summary>
/// The pause menu: shows the score, opens its panels and leaves the match. It also freezes the match without a menu
/// while a controller is missing.
/// </summary>
[CallOrder(-10)] // update before the panels, so that the press that closes one does not also end the pause
public partial class pauseGame : Component
{
    // ---- set by the scene

    public controllersManager controllersMan = null!;
    public MatchFreeze freeze = null!;
    public SceneObject pauseMenu = null!;
    public SceneObject optionsMenu = null!;

    /// <summary>The HUD.</summary>
    public CanvasGroup gameCanvas = null!;

    /// <summary>The formation panels for two human sides and for one.</summary>
    public SceneObject formacionesTwoMenu = null!;

    public SceneObject formacionesOneMenu = null!;

    /// <summary>The panel for changing sides.</summary>
    public SceneObject sidesMenu = null!;

    /// <summary>Asked before a match is left that costs something.</summary>
    public SceneObject leaveQuestion = null!;

    /// <summary>The menu's buttons, top to bottom.</summary>
    public List<buttonMenu> opciones = [];

    public AppearAnimation? appearAnim;

    // The home side, then the away side.
    public Image plateHome = null!;
    public Image plateAway = null!;
    public Image flagHome = null!;
    public Image flagAway = null!;
    public Label nameHome = null!;
    public Label nameAway = null!;
    public Label pointsHome = null!;
    public Label pointsAway = null!;
    public Label clock = null!;
    public Transform periods = null!; // the marks below the clock: first half, second half, added time
    public Figure dt1Container = null!;
    public Figure dt2Container = null!;
    public Label DTHomeName = null!;
    public Label DTAwayName = null!;

    /// <summary>Both coaches with their names.</summary>
    public SceneObject coaches = null!;

    public float canvasFadeInTime = 0.3f;
    public float canvasFadeOutTime = 0.3f;

    // ---- state

    private bool mayPause;
    private bool isExpected; // pausing will be allowed in a moment
    private bool wasAsked; // and somebody has pressed the button already
    private bool isLeaving;

    /// <summary>The match is frozen.</summary>
    public bool pausedGame => freeze.StandsStill;

    /// <summary>The pause menu is open, or one of its panels.</summary>
    public bool inPauseMenu => freeze.Has(MatchFreeze.Reason.Pause);

    /// <summary>A panel is open, or the match stands still without the menu.</summary>
    [NotCopied]
    public bool inOtherMenu { get; set; }

    [NotCopied]
    public int selectedOption { get; private set; }

    /// <summary>Pausing is allowed.</summary>
    public bool activePause
    {
        get => mayPause;
        set
        {
            mayPause = value;
            isExpected = false;
            TellControls();
        }
    }

    private static SimpleGameManager Game => SimpleGameManager.Instance;

    /// <summary>
    /// Tells the input system whether play is running: Escape then opens the pause, and otherwise means "Back".
    /// </summary>
    private void TellControls() => Controls.InPlay = (mayPause || isExpected) && !pausedGame;

    /// <summary>Pausing will be allowed in a moment. Whoever presses the button until then gets the menu as soon as it is.</summary>
    public void Expect()
    {
        isExpected = true;
        Controls.LetGo(); // the press that has skipped the intro does not ask for the menu
        TellControls();
    }

    protected override void OnFirstFrame()
    {
        NavigableButttonManager.Instance.Enable(true); // the options screen uses focus navigation
        pauseMenu.Active = false;
        updateOptions();
        if (!Game.tutorial)
        {
            Coaches.Greet(Game.team1.country!, dt1Container, DTHomeName);
            Coaches.Greet(Game.team2.country!, dt2Container, DTAwayName);
        }
    }

    protected override void OnDestroyed() => Controls.InPlay = false;

    // ---- input

    protected override void OnFrame()
    {
        if (transitionVideoManager.Instance.playing)
            return;
        if (!Engine.Game.HasFocus)
            overlaySteamActivado();
        else if (freeze.Has(MatchFreeze.Reason.Overlay))
            overlaySteamDesactivado();
        if (leaveQuestion.Active || freeze.Has(MatchFreeze.Reason.Controller | MatchFreeze.Reason.Overlay | MatchFreeze.Reason.Replay))
            return;
        int count = controllersMan.connectedCount;
        for (int id = 0; id < count && !inOtherMenu; id++)
        {
            var person = Controls.Player(id);
            if (inPauseMenu ? ReadMenu(person) : WantsPause(person.Released("Options")))
            {
                Controls.LastUsed = person; // the hints show his buttons
                Toggle();
                return;
            }
        }

        if (inOtherMenu)
            return;
        if (IsEscapeOfNobody && (inPauseMenu || WantsPause(true)))
            Toggle();
        else if (inPauseMenu)
            FollowMouse();
    }

    /// <summary>Four controllers leave the keyboard no seat, but Escape opens and closes the pause all the same.</summary>
    private static bool IsEscapeOfNobody => Controls.KeyReleased(Key.Escape) && !Controls.Players.Any(static person => person.HasKeyboard);

    private bool WantsPause(bool isPressed)
    {
        wasAsked |= (mayPause || isExpected) && isPressed;
        if (!mayPause || !wasAsked)
            return false;
        wasAsked = false;
        return true;
    }

    private void Toggle()
    {
        if (inPauseMenu)
            volverAlJuego();
        else
            pausar();
    }

    /// <returns>True if the player wants to resume.</returns>
    private bool ReadMenu(InputPlayer person)
    {
        if (person.Released("Options") || person.Pressed("Back"))
        {
            MenuInput.Sound("Back");
            return true;
        }

        bool isLesson = Game.tutorial;
        if (person.Pressed(isLesson ? "UILeft" : "UIDown"))
            nextOption(isLesson ? GameEvents.MoveSelection : GameEvents.UINext);
        else if (person.Pressed(isLesson ? "UIRight" : "UIUp"))
            previousOption(isLesson ? GameEvents.MoveSelection : GameEvents.UIPrevious);
        else if (person.Pressed("Select"))
            Choose(selectedOption);
        return false;
    }

    private void FollowMouse()
    {
        int under = opciones.FindIndex(option => Focus.Hovered.Exists() && option.Object == Focus.Hovered.Object);
        if (under < 0 || under == selectedOption)
            return;
        selectedOption = under;
        updateOptions();
    }

    /// <summary>Runs an option; also the mouse click handler.</summary>
    public void Choose(int option)
    {
        if (opciones[option].isInactive())
            return;
        selectedOption = option;
        EventManager.TriggerEvent(GameEvents.UISelect);
        opciones[option].DoAction();
    }

    // ---- options

    public void nextOption(string? sound = null) => Step(1, sound);

    public void previousOption(string? sound = null) => Step(-1, sound);

    private void Step(int by, string? sound)
    {
        if (sound != null)
            EventManager.TriggerEvent(sound);
        selectedOption = (selectedOption + by + opciones.Count) % opciones.Count;
        if (opciones[selectedOption].isInactive())
            selectedOption = (selectedOption + by + opciones.Count) % opciones.Count;
        updateOptions();
    }

    public void updateOptions()
    {
        foreach (var option in opciones)
        {
            if (!option.isInactive())
                option.active();
        }

        if (pauseMenu.Active)
            opciones[selectedOption].highlight();
    }

    // ---- pause and resume

    public void pausar()
    {
        EventManager.TriggerEvent(GameEvents.OnPauseMenu);
        inOtherMenu = false;
        Tweens.Fade(gameCanvas, 0, canvasFadeOutTime).RealTime();
        freeze.Stop(MatchFreeze.Reason.Pause);
        selectedOption = 0;
        ShowMenu();
        updateTeamsAndScore();
        Game.touchControls?.Active = false;
        TellControls();
    }

    public void volverAlJuego()
    {
        if (Game.CurrentState is not (GameManagerState_Goal or GameManagerState_FirstTimeEnd)) // these hide the HUD, and show it again themselves
            Tweens.Fade(gameCanvas, 1, canvasFadeInTime).RealTime();
        if (appearAnim != null)
            appearAnim.PlayBackwards(onRewind);
        else
            onRewind();
        freeze.GoOn(MatchFreeze.Reason.Pause);
        EventManager.TriggerEvent(GameEvents.BackToGame);
        Game.touchControls?.Active = true;
        TellControls();
    }

    public void onRewind() => pauseMenu.Active = false;

    private void ShowMenu()
    {
        pauseMenu.Active = true;
        appearAnim?.Play();
        updateOptions();
    }

    private void updateTeamsAndScore()
    {
        if (Game.tutorial)
            return;
        HUDManager.Show(Game.team1, Game.team2, plateHome, flagHome, nameHome);
        HUDManager.Show(Game.team2, Game.team1, plateAway, flagAway, nameAway);
        pointsHome.Text = Game.score[1].ToString();
        pointsAway.Text = Game.score[0].ToString();
        clock.Text = Game.hudManager.clockText.Text is not "" and var time ? time : Texts.Get("result/penalties"); // a shoot-out has no clock
        periods.Object.Active = Game.tiempos.Object.Active;
        for (int i = 0; i < periods.ChildCount; i++)
            periods.ChildAt(i).Object.Active = Game.tiempos.ChildAt(i).Object.Active;
    }

    // ---- freezing without the menu

    /// <summary>Freezes the match because a controller was disconnected.</summary>
    public void UnconnectedJoystick()
    {
        ShowLeaveQuestion(false); // it would cover the lost-controller dialog
        Stop(MatchFreeze.Reason.Controller);
    }

    public void ConnectedJoystick()
    {
        ShowLeaveQuestion(false);
        GoOn(MatchFreeze.Reason.Controller);
    }

    /// <summary>Freezes the match while another window has the player's keys.</summary>
    public void overlaySteamActivado() => Stop(MatchFreeze.Reason.Overlay);

    public void overlaySteamDesactivado() => GoOn(MatchFreeze.Reason.Overlay);

    private void Stop(MatchFreeze.Reason reason)
    {
        freeze.Stop(reason);
        TellControls();
    }

    private void GoOn(MatchFreeze.Reason reason)
    {
        freeze.GoOn(reason);
        TellControls();
        if (inPauseMenu && pauseMenu.Active)
            updateOptions();
    }

    // ---- panels

    public void ShowOptions()
    {
        if (optionsMenu.Active)
            return;
        Open(optionsMenu);
        EventManager.TriggerEvent(GameEvents.Options);
    }

    public void Formaciones()
    {
        GameSoundManager.Instance?.PlayVoiceFx("voiceFormations", ignoreEndMatch: true);
        Open(checkTeams() ? formacionesTwoMenu : formacionesOneMenu);
    }

    public void Sides() => Open(sidesMenu);

    private void Open(SceneObject panel)
    {
        inOtherMenu = true;
        pauseMenu.Active = false;
        panel.Active = true;
    }

    /// <summary>Closes the panels and returns to the pause menu.</summary>
    public void VolverAMenuPausa()
    {
        inOtherMenu = false;
        formacionesOneMenu.Active = formacionesTwoMenu.Active = sidesMenu.Active = false;
        ShowMenu();
    }

    /// <summary>True if both sides have human players.</summary>
    public static bool checkTeams()
    {
        var teams = matchData.Instance.playersTeam;
        return teams.Contains(matchData.playerTeam.home) && teams.Contains(matchData.playerTeam.away);
    }

    // ---- leaving the match

    /// <summary>Asks first, and says what leaving costs.</summary>
    public void LeaveMatch()
    {
        var settings = matchData.Instance;
        ScreenLayout.Find<Label>(leaveQuestion, "menu/leave warning").Key = settings switch
        {
            { gameMode: matchData.GameMode.intCup } => "nations/leave",
            { coinsMatchCost: 0 } => "menu/leave friendly",
            { rematching: true } => "menu/leave free",
            _ => "menu/leave warning",
        };
        ShowLeaveQuestion(true);
        EventManager.TriggerEvent(GameEvents.ConfirmPopupAppear);
    }

    /// <summary>
    /// Leaves for the competition's screen, where the match can be played again, or else for the main menu. From a rematch it goes back
    /// to the result of the first match.
    /// </summary>
    public void ReturnToMenu() =>
        Salir(matchData.Instance.rematching ? nameof(ScreensUIID.screen_vs_result) : matchData.Instance.CompetitionScreen ?? MenuScene.MainMenu);

    // A coach asks it. The two of the pause hide, as one of them may be the same person.
    private void ShowLeaveQuestion(bool shown)
    {
        leaveQuestion.Active = shown;
        if (coaches.Exists()) // the ball school has another pause menu
            coaches.Active = !shown;
    }

    /// <summary>Closes the question.</summary>
    public void Stay()
    {
        ShowLeaveQuestion(false);
        Controls.LetGo(); // the same press must not choose something in the pause behind it
        EventManager.TriggerEvent(GameEvents.ConfirmPopupCancel);
    }

    /// <summary>Leaves the match for another scene, after an advert if one is due.</summary>
    public void Salir(string exitScene)
    {
        if (isLeaving)
            return;
        isLeaving = true;
        var backend = TavrelBack.Instance;
        if (PlayerSaveData.Instance.removeAdsPurchased || !backend.ADS_IsAdInterstitialAvailable(TavrelBack.ADS_INTERSTITIAL_PLACEMENT))
        {
            BackLogger.Log("!ADS_IsAdAvailable");
            DoSalir(exitScene);
            return;
        }

        BackLogger.Log("ADS_ShowAdInterstitial");
        backend.ADS_ShowAdInterstitial(TavrelBack.ADS_INTERSTITIAL_PLACEMENT, _ => Leave("KvShowAdResponse"), _ => Leave("KvShowAdError"));
        backend.AnalyticsLogEvent(KvAnalytics.EVENT_INTERSTITIAL_AD_WATCHED);

        void Leave(string answer)
        {
            DoSalir(exitScene);
            BackLogger.Log(answer);
        }
    }

    public void DoSalir(string exitScene)
    {
        var settings = matchData.Instance;
        bool isFirstChallenge = TutorialManager.FTUEstep == 2;
        if (isFirstChallenge)
            TutorialManager.TrackTutorialProgress("challenge_exit", onlyInFTUE: false);
        if (settings.gameMode == matchData.GameMode.tutorialMatchInitial)
            TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.TUTORIAL_MATCH_EXIT);
        SayGoodbye();
        PlayerProgressData.Store(); // his goals and tackles count for the missions although he leaves
        if (settings is { gameMode: matchData.GameMode.challengeReceive, rematching: false })
            settings.gameMode = matchData.GameMode.challenge;
        if (!isFirstChallenge)
        {
            transitionVideoManager.Instance.GoToScene(exitScene, null, showInstructions: true);
            return;
        }

        transitionVideoManager.Instance.GoToScene("screen_facebook_login", null, showInstructions: true);
        TutorialManager.TrackTutorialProgress("login_screen_reached", onlyInFTUE: false);
    }

    public void SalirDeTutor()
    {
        if (isLeaving)
            return;
        isLeaving = true;
        if (TutorialManager.FTUEstep > 0)
            TutorialManager.TrackTutorialProgress("exit", onlyInFTUE: false);
        if (matchData.Instance.gameMode == matchData.GameMode.tutorialMatchInitial)
            TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.TUTORIAL_EXIT);
        SayGoodbye();
        transitionVideoManager.Instance.GoToScene("screen_start", null, showInstructions: true);
    }

    private void SayGoodbye()
    {
        freeze.Leave();
        GameSoundManager.Instance?.PlayVoiceFx("voiceExit", ignoreEndMatch: true);
        Game.touchControls?.Active = false;
    }
}
