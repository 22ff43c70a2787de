namespace Sevens.Competitions;

/// <summary>The result of a cup match, or of one half of a challenge.</summary>
public sealed class ChallengeResultHandler : ResultView, IUIStart
{
    protected override bool HandlesMode => AnalyticsMode != null;

    protected override int RivalCheer => Rivals.Current.Cheer;

    private static string? AnalyticsMode => Settings.gameMode switch
    {
        matchData.GameMode.tournament => "tournament",
        matchData.GameMode.challenge => "challenge_sent",
        matchData.GameMode.challengeReceive => "challenge_received",
        _ => null,
    };

    public void OnMenuReady() => SayOutcome();

    protected override void Show()
    {
        base.Show();
        if (Settings.gameMode != matchData.GameMode.challenge) // a sent challenge is only half over
            ShowOutcome();
        LogAdvertOffer("duplicate_coins", AnalyticsMode!);
        LogAdvertOffer("rematch", AnalyticsMode!);
    }
}
