namespace Sevens.Tutorial;

/// <summary>
/// The guided first run in the menus. At step 1 the start screen offers the school or a quick match, and after the school it allows "Play" only.
/// At step 2, after the first match, the coach introduces the captain; the next arrival in the start screen ends the flow.
/// </summary>
public static class FirstRun
{
    /// <summary>Preference: 1 once a first run has begun on this device, so that the next start is an ordinary one.</summary>
    public const string BegunKey = "tutorial";

    /// <summary>Preference: 1 while the choice between the school and a quick match waits for an answer, also after the game was quit.</summary>
    private const string OfferKey = "school offer";

    private const int CoverOrder = 5; // above every piece, below the pop-ups

    /// <summary>The player has still to choose between the school and a quick match.</summary>
    public static bool IsOffering => TutorialManager.FTUEstep == 1 && IsOfferOpen;

    private static bool IsOfferOpen
    {
        get => PrefsContainer.Instance.GetInt(OfferKey, 0) != 0;
        set => PrefsContainer.Instance.SetInt(OfferKey, value ? 1 : 0);
    }

    /// <summary>True from the first run's start until the first counted match. Some buttons of the start screen stay hidden so long.</summary>
    /// <param name="wasNewcomer">The caller's last answer: it remembers the first run after the game mode has changed.</param>
    public static bool IsNewcomer(bool wasNewcomer) =>
        (wasNewcomer || matchData.Instance.gameMode == matchData.GameMode.tutorialMatchInitial) && PlayerSaveData.Instance.matchCounter < 1;

    public static void Register()
    {
        TutorialMenuDialog.Register();
        MenuScene.Extend(ComponentUIID.main_buttons, GuideStartScreen);
        MenuScene.Extend(ComponentUIID.customization_name, static piece => piece.Root.Add<ShowPopupTutorial>(static word => word.text = "first run/captain"));
    }

    /// <summary>The easy controls are for the school.</summary>
    public static void Begin()
    {
        TutorialManager.FTUEstep = 1;
        PlayerSaveData.Instance.easyController = true;
        IsOfferOpen = true;
    }

    /// <summary>For later starts: a player who quit without an answer is not asked again, and counts as one who skips the school.</summary>
    public static void CloseOffer()
    {
        if (IsOfferOpen)
            UseFullControls();
    }

    public static void GoToSchool()
    {
        IsOfferOpen = false;
        Enter(SoccerTutorial.Name);
    }

    /// <summary>A player who skips the school gets the full controls.</summary>
    public static void SkipSchool()
    {
        UseFullControls();
        PlayFirstMatch();
    }

    private static void UseFullControls()
    {
        PlayerSaveData.Instance.easyController = false;
        PlayerSaveData.Instance.Save();
        IsOfferOpen = false;
    }

    private static void PlayFirstMatch()
    {
        QuickMatch.Fill();
        controllersManager.SeatAlone();
        Enter(SoccerIngame.Name);
    }

    private static void Enter(string scene)
    {
        matchData.Instance.gameMode = matchData.GameMode.tutorialMatchInitial;
        transitionVideoManager.GoTo(scene);
    }

    private static void GuideStartScreen(MenuPiece piece)
    {
        piece.Root.Add<FirstRunEnd>();
        if (IsOffering)
        {
            piece.Root.Add<ShowPopupTutorial>(static offer =>
            {
                offer.text = "first run/offer";
                offer.tutorialStep = 1;
            });
        }
        else if (TutorialManager.FTUEstep == 1)
        {
            LockAllButPlay(piece);
        }
    }

    private static void LockAllButPlay(MenuPiece piece)
    {
        piece.Place("hints").Active = false; // they name shortcuts that are locked; the cover has its own
        var cover = piece.Layout("screen_start_first_run");
        cover.Object.Add<Canvas>(static canvas => canvas.Order = CoverOrder);
        var play = cover.Find<Button>("menu/play");
        play.Clicked.Add(PlayFirstMatch);
        play.Left = play.Right = play.Up = play.Down = play;
        cover.Object.Active = false;

        piece.Root.Add<ForceToPressButton>(quit => quit.button = piece.Root.Get<BackButtonHandler>()!.Back);
        var padlock = piece.Root.Add<ForceToPressButton>(padlock => padlock.button = play);
        piece.Root.Add<ShowPopUpTutorialAndBlock>(block =>
        {
            block.cover = cover.Object;
            block.forceToPressButton = padlock;
        });
    }
}
