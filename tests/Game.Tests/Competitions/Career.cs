namespace Sevens.Tests.Competitions;

/// <summary>A connected game on a temporary data folder, in which matches end with the score that a test asks for.</summary>
public sealed class Career : IDisposable
{
    private readonly TestFolder folder = new();
    private int starts;

    public Career() => Start(new HeadlessPlatform().StartTime);

    public TestMenu Menu { get; private set; } = null!;

    public string SaveFile => Path.Combine(folder.Path, "items.bin");

    public static PlayerSaveData Save => PlayerSaveData.Instance;

    /// <summary>Ends the game without a further save, and starts it again on the start screen.</summary>
    public void Restart(TimeSpan later = default)
    {
        var now = Menu.Platform.UtcNow;
        Quit();
        Start(now + later);
    }

    /// <summary>Kills the game, and starts it again on the start screen.</summary>
    /// <param name="olderSave">Replaces the save file: the last writes before the kill did not reach it.</param>
    public void Kill(TimeSpan later = default, byte[]? olderSave = null)
    {
        if (olderSave != null)
            File.WriteAllBytes(SaveFile, olderSave);
        Start(Menu.Platform.UtcNow + later);
    }

    public void Dispose()
    {
        Quit();
        folder.Dispose();
    }

    /// <summary>From the start screen by pad; buys the league and skips its intro if it is new.</summary>
    public void OpenLeague(int number = 1)
    {
        OpenCard("menu/league", number);
        if (Menu.Focused == "kick-off")
            Menu.Press(PadButton.South);
    }

    public void OpenCup(int number = 1) => OpenCard("menu/cup", number);

    public void OpenTour()
    {
        Menu.Flow.GoToScreen(ScreensUIID.screen_world_tour);
        Menu.Settle();
    }

    /// <summary>Opens the first league, the first cup or the tour.</summary>
    /// <param name="mode">"league", "cup" or "tour".</param>
    public void Open(string mode)
    {
        if (mode == "league")
            OpenLeague();
        else if (mode == "cup")
            OpenCup();
        else
            OpenTour();
    }

    /// <summary>From a league's, cup's or the tour's screen to the versus panel.</summary>
    public void GoToPanel()
    {
        Menu.Choose("play");
        Menu.Until(() => Menu.Screen == "screen_vs");
        DismissConnectionNotice();
    }

    /// <summary>From the versus panel onto the pitch.</summary>
    public SimpleGameManager KickOff()
    {
        Menu.Press(PadButton.South);
        return WaitForMatch();
    }

    public SimpleGameManager WaitForMatch()
    {
        Menu.Until(static () => Scenes.Find<SimpleGameManager>()?.CurrentState != null && !transitionVideoManager.Instance.playing);
        return SimpleGameManager.Instance;
    }

    /// <summary>Blows the final whistle and waits for the result screen.</summary>
    public void Whistle(int own, int rival, int ownPenalties = 0, int rivalPenalties = 0)
    {
        var match = SimpleGameManager.Instance;

        // score[1] counts the goals of the club that began on side 0.
        match.score = match.team1 == matchData.Instance.homeTeam ? [rival, own] : [own, rival];
        (match.GetPenaltiesMgr().homeScore, match.GetPenaltiesMgr().awayScore) = (ownPenalties, rivalPenalties);
        match.SetState<GameManagerState_End>(FSMData.End(delay: 0));
        Menu.WaitForMenu();
    }

    /// <summary>Presses "Go on" on the result screen and dismisses any offer that follows.</summary>
    public void Next()
    {
        Menu.Choose("next");
        Menu.Until(() => Menu.Screen != "screen_vs_result", limit: 60);
        Menu.Seconds(0.5f);
        Menu.Flow.CloseAllPoPUp(start: true);
        Menu.Settle();
    }

    /// <summary>One whole match, from the competition's screen and back to it.</summary>
    public void Play(int own, int rival, int ownPenalties = 0, int rivalPenalties = 0)
    {
        GoToPanel();
        KickOff();
        Whistle(own, rival, ownPenalties, rivalPenalties);
        Next();
    }

    private void OpenCard(string door, int number)
    {
        Menu.Choose(door);
        Menu.Choose($"card {number}");
        if (Menu.PopUp == "popupYesNoRight")
            Menu.Choose("yes");
        Menu.Until(() => !Rivals.IsFetchingFor($"ligue{number}.json") && !Rivals.IsFetchingFor($"t{number}.json"));
        DismissConnectionNotice();
    }

    private void DismissConnectionNotice()
    {
        Menu.Settle();
        if (Scenes.Find<ConnectionPopUps>()?.Shown != null)
            Menu.Press(PadButton.South);
    }

    private void Start(DateTime now)
    {
        Menu = TestMenu.Start(new HeadlessPlatform { DataFolder = folder.Path, StartTime = now }, seed: (ulong)++starts);
        TavrelBack.Instance.BackendSeed = starts;
        bool isReady = false;
        ConexionManager.Make().ConexionManagerStart(() => isReady = true);
        Menu.Until(() => isReady);
        Menu.Load("screen_start");
    }

    private void Quit()
    {
        Game.Quit();
        Menu.Frames(1);
    }
}
