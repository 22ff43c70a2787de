/*
 * Passes sign-in, achievements, scores and their screens on to GamesService. Reports must first
 * pass MayReport, so the sign-in has to be complete before them. For achievements reported without
 * a callback, a stored key remembers each success, and achievementsUnderWay covers the time until
 * the answer comes.
 */
namespace Sevens.Backend;

// Achievements and scores. Reports while nobody is signed in are dropped.
public sealed partial class TavrelBack
{
    public const string ACHIEVEMENT_REPORTED_SUFFIX_PPREFS_KEY = "achievement_reported_";

    /// <summary>
    /// IDs sent without a caller's callback and not yet answered. It is only in memory, so a report
    /// left unanswered at exit can be sent again in the next run.
    /// </summary>
    private readonly HashSet<string> achievementsUnderWay = [];

    /// <summary>Set another one before Init.</summary>
    public IGamesService GamesService { get; set; } = new LocalGamesService();

    public bool IsGoogleUserAuthenticated() => GamesService.IsAuthenticated;

    public bool IsGameCenterUserAuthenticated() => GamesService.IsAuthenticated;

    public bool IsGoogleOrGameCenterUserAuthenticated() => GamesService.IsAuthenticated;

    public void AuthenticateGoogleUser(bool silent, Action<KvAuthenticateGoogleUserResponse>? ptSuccessCallback, Action<KvAuthenticateGoogleUserError>? ptErrorCallback)
    {
        BackLogger.Log("[GOOGLESERVICES] AuthenticateGoogleUser");
        GamesService.Authenticate(silent, (success, text) =>
        {
            BackLogger.Log("[GOOGLESERVICES] ... AuthenticateGoogleUser " + (success ? "success!" : "failed - Error: " + text));
            if (success)
                ptSuccessCallback?.Invoke(new KvAuthenticateGoogleUserResponse(text));
            else
                ptErrorCallback?.Invoke(new KvAuthenticateGoogleUserError(text));
        });
    }

    /// <param name="progress">In percent.</param>
    /// <param name="callback">With one of the caller's own, the achievement is not marked as sent. That is kept on purpose.</param>
    public void ReportAchievement(string achievementID, double progress, Action<bool>? callback = null)
    {
        BackLogger.Log($"[SOCIAL] ReportAchievement({achievementID})...");
        string key = ACHIEVEMENT_REPORTED_SUFFIX_PPREFS_KEY + achievementID;
        // Two quick calls for the same ID send one report: the first puts the ID under way, and
        // the second stops here before any key is stored. The caller's callback is not called in
        // this case.
        if (PersistenceUtils.HasKey(key) || achievementsUnderWay.Contains(achievementID))
        {
            BackLogger.Log("Achievement already reported");
            return;
        }

        // Leaves before anything is marked, so the same achievement can be reported after signing
        // in.
        if (!MayReport())
            return;
        // Only MarkAsSent takes the ID out again. Added for a caller's own callback, it would stay
        // and block later reports in this run.
        if (callback == null)
            achievementsUnderWay.Add(achievementID);
        GamesService.ReportProgress(achievementID, progress, callback ?? MarkAsSent);

        void MarkAsSent(bool success)
        {
            // Comes before the check for success, so that a failed report can be tried again.
            achievementsUnderWay.Remove(achievementID);
            BackLogger.Log("[SOCIAL] ... ReportAchievement " + (success ? "success!" : "failed."));
            if (!success)
                return;
            // The key's presence is what counts above; its value is not read.
            PersistenceUtils.SetInt(key, 1);
            PersistenceUtils.Save();
        }
    }

    public void ReportScore(long score, string leaderboardID, Action<bool>? callback = null)
    {
        BackLogger.Log($"[SOCIAL] ReportScore({score} on {leaderboardID})...");
        // When nobody is signed in, the callback is never called, so a caller must not wait for
        // it.
        if (MayReport())
            GamesService.ReportScore(score, leaderboardID, callback ?? (static success => BackLogger.Log("[SOCIAL] ... ReportScore " + (success ? "success!" : "failed."))));
    }

    public void ShowAchievementsUI()
    {
        BackLogger.Log("[SOCIAL] ShowAchievementsUI");
        if (GamesService.IsAuthenticated)
            GamesService.ShowAchievements();
    }

    /// <param name="leaderboardID">Empty for all of them.</param>
    public void ShowLeaderboardUI(string? leaderboardID)
    {
        BackLogger.Log($"[GOOGLESERVICES] ShowLeaderboardUI ({leaderboardID})");
        GamesService.ShowLeaderboard(string.IsNullOrEmpty(leaderboardID) ? null : leaderboardID);
    }

    private bool MayReport()
    {
        if (!GamesService.IsAuthenticated)
            BackLogger.Log("[SOCIAL] ...User not authenticated)");
        return GamesService.IsAuthenticated;
    }
}
