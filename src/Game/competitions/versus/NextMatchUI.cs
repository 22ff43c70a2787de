namespace Sevens.Competitions;

/// <summary>
/// The panel before a league, cup, tour or challenge match: mode, costs, flags and both captains. It also puts the rival into the
/// match settings. Without <see cref="headerText"/> and <see cref="useModels"/> it is the league screen's small preview.
/// </summary>
public sealed class NextMatchUI : Component, IUIStart
{
    /// <summary>Seconds of waiting for the league or the rival's country before the log says so.</summary>
    private const float Patience = 2;

    public SceneObject? buttonPlayLocal;

    /// <summary>Answers a received challenge.</summary>
    public SceneObject? buttonPlayAway;

    /// <summary>Carries the <see cref="TimeCounter"/> of a received challenge.</summary>
    public SceneObject? timer;

    public LigueManager ligueManager = null!;
    public Label? headerText;
    public Label? scoreText;
    public Label? matchCostEnergy;
    public Label? matchCostCoins;

    /// <summary>League: the rival comes from the schedule, not from <see cref="Rivals.Current"/>. Other modes: the flags stay as they are.</summary>
    public bool forceNextFlags;

    public bool useModels = true;

    // ---- left and right

    public Image team1 = null!, team2 = null!;
    public Label name1 = null!, name2 = null!;

    /// <summary>Division badges.</summary>
    public Image? level1, level2;

    public FigureView figure1 = null!, figure2 = null!;
    public ChangeShirt switcher1 = null!, switcher2 = null!;

    private bool loaded;
    private float waited;

    private static matchData Settings => matchData.Instance;

    /// <summary>The challenger stands on the left, so whoever answers stands on the right.</summary>
    private static bool IsOwnRight => Settings.gameMode == matchData.GameMode.challengeReceive;

    /// <summary>False when the menu was opened directly at this screen: no mode has set a match up.</summary>
    private static bool HasPreviousScreen => !string.IsNullOrEmpty(LoadMultipleScenes.Current?.OldScreen);

    public void OnMenuReady()
    {
        Settings.rematching = false;
        if (loaded && useModels)
            DressCaptains(); // the shop that has just closed may have changed his clothes
    }

    protected override void OnEnabled() => SetUp();

    public void SetUp()
    {
        loaded = false;
        waited = 0;
        if (headerText != null)
        {
            OwnTeam.SetAsHome();
            ligueManager.liguenumber = Settings.seasonActualNumber;
            ligueManager.teams = Settings.seasonNumberOfTeams;
            ShowMode();
        }
    }

    // Tries every frame until the league or the rival is there.
    protected override void OnLateFrame()
    {
        if (loaded)
            return;
        loaded = !useModels || Settings.gameMode == matchData.GameMode.seasson ? LoadSeasson() : Load();
        if (!loaded && useModels && waited <= Patience && (waited += Time.Delta) > Patience)
            Log.Warning($"The versus panel has no rival for the mode {Settings.gameMode}: the league is not loaded, or the away team has no country.");
    }

    private void ShowMode()
    {
        headerText!.Key = Settings.gameMode switch
        {
            matchData.GameMode.seasson => "current season",
            matchData.GameMode.challengeReceive => "challenge received",
            matchData.GameMode.challenge => "challenge",
            matchData.GameMode.tournament => "Tournament",
            matchData.GameMode.worldtour => "world tour",
            _ => headerText.Key,
        };
        scoreText!.Text = IsOwnRight ? $"{Settings.partialResultHome} - {Settings.partialResultAway}" : "";
        timer!.Active = IsOwnRight;
        buttonPlayLocal!.Active = HasPreviousScreen && !IsOwnRight;
        buttonPlayAway!.Active = HasPreviousScreen && IsOwnRight;
        switcher1.Object.Active = HasPreviousScreen && !IsOwnRight;
        switcher2.Object.Active = HasPreviousScreen && IsOwnRight;
        PlainRival.RestoreDifficulty();
        MatchCost.Apply();
        matchCostEnergy!.Text = Settings.energyMatchCost.ToString();
        matchCostCoins!.Text = Settings.coinsMatchCost.ToString();
    }

    private bool LoadSeasson()
    {
        if (!ligueManager.IsDataLoaded())
            return false;
        var rival = forceNextFlags ? ligueManager.GetNextMatch() : Rivals.Current;
        Present(rival, ScriptableCountry.FindOrFirst(rival.country), showsFlags: true);
        return true;
    }

    private bool Load()
    {
        if (Settings.awayTeam.country is not { } country)
            return false;
        Present(Rivals.Current, country, showsFlags: !forceNextFlags);

        // Not when enabled: the counter is enabled after the panel, and starts its default time then.
        if (IsOwnRight)
            timer?.Get<TimeCounter>()!.SetTime(ConexionManager.instance?.GetMatchTime(Settings.challengeID ?? "") ?? -1, null);
        return true;
    }

    private void Present(PlayerInfoAux rival, ScriptableCountry country2, bool showsFlags)
    {
        bool isOwnRight = useModels && IsOwnRight;
        Side(isOwnRight, Rivals.OwnCountry, Rivals.OwnName, PlayerSaveData.Instance.lvl);
        Side(!isOwnRight, country2, Rivals.NameOf(rival), rival.lvl);
        if (useModels)
            CheckModels(country2);

        void Side(bool isRight, ScriptableCountry country, string name, int level)
        {
            if (showsFlags)
                (isRight ? team2 : team1).Sprite = useModels ? country.LargeFlag : country.uiFlag;
            (isRight ? name2 : name1).Text = name;
            (isRight ? level2 : level1)?.Sprite = Divisions.Badge(level);
        }
    }

    private void CheckModels(ScriptableCountry country2)
    {
        GetSavedData.SetAccessoriesData();
        ConexionManager.instance?.LoadOpponent();
        Settings.awayTeam.country = country2;
        switcher1.player = switcher2.player = (IsOwnRight ? figure2 : figure1).dresser;
        DressCaptains();
    }

    /// <summary>Shows the kits that the match will use. Runs again after the player has switched his.</summary>
    public void DressCaptains()
    {
        matchData.Team own = Settings.homeTeam, rival = Settings.awayTeam;
        rival.camiseta = own.camiseta == 0 ? 1 : 0;
        int stadium = Math.Clamp(Settings.items[IsOwnRight ? 1 : 0].stadium, 0, SoccerIngame.Stadiums.Length - 1);

        // The rival changes his kit, also as the host of a received challenge: the player keeps the kit he chose.
        KitChoice.DressComputer(own, rival, Resources.Need<ScriptableStadium>("Stadiums/" + SoccerIngame.Stadiums[stadium]));
        (IsOwnRight ? figure2 : figure1).dresser.initialSetupCustom(own.country!, 0, own.camiseta, own.camisetaArquero);
        (IsOwnRight ? figure1 : figure2).dresser.initialSetupCustom(rival.country!, 1, rival.camiseta, rival.camisetaArquero);
        FigureView.ShrinkBelowPurse(figure1, figure2);
    }
}
