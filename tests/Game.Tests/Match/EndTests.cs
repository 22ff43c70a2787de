using static Sevens.Match.matchData.GameMode;

namespace Sevens.Tests.Match;

/// <summary>The end of a match: stored results, coins and the next scene for each game mode.</summary>
public class EndTests
{
    [Theory]
    // Mode, goals of the club that began on the left and of the other, the same on penalties -> result as the screens read it, coins for a match that cost 100
    [InlineData(quickMatch, 2, 1, 0, 0, 1, 2, 200)]
    [InlineData(quickMatch, 1, 1, 0, 0, 1, 1, 100)]
    [InlineData(quickMatch, 1, 1, 5, 4, 1, 1, 200)]
    [InlineData(quickMatch, 1, 1, 3, 4, 1, 1, 0)]
    [InlineData(Captain, 0, 1, 0, 0, 1, 0, 0)]
    [InlineData(seasson, 3, 1, 0, 0, 1, 3, 200)]
    [InlineData(tournament, 1, 1, 4, 5, 1, 1, 0)]
    [InlineData(local, 0, 3, 0, 0, 0, 3, 50)]
    [InlineData(challengeReceive, 1, 2, 0, 0, 1, 2, 200)]
    public void The_result_goes_where_each_mode_expects_it(matchData.GameMode mode, int own, int other, int ownPenalties, int otherPenalties, int home, int away, int coins)
    {
        var match = TestMatch.Load(home: 1, settings: data => (data.gameMode, data.coinsMatchCost) = (mode, 100));
        match.Manager.score = [other, own];
        var board = match.Manager.GetPenaltiesMgr();
        for (int i = 0; i < Math.Max(ownPenalties, otherPenalties); i++)
        {
            board.Goal(1, i < ownPenalties);
            board.Goal(0, i < otherPenalties);
        }

        match.Manager.SetState<GameManagerState_End>(null);

        Assert.Equal((home, away), (matchData.Instance.partialResultHome, matchData.Instance.partialResultAway));
        Assert.Equal(coins, PlayerSaveData.Instance.addedCoins);
        if (mode == tournament)
            Assert.Equal((ownPenalties, otherPenalties), (matchData.Instance.tournamentResultHomePenalties, matchData.Instance.tournamentResultAwayPenalties));

        if (mode == quickMatch)
            match.Choose<endGameUI>("UIRight", "Select");
        match.Until(static () => LoadMultipleScenes.Current is { IsLoaded: true }, limit: 10);
        Assert.Empty(match.Errors);
    }

    [Theory]
    // expected outcome, presses in the dialog after a draw
    [InlineData("a shoot-out")]
    [InlineData("another match", "UIDown")]
    [InlineData("the first screen", "UIDown", "UIDown")]
    public void After_a_draw_people_choose(string expected, params string[] moves)
    {
        var match = TestMatch.InOpenPlay(home: 1);
        var over = match.Manager;
        match.Manager.SetState<GameManagerState_SecondTimeEnd>(null);
        match.Choose<goToPenaltiesConfirm>([.. moves, "Select"]);
        match.Until(() => Now() != "", limit: 20);

        Assert.Equal(expected, Now());
        if (expected == "a shoot-out")
        {
            Controls.Player(0).Tilt("Vertical", 1); // dismisses the goalkeeper's penalty hint
            match.Until(() =>
            {
                match.Tap(0, "shot");
                return Scenes.Find<endGameUI>() != null;
            }, limit: 400);
            Assert.NotEqual(over.GetPenaltiesMgr().homeScore, over.GetPenaltiesMgr().awayScore);
        }

        Assert.Empty(match.Errors);

        string Now() =>
            LoadMultipleScenes.Current is { IsLoaded: true } ? "the first screen"
            : SimpleGameManager.Instance is not { } manager ? ""
            : manager != over ? "another match"
            : manager.CurrentState is GameManagerState_PenalTopDown ? "a shoot-out" : "";
    }

    [Theory]
    [InlineData(2, 1, 200)]
    [InlineData(1, 1, 100)]
    [InlineData(0, 1, 0)]
    public void A_challenge_ends_at_half_time(int own, int other, int coins)
    {
        var match = TestMatch.Load(settings: data => (data.gameMode, data.coinsMatchCost) = (challenge, 100));
        match.Manager.score = [other, own];
        match.Manager.SetState<GameManagerState_FirstTimeEnd>(null);
        Assert.Equal(coins, PlayerSaveData.Instance.addedCoins);

        match.Until(static () => LoadMultipleScenes.Current is { IsLoaded: true }, limit: 12);
        Assert.Equal((own, other), (matchData.Instance.partialResultHome, matchData.Instance.partialResultAway));
    }

    [Fact]
    public void A_received_challenge_goes_on_after_half_time()
    {
        var match = TestMatch.Load(settings: data => (data.gameMode, data.partialResultHome, data.partialResultAway) = (challengeReceive, 2, 1));
        var home = match.Player(0, 0);
        match.Until(() => match.Manager.CurrentState is GameManagerState_Intro);
        match.Tap(0, "pass");
        match.Until(() => match.Manager.CurrentState is GameManagerState_PlayOn);

        Assert.Equal([1, 2], match.Manager.score);
        Assert.Same(home, match.Player(1, 0));
        Assert.InRange(match.Manager.gameTime, 2700, 2710);
    }
}
