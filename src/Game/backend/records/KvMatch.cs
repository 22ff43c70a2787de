namespace Sevens.Backend;

/// <summary>An asynchronous challenge match: the challenger plays the first half, and the opponent plays the second later.</summary>
public sealed class KvMatch
{
    public const string InProgress = "IN_PROGRESS";
    public const string Completed = "COMPLETED";
    public const string TimedOut = "TIMEOUT";

    // True if this data may be stale and should be fetched from the server again.
    private bool isOutdated = true;

    /// <param name="cache">The cached version to start from, if any.</param>
    public KvMatch(KvCacheMatch? cache = null)
    {
        WasInCache = cache != null;
        if (cache != null)
            LoadFromCache(cache);
    }

    public string MatchId { get; set; } = "";

    /// <summary><see cref="InProgress"/>, <see cref="Completed"/> or <see cref="TimedOut"/>.</summary>
    public string State { get; set; } = "";

    public int? TurnNumber { get; set; }
    public KvTimeout? TurnTimeout { get; set; }
    public KvTimeout? WaitingTimeout { get; set; }
    public bool CanSubmitTurn { get; set; }
    public DateTime DateCreated { get; set; }

    /// <summary>A <see cref="ChallengeMatchData"/> as JSON.</summary>
    public string StateDataJson { get; set; } = "";

    /// <summary>The result as JSON; empty while the match is in progress.</summary>
    public string OutcomeDataJson { get; set; } = "";

    public KvPlayer? CreatedBy { get; set; }
    public KvPlayer? ChallengedPlayer { get; set; }
    public bool WasInCache { get; set; }

    public bool IsOutdated() => isOutdated;

    public void FlagOutdated() => isOutdated = true;

    public void FlagUpToDate() => isOutdated = false;

    /// <summary>True for a local match that the server does not know, in which the computer plays the opponent.</summary>
    public bool IsFake() => MatchId.StartsWith("fake", StringComparison.Ordinal);

    public KvPlayer? GetOpponent() => CreatedBy != null && CreatedBy.Equals(TavrelBack.Instance.CurrentPlayer) ? ChallengedPlayer : CreatedBy;

    public void LoadFromCache(KvCacheMatch cache)
    {
        MatchId = cache.MatchId;
        State = cache.State;
        CreatedBy = new KvPlayer(cache.CreatedBy);
        ChallengedPlayer = new KvPlayer(cache.ChallengedPlayer);
        DateCreated = KvCacheMatch.ReadDate(cache.DateCreatedStr);
        StateDataJson = cache.StateDataJson;
        OutcomeDataJson = cache.OutcomeDataJson;
        TurnNumber = cache.TurnNumber;
        if (cache.DateTimeOutStr != "")
            TurnTimeout = new KvTimeout(DateCreated, KvCacheMatch.ReadDate(cache.DateTimeOutStr));
        ChallengedPlayer.displayName = new ChallengeMatchData(this).challengedDisplayName;
        isOutdated = State is not (TimedOut or Completed);
    }

    /// <summary>Fills in from the cache what the server left out.</summary>
    /// <returns>True if the turn number is unknown or differs from the cached one.</returns>
    public bool TryMergeWithCache(KvCacheMatch cache)
    {
        WasInCache = true;
        if (StateDataJson == "")
            StateDataJson = cache.StateDataJson;
        if (OutcomeDataJson == "")
            OutcomeDataJson = cache.OutcomeDataJson;
        if (ChallengedPlayer != null)
            ChallengedPlayer.displayName = new ChallengeMatchData(this).challengedDisplayName;
        isOutdated = TurnNumber == null || TurnNumber != cache.TurnNumber;
        return isOutdated;
    }

    public KvCacheMatch GetCache() => new()
    {
        MatchId = MatchId, State = State, DateCreatedStr = KvCacheMatch.WriteDate(DateCreated),
        DateTimeOutStr = TurnTimeout == null ? "" : KvCacheMatch.WriteDate(TurnTimeout.Expires),
        TurnNumber = TurnNumber ?? -1, StateDataJson = StateDataJson, OutcomeDataJson = OutcomeDataJson,
        CreatedBy = CreatedBy!.GetCache(), ChallengedPlayer = ChallengedPlayer!.GetCache(),
    };

    public override bool Equals(object? other) => other is KvMatch match && match.MatchId == MatchId;

    public override int GetHashCode() => MatchId.GetHashCode();

    public override string ToString() =>
        $"{{Id: {MatchId}, State: {State}, TurnNumber: {TurnNumber}, CanSubmitTurn: {CanSubmitTurn}, CreatedBy: {CreatedBy}, Challenged: {ChallengedPlayer}, " +
        $"Timeout: [turn: {Left(TurnTimeout)}, wait: {Left(WaitingTimeout)}]}}";

    private static string Left(KvTimeout? timeout) => timeout == null ? "-" : $"{timeout.SecondsRemaining}";
}
