namespace Sevens.Connection;

/// <summary>Finds opponents for challenges, leagues, cups and the tour on the backend's board of active players, and takes them in turn.</summary>
internal sealed class RivalDirectory(ConexionManager manager)
{
    /// <summary>With this many candidates no further page is fetched.</summary>
    private const int EnoughCandidates = 18;

    public PlayerInfoAux[] availablePlayersToChallenge = [];
    public int nextOpponent;

    public PlayerOpponentsCache opponentsCache => field ??= new();

    private static TavrelBack Back => TavrelBack.Instance;
    private static string? OwnId => Back.CurrentPlayer?.hublineID;

    public void CheckIn() => Back.CheckInAsActivePlayer(manager.Cloud.RefreshProfile().ToJson(),
        answer => BackLogger.Log("[ConexionManager] - CheckInAsActivePlayer success: " + answer),
        error => error.Report("[ConexionManager] - CheckInAsActivePlayer error: "));

    public void Get(Action<PlayerInfoAux[]> onReady, Action? onError)
    {
        Back.CrashLog("ConexionManager::GetActivePlayers");
        if (availablePlayersToChallenge.Length >= EnoughCandidates)
        {
            Back.CrashLog("ConexionManager::GetActivePlayers -> already fetched");
            onReady(availablePlayersToChallenge);
            return;
        }

        Back.GetActivePlayers(answer =>
        {
            AddPage(answer.Players);
            onReady(availablePlayersToChallenge);
        }, error =>
        {
            error.Report("[ConexionManager] - GetActivePlayers error: ");
            onError?.Invoke();
            if (error.IsLostConnection())
                manager.PopUps.ThereIsNoInternetPopup();
            else
                Back.CrashLog(ConnectionErrors.OtherError);
        });
    }

    public void AddPage(IEnumerable<KvActivePlayerObject> page)
    {
        var candidates = availablePlayersToChallenge.ToList();
        foreach (var entry in page)
        {
            if (candidates.Exists(known => known.hublineID == entry.HublineID) || ProfileOf(entry) is not { } profile)
                continue;
            if (matchData.Instance.gameMode == matchData.GameMode.tutorialMatchInitial)
                profile.lvl = 1;
            candidates.Add(profile);
        }

        ArrayUtils.Shuffle(candidates);
        availablePlayersToChallenge = [.. candidates];
        RemovePlayerFromChallenges();
        Log.Info("opponents cache");
        opponentsCache.SaveNewPlayers(availablePlayersToChallenge);
    }

    /// <summary>Null when the profile cannot be read, or claims an id that is not its entry's.</summary>
    private static PlayerInfoAux? ProfileOf(KvActivePlayerObject entry)
    {
        // The facade puts a stored text between quotes.
        string json = entry.DataJson.StartsWith('{') || entry.DataJson.Length < 2 ? entry.DataJson : entry.DataJson[1..^1];
        return StrangerProfile.Read(json) is { hublineID: not "" } profile && profile.hublineID == entry.HublineID ? profile : null;
    }

    public void RemovePlayerFromChallenges() => availablePlayersToChallenge = Array.FindAll(availablePlayersToChallenge, rival => rival.hublineID != OwnId);

    public void PrepareMatch(Action onReady, Action? onError)
    {
        CheckIn();
        manager.Save();
        string? askedOn = Screen();
        Get(_ =>
        {
            // A slow answer must not replace the rival of another match that the player has chosen meanwhile.
            if (Screen() != askedOn || !ChooseNext())
            {
                onError?.Invoke();
                return;
            }

            LoadOpponent();
            onReady();
        }, onError);

        static string? Screen() => LoadMultipleScenes.Current?.GetCurrentSceneName();
    }

    // Passes over whoever is in a challenge already, and the challenger of the next made-up one.
    private bool ChooseNext()
    {
        RemovePlayerFromChallenges();
        int count = availablePlayersToChallenge.Length;
        for (int tries = 0; tries < count; tries++)
        {
            var rival = availablePlayersToChallenge[nextOpponent % count];
            nextOpponent = (nextOpponent % count + 1) % count;

            // A copy: the tour and the result screens write into it.
            manager.opponentInfo = JsonRecord.Read<PlayerInfoAux>(rival.ToJson());
            if (!ChallengeSingleton.GetInstance().IsPlayerOnList(rival.hublineID!) && opponentsCache.Peek()?.hublineID != rival.hublineID)
                return true;
        }

        return false;
    }

    public void LoadOpponent()
    {
        if (manager.opponentInfo is not { } rival)
            return;
        var team = matchData.Instance.awayTeam;
        var look = matchData.Instance.items[1];
        team.country = ScriptableCountry.Find(rival.country) ?? team.country; // the field: the property may save it as the player's own
        team.camiseta = rival.shirtNumber;
        team.camisetaArquero = rival.gkShirtNumber;
        rival.CopyLookTo(look);
        look.statsSpeed = rival.statsSpeed;
        look.statsPrecition = rival.statsPrecition;
        look.statsTackle = rival.statsTackle;
    }
}
