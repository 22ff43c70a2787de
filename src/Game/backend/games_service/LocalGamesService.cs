/*
 * Keeps the sign-in as a flag in memory and adds reports as lines to the achievements journal.
 * Answers go through Background.After, so a caller gets them after its call has returned.
 */
namespace Sevens.Backend;

/// <summary>Our own games service: it signs in without a question and writes what it is told into a journal.</summary>
public sealed class LocalGamesService : IGamesService
{
    public bool IsAuthenticated { get; private set; }

    public void Authenticate(bool silent, Action<bool, string> done) => Background.After(0, () =>
    {
        // Set before done runs, so that the callback can already send reports.
        IsAuthenticated = true;
        done(true, "Signed in on this machine.");
    });

    public void SignOut() => IsAuthenticated = false;

    public void ReportProgress(string achievementId, double progress, Action<bool> done) => Write($"achievement {achievementId} {progress}", done);

    public void ReportScore(long score, string leaderboardId, Action<bool> done) => Write($"score {leaderboardId} {score}", done);

    public void ShowAchievements() => LoadMultipleScenes.Current?.GoToScreen(ScreensUIID.screen_player_progress);

    public void ShowLeaderboard(string? leaderboardId) => BackLogger.Log($"[GOOGLESERVICES] There is no screen for scores ({leaderboardId ?? "all"}).");

    private static void Write(string line, Action<bool> done)
    {
        // Without a journal the line is lost and done gets false, so ReportAchievement leaves the
        // achievement unmarked.
        var journal = TavrelBack.Instance.Journals?.Achievements;
        journal?.Add(line);
        Background.After(0, () => done(journal != null));
    }
}
