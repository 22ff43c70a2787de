namespace Sevens.Competitions;

/// <summary>Runs one cup's screen: opens or creates its bracket, and offers the next match, another try or the prize.</summary>
public sealed partial class TournamentManager : Component, IUIStart
{
    /// <summary>Bots fill a short player list up to this length.</summary>
    private const int LeastProfiles = 8;

    /// <summary>Null while no bracket is loaded.</summary>
    public TournamentData? data;

    // ---- from "content/IconsData/tournaments.json"

    public int teams = 8;
    public string jsonName = "";
    public string screenName = "";

    public int rewardHC = 1;
    public string trophieName = "trophie001";

    // ---- the screen

    /// <summary>One row per bracket entry.</summary>
    public TournamentPlayerInfo[] tournamentPlayerInfo = [];

    /// <summary>The bracket with its buttons. The champion's board replaces it.</summary>
    public SceneObject bracket = null!;

    public SceneObject buttonPlay = null!;

    /// <summary>Shown until the rivals have arrived.</summary>
    public SceneObject waiting = null!;

    public Label stageText = null!;
    public SceneObject onLoseButtons = null!;

    /// <summary>"Replay match" and "Start new cup".</summary>
    public Button[] advertButtons = [];

    public Button buttonLeave = null!;
    public SceneObject championButton = null!;

    /// <summary>A rewarded advert has already run during this visit.</summary>
    private bool loaded;

    /// <summary>The cup was ended during this visit. A new one must be bought first.</summary>
    private bool isClosed;

    private static matchData Settings => matchData.Instance;

    private CompetitionFile File => CompetitionFile.OfCup(jsonName);

    // Opens at once, so that the screen slides in with its rows filled.
    protected override void OnEnabled()
    {
        loaded = false;
        isClosed = false;
        data = null;
        ResetAll();
        Open();
    }

    public void OnMenuReady()
    {
        if (data == null && !isClosed)
            Open();
    }

    private void Open()
    {
        data = File.Load(text => TournamentData.Parse(text, teams));
        if (data == null)
            CreateTournament();
        else
            RestartBoard();
    }

    // ---- the file

    /// <summary>Writes the new cup once the rivals have arrived, even if the player has left the screen by then.</summary>
    public void CreateTournament()
    {
        data = null;
        Rivals.Fetch(File.Name, players =>
        {
            LoadData(Rivals.FillUp(players, LeastProfiles));
            SaveData();
            if (IsAlive && Object.Shown)
                RestartBoard();
        });
    }

    public void LoadData(PlayerInfoAux[] opponents)
    {
        for (int i = 0; i < teams - 1; i++)
            GetCountry(i, opponents);
        data = TournamentData.Create(teams, opponents);
    }

    public string GetCountry(int index, PlayerInfoAux[] opponents) => Rivals.MakeCountryUnique(index, opponents);

    public void SaveData() => File.Save(data!);

    public PlayerInfoAux GetPlayerInfoAux(int team) => data!.GetProfile(team);

    private void Erase()
    {
        DropUnbookedResults();
        File.Delete();
        data = null;
    }

    /// <summary>While the disk is full, results stay unbooked. They must not count again in a stage that is replayed, or in the next cup.</summary>
    private void DropUnbookedResults()
    {
        if (PlayerSaveData.Instance.unbooked.RemoveAll(result => result.competition == screenName) > 0)
            PlayerSaveData.Instance.Save();
    }

    // ---- the bracket

    public void RestartBoard()
    {
        ResetAll();
        var cup = data!;
        for (int entry = 0; entry < cup.StageStart + cup.StageSize; entry++)
        {
            var row = tournamentPlayerInfo[entry];
            row.Object.Active = true;
            row.FillWithPlayer(GetPlayerInfoAux(cup.TeamAt(entry)), cup.TeamAt(entry));
            row.Paint(isOwn: cup.TeamAt(entry) == 0, cup.HasLost(entry));
            if (entry < cup.StageStart)
                row.FillWithScore(cup.GoalsAt(entry), cup.PenaltiesAt(entry));
        }

        waiting.Active = false;
        stageText.Key = cup.StageKey;
        buttonPlay.Active = cup.HasMatchToPlay;
        foreach (var button in advertButtons)
            button.Interactable = !loaded && RewardedAdvert.IsAvailable;
        onLoseButtons.Get<ScreenLayout>()!.First = advertButtons[0].Interactable ? advertButtons[0] : buttonLeave;
        onLoseButtons.Active = !cup.IsPlayerIn;
        if (cup.IsPlayerIn && !cup.HasMatchToPlay)
        {
            bracket.Active = false;
            championButton.Active = true;
            EventManager.TriggerEvent(GameEvents.SfxTournamentWin);
        }
    }

    public void ResetAll()
    {
        foreach (var row in tournamentPlayerInfo)
        {
            row.Reset();
            row.Object.Active = false;
        }

        bracket.Active = waiting.Active = true;
        buttonPlay.Active = onLoseButtons.Active = championButton.Active = false;
    }

    // ---- buttons

    /// <summary>Makes this cup's next match the one to be played. "Play" runs it, since another mode may have chosen a rival meanwhile.</summary>
    public void PrepareOpponent()
    {
        Settings.tournamentScreen = screenName;
        Settings.tournamentStage = data!.matchInstance;
        Settings.tournamentStageKey = data.StageKey;
        Settings.tournamentOpponentId = data.TeamAt(data.StageStart + 1);
        Rivals.Current = GetPlayerInfoAux(Settings.tournamentOpponentId);
        Settings.awayTeam.country = ScriptableCountry.FindOrFirst(Rivals.Current.country);
    }

    public void OnButtonChampion()
    {
        if (isClosed)
            return;
        string title = "tournament" + jsonName;
        if (PlayerSaveData.Instance.UnlockTournament(title))
            CompetitionCard.NoteUnlocked(title);
        PlayerProgressData.SetTrophieWinned(trophieName);
        File.NotePrize();
        Money.GiveBills(rewardHC);
        PlayerProgressData.WinCup();
        PlayerProgressData.Store();
        TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.EVENT_TOURNAMENT_WON, new KvEventParameter(KvAnalytics.PARAM_TOURNAMENT_NAME, jsonName));
        OnExit();
    }

    /// <summary>Abandons the cup.</summary>
    public void OnExit()
    {
        Erase();
        isClosed = true;
        LoadMultipleScenes.Current!.GoToScreen(ScreensUIID.screen_tournament_select, false);
    }

    public void OnRestart() => ShowAd(OnRestartDone);

    public void OnContinue() => ShowAd(OnContinueDone);

    /// <summary>At most one advert per visit of the screen.</summary>
    public void ShowAd(Action action)
    {
        if (loaded)
            return;
        // Analytics counts these adverts under the location of "Double it!"; kept on purpose.
        RewardedAdvert.Show("duplicate_coins", null, () =>
        {
            if (loaded || !IsAlive || data == null)
                return;
            loaded = true;
            action();
        });
    }

    public void OnRestartDone()
    {
        File.NotePayment(); // with the advert
        PlayerSaveData.Instance.Save();
        Erase();
        ResetAll();
        CreateTournament();
    }

    /// <summary>The lost stage becomes the current one again.</summary>
    public void OnContinueDone()
    {
        data!.matchInstance--;
        DropUnbookedResults();
        SaveData();
        RestartBoard();
    }
}
