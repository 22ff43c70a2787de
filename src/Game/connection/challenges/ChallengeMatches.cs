namespace Sevens.Connection;

/// <summary>Extension methods on <see cref="KvMatch"/> for the challenge code.</summary>
internal static class ChallengeMatches
{
    /// <summary>The player at this device is the challenger.</summary>
    public static bool IsSent(this KvMatch match) => match.CreatedBy?.Equals(TavrelBack.Instance.CurrentPlayer) == true;

    /// <summary>A challenge that was played here and that the backend has not taken yet. It has no id.</summary>
    public static bool IsUnsent(this KvMatch match) => match.MatchId == "";

    public static bool HasEnded(this KvMatch match) => match.State is KvMatch.Completed or KvMatch.TimedOut;

    /// <summary>A lasting unique key. The id alone is not one, because fake matches reuse their ids.</summary>
    public static string Key(this KvMatch match) => $"{match.MatchId}@{match.DateCreated:yyyyMMddHHmmss}";

    /// <summary>Stands beside <see cref="Key"/> in the save's counted challenges if he lost because he had not answered.</summary>
    public static string LateKey(this KvMatch match) => match.Key() + " late";

    /// <summary>
    /// Begins the entry in the save's counted challenges that holds the score of his answer, such as "2-3". A backend that has
    /// refused the answer as too late does not have it.
    /// </summary>
    public static string AnswerKey(this KvMatch match) => match.Key() + " answered ";

    /// <summary>The score of his answer, the challenger's first; null if he has not answered.</summary>
    public static int[]? Answer(this KvMatch match)
    {
        string key = match.AnswerKey();
        string? entry = PlayerSaveData.Instance.countedChallenges.Find(entry => entry.StartsWith(key, StringComparison.Ordinal));
        return entry?[key.Length..].Split('-') is [var first, var second] && int.TryParse(first, out int challenger) && int.TryParse(second, out int challenged)
            ? [challenger, challenged]
            : null;
    }

    /// <summary>The cleaned state: another player may have written it.</summary>
    public static ChallengeMatchData ReadState(this KvMatch match) => StrangerProfile.Clean(new ChallengeMatchData(match));
}
