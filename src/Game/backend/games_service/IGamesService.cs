namespace Sevens.Backend;

/// <summary>Keeps achievements and scores outside the save. Callbacks come in a later frame.</summary>
public interface IGamesService
{
    bool IsAuthenticated { get; }

    Texture? UserPicture => null;

    void SignOut() { }

    /// <param name="done">Gets success, and the service's own words.</param>
    void Authenticate(bool silent, Action<bool, string> done);

    /// <param name="progress">In percent.</param>
    void ReportProgress(string achievementId, double progress, Action<bool> done);

    void ReportScore(long score, string leaderboardId, Action<bool> done);

    void ShowAchievements();

    /// <param name="leaderboardId">Null for all of them.</param>
    void ShowLeaderboard(string? leaderboardId);
}
