namespace Sevens.Backend;

// Achievements and scores at the platform's games service. This edition knows none, so nobody is ever signed in there.
public sealed partial class TavrelBack
{
    /// <param name="progress">In percent.</param>
    public void ReportAchievement(string achievementID, double progress)
    {
        Log.Info($"[SOCIAL] ReportAchievement({achievementID})...");
        Log.Info("[SOCIAL] ...User not authenticated)");
    }

    public void ReportScore(long score, string leaderboardID)
    {
        Log.Info($"[SOCIAL] ReportScore({score} on {leaderboardID})...");
        Log.Info("[SOCIAL] ...User not authenticated)");
    }
}
