namespace Sevens.Competitions;

/// <summary>Opponents for leagues, cups and the tour. Everything here also works without a connection or with a failing backend.</summary>
internal static class Rivals
{
    private static readonly GameSlot<PlayerInfoAux> offline = new(static () => new PlayerInfoAux());

    /// <summary>Callbacks waiting for the player list, by the competition's file name.</summary>
    private static readonly GameSlot<Dictionary<string, Action<PlayerInfoAux[]>>> waiting = new(static () => []);

    /// <summary>The opponent of the next or current match.</summary>
    public static PlayerInfoAux Current
    {
        get => ConexionManager.instance?.opponentInfo ?? offline.Value;
        set
        {
            offline.Value = value;
            ConexionManager.instance?.opponentInfo = value;
        }
    }

    public static ScriptableCountry OwnCountry => OwnTeam.Country;

    public static string OwnName => PlayerName ?? OwnCountry.TranslatedName;

    /// <summary>Null until he has one.</summary>
    public static string? PlayerName => TavrelBack.Instance.CurrentPlayer switch
    {
        { displayName.Length: > 0 } player => player.displayName,
        { username.Length: > 0 } player => player.username,
        _ => PlayerSaveData.Instance.name is not "" and var name ? name : null,
    };

    /// <summary>Null if the match has no named rival, as in quick matches and on the sofa.</summary>
    public static string? RivalName => matchData.Instance.CompetitionScreen != null && NameOf(Current) is not "" and var name ? name : null;

    public static string NameOf(PlayerInfoAux rival) => TavrelBack.GetPrettyDisplayName(rival.displayName, rival.username, "", allowSpaces: true);

    /// <summary>A copy that may be changed: the connection's own profiles are shared by all modes.</summary>
    public static PlayerInfoAux Copy(PlayerInfoAux profile) => JsonRecord.Read<PlayerInfoAux>(JsonRecord.Write(profile));

    /// <summary>The competition's file follows when the player list arrives.</summary>
    public static bool IsFetchingFor(string fileName) => waiting.Value.ContainsKey(fileName);

    /// <summary>
    /// Answers with copies of the active players in random order, or with none if the backend fails. Those come first who play in the fewest other running
    /// competitions. A second request for the same file replaces the first.
    /// </summary>
    public static void Fetch(string fileName, Action<PlayerInfoAux[]> onReady)
    {
        bool isAsked = IsFetchingFor(fileName);
        waiting.Value[fileName] = onReady;
        if (isAsked)
            return;
        if (ConexionManager.instance is { } connection)
            connection.GetActivePlayers(Answer, () => Answer([]));
        else
            Answer([]);

        void Answer(PlayerInfoAux[] players)
        {
            if (!waiting.Value.Remove(fileName, out var callback))
                return;
            players = Array.ConvertAll(players, Copy);
            ArrayUtils.Shuffle(players);
            var engaged = PlayersBeside(fileName).ToLookup(static id => id);
            callback([.. players.OrderBy(player => engaged[player.hublineID].Count())]);
        }
    }

    /// <summary>The ids of all who play in the other running leagues and cups; whoever plays in two is there twice.</summary>
    private static IEnumerable<string?> PlayersBeside(string fileName)
    {
        var leagues = CompetitionLists.Leagues.Select(static league => (File: CompetitionFile.OfLeague(int.Parse(league.seasonJsonName)), league.teams));
        var cups = CompetitionLists.Cups.Select(static cup => (File: CompetitionFile.OfCup(cup.tournamentJsonName), cup.teams));
        return
        [
            .. leagues.Where(IsOther).SelectMany(static it => it.File.Peek(text => LigueData.Parse(text, it.teams))?.hublineId ?? []),
            .. cups.Where(IsOther).SelectMany(static it => it.File.Peek(text => TournamentData.Parse(text, it.teams))?.hublineId ?? []),
        ];

        bool IsOther((CompetitionFile File, int) it) => it.File.Name != fileName;
    }

    /// <summary>Pads the list with bots, whose names are drawn like a new player's.</summary>
    public static PlayerInfoAux[] FillUp(PlayerInfoAux[] players, int count) =>
        [.. players, .. Enumerable.Range(0, Math.Max(0, count - players.Length)).Select(static _ => new PlayerInfoAux { displayName = RandomNameHelper.GetRandomName() })];

    /// <summary>Gives the profile the first free country if an earlier one has its country. On purpose, the player's own is not checked.</summary>
    public static string MakeCountryUnique(int index, PlayerInfoAux[] profiles)
    {
        var taken = profiles.Take(index).Select(static profile => profile.country).ToHashSet();
        if (taken.Contains(profiles[index].country) && ScriptableCountry.All.FirstOrDefault(country => !taken.Contains(country.shortName)) is { } free)
            profiles[index].country = free.shortName;
        return profiles[index].country;
    }
}
