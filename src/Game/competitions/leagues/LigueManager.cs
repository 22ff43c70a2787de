using System.Globalization;

namespace Sevens.Competitions;

/// <summary>
/// The rules of a league season: a single round robin with a deadline for each match day. All managers with the same
/// <see cref="liguenumber"/> share one season. Only an enabled manager opens or creates it when the menu is ready.
/// </summary>
public sealed class LigueManager : Component, IUIStart
{
    public const int NUM_SEASONS = 3;

    /// <summary>Fixed, so that the file stays readable when the region setting changes.</summary>
    public const string DateFormat = "yyyy-MM-dd HH:mm:ss";

    /// <summary>Enough profiles for the largest league, of 20 teams.</summary>
    private const int LeastProfiles = 19;

    private const int MostRandomGoals = 3;

    private static readonly GameSlot<LigueData?[]> data = new(static () => new LigueData?[NUM_SEASONS + 1]);

    public int liguenumber = 1;

    /// <summary>Even, at most 20.</summary>
    public int teams = 8;

    public string screenName = "";

    /// <summary>Opening the season also makes it the one that the next match counts for.</summary>
    public bool updateLigueNumber;

    /// <summary>The loaded seasons by league number; entry 0 is unused.</summary>
    public static LigueData?[] Data => data.Value;

    /// <summary>Hard coins for the champion.</summary>
    public int Prize => PrizeOf(liguenumber);

    public static int PrizeOf(int league) => league switch
    {
        1 => ValuesUtility.Instance.seassonWinHCOne,
        2 => ValuesUtility.Instance.seassonWinHCTwo,
        3 => ValuesUtility.Instance.seassonWinHCThree,
        _ => 0,
    };

    /// <summary>Only for a loaded season.</summary>
    public LigueData Season => Data[liguenumber]!;

    private CompetitionFile File => CompetitionFile.OfLeague(liguenumber);

    /// <summary>A disabled manager, for screens that use a running season but must never create one.</summary>
    public static LigueManager AddPassive(SceneObject owner) => owner.Add<LigueManager>(static manager => manager.Enabled = false);

    public void OnMenuReady()
    {
        if (!Enabled)
            return;
        if (updateLigueNumber)
        {
            var settings = matchData.Instance;
            settings.seasonScreen = screenName;
            settings.seasonActualNumber = liguenumber;
            settings.seasonNumberOfTeams = teams;
        }

        if (TryLoad())
            RestartBoard();
        else
            CreateLigue();
    }

    // ---- the file

    public bool IsDataLoaded() => Data[liguenumber] != null;

    /// <summary>Reads the file unless the season is in memory. False when there is no season.</summary>
    public bool TryLoad() => (Data[liguenumber] ??= File.Load(text => LigueData.Parse(text, teams))) != null;

    /// <summary>Starts a new season once the rivals have arrived, even if the player has left the screen by then.</summary>
    public void CreateLigue()
    {
        Data[liguenumber] = null;
        Rivals.Fetch(File.Name, players =>
        {
            LoadData(Rivals.FillUp(players, LeastProfiles));
            ResetTime();
            RestartBoard();
        });
    }

    public void LoadData(PlayerInfoAux[] playersInfo)
    {
        for (int i = 0; i < teams - 1; i++)
            GetCountry(i, playersInfo);
        Data[liguenumber] = LigueData.Create(teams, playersInfo);
    }

    public string GetCountry(int index, PlayerInfoAux[] playersInfo) => Rivals.MakeCountryUnique(index, playersInfo);

    public void SaveData() => File.Save(Season);

    public void EraseData()
    {
        File.Delete();
        Data[liguenumber] = null;
    }

    /// <summary>Redraws this league's screen, if it is shown.</summary>
    public void RestartBoard()
    {
        if (!IsAlive || !IsDataLoaded() || Object.GetBelow<LigueToolHandler>() is not { Object.Shown: true } table)
            return;
        table.ReStart();
        Object.GetBelow<NextMatchUI>()?.SetUp();
    }

    // ---- the schedule

    public bool IsSeassonEnded() => IsDataLoaded() && Season.matchDay + 1 >= teams;

    public PlayerInfoAux GetNextMatch() => GetPlayerInfo(Pairings()[0].B);

    /// <summary>The default profile for an index outside the season.</summary>
    public PlayerInfoAux GetPlayerInfo(int index) => index >= 0 && index < teams ? Season.GetProfile(index) : new PlayerInfoAux();

