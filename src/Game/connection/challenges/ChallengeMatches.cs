namespace Sevens.Connection;

/// <summary>Extension methods on <see cref="KvMatch"/> for the challenge code.</summary>
internal static class ChallengeMatches
{
    /// <summary>The player at this device is the challenger.</summary>
    public static bool IsSent(this KvMatch match) => match.CreatedBy?.Equals(TavrelBack.Instance.CurrentPlayer) == true;

    /// <summary>A challenge that was played here and that the backend has not taken yet. It has no id.</summary>
    public static bool IsUnsent(this KvMatch match) => match.MatchId == "";

    /// <summary>Sent to a made-up rival. If he does not answer in time, his half is drawn.</summary>
    public static bool IsSentToNobody(this KvMatch match) => match.IsFake() && match.IsSent();

    /// <summary>Lost by whoever has not answered in time.</summary>
    public static bool IsForfeit(this KvMatch match) => match.State == KvMatch.TimedOut && !match.IsSentToNobody();

    public static bool HasEnded(this KvMatch match) => match.State is KvMatch.Completed or KvMatch.TimedOut;

    /// <summary>A lasting unique key. The id alone is not one, because fake matches reuse their ids.</summary>
    public static string Key(this KvMatch match) => $"{match.MatchId}@{match.DateCreated:yyyyMMddHHmmss}";

    /// <summary>Whether <see cref="Key"/> belongs to a match with that id.</summary>
    public static bool IsKeyOf(string key, string matchId) => key.StartsWith(matchId + "@", StringComparison.Ordinal);

    /// <summary>The player has answered, and the backend has not taken it yet. It may refuse an answer that comes too late.</summary>
    public static bool HasUnsentAnswer(this KvMatch match) => ChallengeBook.Current.unsent.Exists(half => half.IsAnswer && half.matchId == match.MatchId);

    /// <summary>The cleaned state: another player may have written it.</summary>
    public static ChallengeMatchData ReadState(this KvMatch match) => StrangerProfile.Clean(new ChallengeMatchData(match));
}
