using Sevens.Service;

namespace Sevens.Backend;

// Asynchronous challenge matches, and their copy in the match cache. The matches that the game makes up ("fake") exist only there.
public sealed partial class TavrelBack
{
    public const string HUBLINE_MATCH_TYPE = "CHALLENGE";

    /// <summary>From a challenge's time-out until it is decided, because the rival may be playing his half.</summary>
    public const int SecondsToFinish = MatchView.MinutesToFinish * 60;

    // A refusal, since asking again will not help.
    private static readonly ServiceError unreadableMatch = ServiceError.Invalid("The state of the match cannot be read.");

    /// <summary>Safe to repeat: the same opponent and state answer the same match.</summary>
    public void CreateMatch(
        string opponentID, string matchDataJson, Action<KvCreateMatchResponse>? ptSuccessCallback, Action<KvCreateMatchError>? ptErrorCallback) =>
        AskForMatch(new CreateMatchRequest(HUBLINE_MATCH_TYPE, opponentID, ConvertToMultiTypeValue(matchDataJson)), match =>
        {
            BackLogger.Log("CreateMatch - success");
            var challenged = match.ChallengedPlayer!;
            challenged.displayName = GetPrettyDisplayName(new ChallengeMatchData(match).challengedDisplayName, challenged.displayName, "", allowSpaces: true);
            CacheMatch(match);
            ptSuccessCallback?.Invoke(new KvCreateMatchResponse(match));
        }, error =>
        {
            BackLogger.Log("CreateMatch - error: " + error.Description);
            Fail(ptErrorCallback, error);
        });

    /// <summary>Safe to repeat: the same answer succeeds again.</summary>
    public void SubmitTurn(
        string matchId, string matchDataJson, bool matchComplete, Action<KvSubmitTurnResponse>? ptSuccessCallback, Action<KvSubmitTurnError>? ptErrorCallback)
    {
        var request = new SubmitTurnRequest(matchId, ConvertToMultiTypeValue(matchDataJson));
        AskForMatch(matchComplete ? request with { Completed = true, OutcomeData = ConvertToMultiTypeValue(matchDataJson) } : request, match =>
        {
            CacheMatch(match);
            ptSuccessCallback?.Invoke(new KvSubmitTurnResponse(match));
        }, LogAndFail("SubmitTurn - error: ", ptErrorCallback));
    }

    /// <summary>Once an ended match has been fetched, the backend no longer lists it to this player.</summary>
    public void GetMatch(string matchId, Action<KvGetMatchResponse>? ptSuccessCallback, Action<KvGetMatchError>? ptErrorCallback) =>
        AskForMatch(new GetMatchRequest(matchId), match =>
        {
            CacheMatch(match);
            ptSuccessCallback?.Invoke(new KvGetMatchResponse(match));
        }, error =>
        {
            BackLogger.Log("GetMatch - error: " + error.Description);
            Fail(ptErrorCallback, error);
        });

    /// <summary>The backend's matches, then this player's matches that only the cache knows. Those whose turn has moved on are flagged as outdated.</summary>
    public void GetPlayerMatches(Action<KvGetPlayerMatchesResponse>? ptSuccessCallback, Action<KvGetPlayerMatchesError>? ptErrorCallback)
    {
        CrashLog("GetPlayerMatches");
        string? playerId = CurrentPlayer?.hublineID;
        Send(new GetPlayerMatchesRequest(), listed =>
        {
            CrashLog("GetPlayerMatches - success");
            var response = new KvGetPlayerMatchesResponse(ReadableMatches(listed.Matches, playerId));
            DropUnseenDefeats(response.Matches, playerId);
            CrashLog("GetPlayerMatches - UpdateMatchesResponseWithCachedData...");
            UpdateMatchesResponseWithCachedData(response, playerId);
            CrashLog("GetPlayerMatches - RemoveNewTimedOutMatchesSetAsInProgress...");
            RemoveNewTimedOutMatchesSetAsInProgress(response);
            KvCacheMatch.CacheMatches(response.Matches);
            ptSuccessCallback?.Invoke(response);
        }, error =>
        {
            LogWithBreadcrumb("GetPlayerMatches - error: " + error.Description);
            Fail(ptErrorCallback, error);
        });
    }

    /// <summary>This player's matches as the cache has them, without asking the backend.</summary>
    public List<KvMatch> GetCachedMatches()
    {
        var answer = new KvGetPlayerMatchesResponse([]);
        UpdateMatchesResponseWithCachedData(answer, CurrentPlayer?.hublineID);
        return answer.Matches;
    }

    /// <summary>Removes it from the cache. The backend is never told, whatever <paramref name="deleteFromServer"/> says.</summary>
    public void DeleteMatch(string matchId, bool deleteFromServer) => KvCacheMatch.DeleteMatch(matchId);

    /// <summary>On this device only, until the backend lists the match again.</summary>
    public void SetMatchTimedOut(KvMatch match)
    {
        match.State = KvMatch.TimedOut;
        CacheMatch(match);
    }

    public void CacheMatch(KvMatch match)
    {
        KvCacheMatch.CacheMatch(match);
        match.FlagUpToDate();
    }