    /// <summary>Makes the current day's match the one to be played.</summary>
    public void UpdateNextOpponent()
    {
        Rivals.Current = GetNextMatch();
        matchData.Instance.seassonDay = Season.matchDay;
    }

    /// <summary>The current day's matches by the circle method: team 0 stays, the others rotate. The player's comes first.</summary>
    internal (int A, int B)[] Pairings()
    {
        return [.. Enumerable.Range(0, teams / 2).Select(k => (TeamAt(k), TeamAt(teams - 1 - k)))];

        int TeamAt(int place) => place == 0 ? 0 : (place + Season.matchDay - 1) % (teams - 1) + 1;
    }

    // ---- results

    /// <summary>Records the current match day: the player's result, and random ones for the rest. The caller saves.</summary>
    public void SimulateMatchs(int ownScore, int otherScore)
    {
        if (IsSeassonEnded())
            return;
        var pairings = Pairings();
        int rival = pairings[0].B;
        Record(0, ownScore, rival, otherScore);
        SeassonResult.GetInstance().Note(Season.CountryOf(0), ownScore, Season.CountryOf(rival), otherScore);
        foreach (var (a, b) in pairings[1..])
            RandomMatch(a, b);
        Season.matchDay++;
        StartPeriod();
    }

    public void RandomMatch(int indexA, int indexB) => Record(indexA, Chance.Int(0, MostRandomGoals + 1), indexB, Chance.Int(0, MostRandomGoals + 1));

    public void UpdatePlayerStats(int index, int gfavor, int gagainst)
    {
        (gfavor > gagainst ? Season.win : gfavor < gagainst ? Season.lose : Season.draw)[index]++;
        Season.goalDif[index] += gfavor - gagainst;
    }

    private void Record(int a, int goalsOfA, int b, int goalsOfB)
    {
        Log.Info($"League {liguenumber}, day {Season.matchDay}: {Season.CountryOf(a)} {goalsOfA} vs {Season.CountryOf(b)} {goalsOfB}");
        UpdatePlayerStats(a, goalsOfA, goalsOfB);
        UpdatePlayerStats(b, goalsOfB, goalsOfA);
    }

    // ---- the table

    /// <summary>Sorted; null when no season is loaded.</summary>
    public List<TeamSeassonData>? GetSeassonData() => !IsDataLoaded() ? null : SortTeams(
    [
        .. Enumerable.Range(0, teams).Select(i => new TeamSeassonData(
            TavrelBack.GetPrettyDisplayName(Season.userName[i], "", "", allowSpaces: true), Season.CountryOf(i), Season.hublineId[i] ?? "",
            Season.win[i], Season.draw[i], Season.lose[i], Season.goalDif[i], i)),
    ]);

    /// <summary>By points, then goal difference. The sort is stable, so the player stands above every team he ties with.</summary>
    public static List<TeamSeassonData> SortTeams(List<TeamSeassonData> rows) =>
        [.. rows.OrderByDescending(static row => row.points).ThenByDescending(static row => row.goalDif)];

    // ---- the deadline

    /// <summary>Seconds left to play the current match day; negative when the deadline has passed.</summary>
    public double GetTimeToMatch()
    {
        var now = TavrelBack.Instance.GetServerDateTimeNow();
        if (LastMatchDate() is not { } saved || saved > now) // the clock was wrong when it was saved
            ResetTime();
        return (LastMatchDate()!.Value.AddMinutes(ValuesUtility.Instance.seassonMinutesPerMatch) - now).TotalSeconds;
    }

    /// <summary>Starts a full period now, and saves.</summary>
    public void ResetTime()
    {
        StartPeriod();
        SaveData();
    }

    private void StartPeriod() => Season.lastMatchDate = TavrelBack.Instance.GetServerDateTimeNow().ToString(DateFormat, CultureInfo.InvariantCulture);

    private DateTime? LastMatchDate() =>
        DateTime.TryParseExact(Season.lastMatchDate, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : null;

    /// <summary>One row of the table.</summary>
    /// <param name="numberId">The team's index in the season: 0 for the player.</param>
    public readonly record struct TeamSeassonData(string displayName, string country, string hublineId, int wins, int draw, int loses, int goalDif, int numberId)
    {
        public int points => 3 * wins + draw;

        /// <summary>The player's row follows his current name, not the one stored at the start of the season.</summary>
        public string ShownName => numberId == 0 ? Rivals.OwnName : displayName;

        public ScriptableCountry ShownCountry => ScriptableCountry.FindOrFirst(country);
    }
}
