using System.Globalization;

namespace Sevens.Backend;

/// <summary>A <see cref="KvMatch"/> as stored in the local cache.</summary>
public sealed class KvCacheMatch : KvSerializable
{
    private const string PREFS_KEY_MATCHES = "matches";
    private const string DateForm = "yyyy-MM-ddTHH:mm:sszzz";
    private const int ClockTimeLength = 19; // without the offset

    public string MatchId = "";
    public string State = "";
    public string DateCreatedStr = "";

    /// <summary>When the turn times out; empty if it has no timeout.</summary>
    public string DateTimeOutStr = "";

    /// <summary>-1 when it is not known.</summary>
    public int TurnNumber = -1;

    public string StateDataJson = "";
    public string OutcomeDataJson = "";
    public KvCachePlayer CreatedBy = new();
    public KvCachePlayer ChallengedPlayer = new();

    // Each backend has its own matches.
    private static string Key => TavrelBack.Instance.KeyForBackend(PREFS_KEY_MATCHES);

    public static KvCacheMatchList GetCachedMatches() => KvCache.Load<KvCacheMatchList>(Key);

    public static void CacheMatch(KvMatch match) => CacheMatches([match]);

    public static void CacheMatches(IEnumerable<KvMatch> matches)
    {
        var list = GetCachedMatches();
        foreach (var match in matches)
            KvCache.Put(list.Matches, match.GetCache(), known => known.MatchId == match.MatchId);
        KvCache.Store(Key, list);
    }

    public static void DeleteMatch(string matchId)
    {
        var list = GetCachedMatches();
        list.Matches.RemoveAll(match => match.MatchId == matchId);
        KvCache.Store(Key, list);
    }

    /// <summary>
    /// Parses a date and ignores its UTC offset. Kept on purpose: the stored clock time reads the same after a change of time
    /// zone.
    /// </summary>
    internal static DateTime ReadDate(string text) => DateTime.Parse(text.AsSpan(0, Math.Min(text.Length, ClockTimeLength)), CultureInfo.InvariantCulture);

    internal static string WriteDate(DateTime date) => date.ToString(DateForm, CultureInfo.InvariantCulture);

    public override bool Equals(object? other) => other is KvCacheMatch match && match.MatchId == MatchId;

    public override int GetHashCode() => MatchId.GetHashCode();

    public override string ToString() => $"{{Id: {MatchId}, State: {State}, CreatedBy: {CreatedBy}, Challenged: {ChallengedPlayer}, StateDataJson: {StateDataJson}}}";
}