    private void AskForMatch(IRequest<MatchView> request, Action<KvMatch> success, Action<ServiceError> failure)
    {
        string? playerId = CurrentPlayer?.hublineID;
        Send(request, view =>
        {
            if (ConvertToKvMatch(view, playerId) is { } match)
                success(match);
            else
                failure(unreadableMatch);
        }, failure);
    }

    private List<KvMatch> ReadableMatches(IReadOnlyList<MatchView> listed, string? playerId)
    {
        var matches = new List<KvMatch>();
        foreach (var view in listed)
        {
            if (ConvertToKvMatch(view, playerId) is { } match)
            {
                matches.Add(match);
                continue;
            }

            // Its first half may be cached from when it was still readable. Fetching an ended one takes it off the backend's list.
            KvCacheMatch.DeleteMatch(view.Id);
            if (view.State != MatchView.InProgress)
                StopListing(view.Id);
        }

        return matches;
    }

    // Challenges that came and ran out while this device was off. Nobody loses a match that he has never seen.
    private void DropUnseenDefeats(List<KvMatch> matches, string? playerId)
    {
        var known = KvCacheMatch.GetCachedMatches().Matches.Select(match => match.MatchId).ToHashSet();
        var unseen = matches.FindAll(match => match.State == KvMatch.TimedOut && match.CreatedBy?.hublineID != playerId && !known.Contains(match.MatchId));
        matches.RemoveAll(unseen.Contains);
        unseen.ForEach(match => StopListing(match.MatchId));
    }

    // The backend lists an ended match until it has been fetched.
    private void StopListing(string matchId) => Send(new GetMatchRequest(matchId), _ => { }, _ => { });

    private static void UpdateMatchesResponseWithCachedData(KvGetPlayerMatchesResponse response, string? playerId)
    {
        var cached = KvCacheMatch.GetCachedMatches().Matches;
        // Other accounts' matches on this device count here too.
        response.NewMatches = cached.Count(entry => !IsMadeUp(entry)) != response.Matches.Count;
        var onlyCached = new List<KvMatch>();
        foreach (var entry in cached.Where(IsOwn))
        {
            try
            {
                if (response.Matches.Find(match => match.MatchId == entry.MatchId) is not { } listed)
                    onlyCached.Add(new KvMatch(entry));
                else if (listed.TryMergeWithCache(entry) && entry.MatchId.Length >= 5 && !IsMadeUp(entry))
                    response.NewMatches = true;
            }
            catch (FormatException unreadable)
            {
                Log.Warning($"The cached match {entry.MatchId} is dropped: {unreadable.Message}");
                KvCacheMatch.DeleteMatch(entry.MatchId);
            }
        }

        response.Matches.AddRange(onlyCached);

        static bool IsMadeUp(KvCacheMatch entry) => entry.MatchId.Length >= 5 && entry.MatchId.StartsWith("fake", StringComparison.Ordinal);

        bool IsOwn(KvCacheMatch entry) =>
            entry is { CreatedBy.HublineID: { Length: > 0 } creator, ChallengedPlayer.HublineID: { Length: > 0 } challenged }
                && (playerId == creator || playerId == challenged);
    }

    private static void RemoveNewTimedOutMatchesSetAsInProgress(KvGetPlayerMatchesResponse response) =>
        response.Matches.RemoveAll(match => match is { TurnTimeout.SecondsRemaining: < 1, State: KvMatch.InProgress, WasInCache: false });

    /// <returns>Null when the state, which a stranger may have written, is no <see cref="ChallengeMatchData"/>.</returns>
    private KvMatch? ConvertToKvMatch(MatchView view, string? playerId)
    {
        try
        {
            new ChallengeMatchData().FromJsonOverwrite(TextOf(view.StateData));
        }
        catch (FormatException unreadable)
        {
            Log.Warning($"The match {view.Id} is left out: {unreadable.Message}");
            return null;
        }

        return new KvMatch
        {
            MatchId = view.Id,
            State = view.State,
            TurnNumber = view.TurnNumber,
            DateCreated = OnServerClock(view.Created),
            CreatedBy = ConvertToKvPlayer(view.Creator),
            ChallengedPlayer = ConvertToKvPlayer(view.Rival),
            TurnTimeout = view.Turn == null ? null : ConvertToKvTimeout(view.Turn),
            CanSubmitTurn = view.Turn != null && view.Turn.WaitsFor == playerId,
            StateDataJson = TextOf(view.StateData),
            OutcomeDataJson = TextOf(view.OutcomeData),
        };
    }

    private KvPlayer ConvertToKvPlayer(PlayerName names)
    {
        var player = new KvPlayer(names.UserName, names.Id, "", GetPrettyDisplayName(names.DisplayName, "", "", allowSpaces: true));
        UpdatePlayerWithCachedData(player);
        return player;
    }

    private static KvTimeout ConvertToKvTimeout(OpenTurn turn) => new(turn.SecondsRemaining, OnServerClock(turn.Expires));

    private static DateTime OnServerClock(DateTime utc) => DateTime.SpecifyKind(utc, DateTimeKind.Unspecified);
}
