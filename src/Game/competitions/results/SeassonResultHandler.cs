/*
 * Presents a league match on the result screen and reports it to analytics, along with the offer
 * to double its coins.
 */
namespace Sevens.Competitions;

/// <summary>The result of a league match.</summary>
public sealed class SeassonResultHandler : ResultView, IUIStart
{
    protected override bool HandlesMode => Settings.gameMode == matchData.GameMode.seasson;

    protected override int RivalCheer => Rivals.Current.Cheer;

    public void OnMenuReady() => SayOutcome();

    /// <summary>
    /// Runs once per screen, and only in league mode, so a rematch logs its own result.
    /// </summary>
    protected override void Show()
    {
        base.Show();
        ShowOutcome();
        LogAdvertOffer("duplicate_coins", "season");
        TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.EVENT_SEASON_MATCH_PLAYED, ResultParameters());
    }
}
