/*
 * Plays out the end of matches by loading a TestMatch, writing the score by hand and forcing a
 * final state, so no goals have to be played. The end state fills matchData.Instance.result and
 * pays the coins; the tests then drive endGameUI or the draw dialog and wait until the next scene
 * is loaded. The manager's score is indexed by side, which puts the away goals first before the
 * break, while result.goals starts with the home club. Steps that take game time are awaited with
 * Until, since the state change alone doesn't finish them.
 */
using static Sevens.Match.matchData.GameMode;

namespace Sevens.Tests.Match;

/// <summary>The end of a match: stored results, coins and the next scene for each game mode.</summary>
public class EndTests
{
    /// <summary>
    /// In all modes here but local, a win pays twice the stake of 100, a draw returns it and a
    /// defeat pays nothing. A shoot-out decides the coins but not the medal: 1-1 with 5-4 pays 200
    /// to club 0, yet hasWon stays false. Rows with club 1 mirror this, so 0-2 is his win.
    /// </summary>
    [Theory]
    // mode, the player's club, goals of the home and the away club, the same on penalties -> coins for a match that cost 100, has he won a match
    [InlineData(quickMatch, 0, 2, 1, 0, 0, 200, true)]
    [InlineData(quickMatch, 0, 1, 1, 0, 0, 100, false)]
    [InlineData(quickMatch, 0, 1, 1, 5, 4, 200, false)]
    [InlineData(quickMatch, 0, 1, 1, 3, 4, 0, false)]
    [InlineData(quickMatch, 1, 2, 0, 0, 0, 0, false)]
    [InlineData(quickMatch, 1, 0, 2, 0, 0, 200, true)]
    [InlineData(quickMatch, 1, 1, 1, 3, 4, 200, false)]
    [InlineData(Captain, 0, 0, 1, 0, 0, 0, false)]
    [InlineData(seasson, 0, 3, 1, 0, 0, 200, true)]
    [InlineData(tournament, 0, 1, 1, 4, 5, 0, false)]
    [InlineData(local, 0, 3, 0, 0, 0, 50, false)] // a win on the sofa earns no medal
    [InlineData(challengeReceive, 1, 1, 2, 0, 0, 200, true)]
    public void The_players_club_decides_coins_and_medal(matchData.GameMode mode, int club, int home, int away, int homePenalties, int awayPenalties, int coins, bool hasWon)
    {
        // Exactly one side gets a person: club 0 gives home 1 and away 0, club 1 the reverse.
        var match = TestMatch.Load(home: 1 - club, away: club, settings: data =>
        {
            data.gameMode = mode;
            data.coinsMatchCost = 100;
        });
        // Index 0 holds the away goals and index 1 the home goals, the reverse of the parameters.
        // The shoot-out board below uses the same indices.
        match.Manager.score = [away, home];
        var board = match.Manager.GetPenaltiesMgr();
        // Each round records one kick per club, goals first and misses after them. With 5-4 the
        // loop runs five times and only the away club misses in the last round; with 0-0 it
        // doesn't run, so the board stays empty.
        for (int i = 0; i < Math.Max(homePenalties, awayPenalties); i++)
        {
            board.Goal(1, i < homePenalties);
            board.Goal(0, i < awayPenalties);
        }

        match.Manager.SetState<GameManagerState_End>(null);

        var result = matchData.Instance.result;
        // One flat list checks the club and both pairs of numbers at once, with the home club
        // first in each pair.
        Assert.Equal([club, home, away, homePenalties, awayPenalties], [result.club, .. result.goals, .. result.shootOut]);
        Assert.Equal((coins, hasWon), (PlayerSaveData.Instance.addedCoins, PlayerProgressData.GetMedalAchieved("medal002")));

        // In these two modes the test has to answer the end screen before the scene changes; in
        // the others the match moves on without a press.
        if (mode is quickMatch or Captain)
            match.Choose<endGameUI>("UIRight", "Select");
        match.Until(static () => LoadMultipleScenes.Current is { IsLoaded: true }, limit: 10);
        Assert.Empty(match.Errors);
    }

    /// <summary>
    /// The second row is level at 1-1, so only the shoot-out can tell the coaches who won.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 0, 0, "cheer", "sad")]
    [InlineData(1, 1, 0, 1, "sad", "cheer")] // decided in the shoot-out
    public void The_winners_coach_cheers_and_the_losers_is_sad(int home, int away, int homePenalties, int awayPenalties, string left, string right)
    {
        var match = TestMatch.Load(home: 1);
        match.Manager.score = [away, home];
        // Each club takes a single kick. In the first row both miss, which leaves the shoot-out
        // level and the decision to the goals.
        match.Manager.GetPenaltiesMgr().Goal(1, homePenalties > 0);
        match.Manager.GetPenaltiesMgr().Goal(0, awayPenalties > 0);
        match.Manager.SetState<GameManagerState_End>(null);
        match.Until(static () => Scenes.Find<endGameUI>() != null);
        // The screen is read one step after it is found, not in the step in which it appears.
        match.Steps(1);

        var board = Scenes.Find<endGameUI>()!;
        Assert.Equal((left, right), (board.DTHome.Animation, board.DTAway.Animation));
    }

    [Fact]
    public void Two_countries_that_share_a_coach_show_two_people()
    {
        // Takes two countries from the first group with a common coach ID. That group must hold at
        // least two, or pair[1] fails.
        var pair = ScriptableCountry.All.GroupBy(static country => country.DT!.ID).First().Take(2).ToArray();
        var match = TestMatch.Load(home: 1, settings: data =>
        {
            data.homeTeam.country = pair[0];
            data.awayTeam.country = pair[1];
        });
        match.Manager.SetState<GameManagerState_End>(null);
        match.Until(static () => Scenes.Find<endGameUI>() != null);
        match.Steps(1);

        var board = Scenes.Find<endGameUI>()!;
        // The home coach keeps the name from the shared data, so it is the away coach who must get
        // another one.
        Assert.Equal(pair[0].DT!.DTName, board.DTHomeName.Text);
        Assert.NotEqual(board.DTHomeName.Text, board.DTAwayName.Text);
    }

    /// <summary>
    /// Lead must be reckoned from the club the person had when the league match began, not from the
    /// side he controls at the end. Home trails 0-2 here, so moving to the away side must still
    /// give -2 and not 2.
    /// </summary>
    [Fact]
    public void Changing_sides_in_the_pause_turns_no_league_defeat_into_a_win()
    {
        var match = TestMatch.InOpenPlay(home: 1, settings: data => data.gameMode = seasson);
        match.Manager.score = [2, 0];
        // Only the first of the four slots changes sides; AssignAllControls then applies the new
        // choice to the running match.
        matchData.Instance.playersTeam = [matchData.playerTeam.away, default, default, default];
        match.Manager.AssignAllControls();

        Assert.Equal(-2, match.Manager.Conclude().Lead);
    }

    /// <summary>
    /// Both modes end with endGameUI over the pitch, and leaving it must remove the manager without
    /// a new one taking its place. The tutorial match is already over at half-time, hence its
    /// different state.
    /// </summary>
    [Theory]
    [InlineData(tutorialMatchInitial)]
    [InlineData(wRanking)]
    public void Without_a_result_screen_in_the_menu_the_result_is_shown_on_the_pitch(matchData.GameMode mode)
    {
        var match = TestMatch.Load(home: 1, settings: data => data.gameMode = mode);
        match.Seconds(5); // wait for the end of the opening commentary
        var over = match.Manager;
        // Home wins 2-0, which the medal check at the end relies on.
        over.score = [0, 2];
        if (mode == tutorialMatchInitial)
            over.SetState<GameManagerState_FirstTimeEnd>(null);
        else
            over.SetState<GameManagerState_End>(null);

        // Waits until some source plays a clip from the list of team1's country, before the screen
        // is answered.
        match.Until(() => Scenes.FindAll<SoundSource>().Exists(source => source.IsPlaying && over.team1.country!.audios.Contains(source.Clip!)));
        match.Choose<endGameUI>("UILeft", "Select"); // there is no rematch to the left
        match.Until(() => !over.Exists());
        Assert.Null(SimpleGameManager.Instance);
        Assert.True(PlayerProgressData.GetMedalAchieved("medal002")); // the very first match is a win too
        Assert.Empty(match.Errors);
    }

    /// <summary>
    /// Each press of UIDown moves one entry further in the dialog. No press selects the shoot-out,
    /// one another match, two the first screen.
    /// </summary>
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
        // Now returns an empty text while the game is between two outcomes, so this waits for
        // whichever comes first and the assertion then names it.
        match.Until(() => Now() != "", limit: 20);

        Assert.Equal(expected, Now());
        if (expected == "a shoot-out")
        {
            Controls.Player(0).Tilt("Vertical", 1); // dismisses the goalkeeper's penalty hint
            // Shoots at every check until the end screen shows up. The kicks may go in or not, so
            // only a decided shoot-out is asserted and no particular score.
            match.Until(() =>
            {
                match.Tap(0, "shot");
                return Scenes.Find<endGameUI>() != null;
            }, limit: 400);
            Assert.NotEqual(over.GetPenaltiesMgr().homeScore, over.GetPenaltiesMgr().awayScore);
        }

        Assert.Empty(match.Errors);

        // The loaded scene is tested first, because there may be no manager by then. A manager
        // other than the one remembered in over means that a new match has begun.
        string Now() =>
            LoadMultipleScenes.Current is { IsLoaded: true } ? "the first screen"
            : SimpleGameManager.Instance is not { } manager ? ""
            : manager != over ? "another match"
            : manager.CurrentState is GameManagerState_PenalTopDown ? "a shoot-out" : "";
    }

    /// <summary>
    /// A challenge is settled after one half with the usual rates for a stake of 100: 200 for a
    /// win, 100 for a draw, 0 for a defeat.
    /// </summary>
    [Theory]
    [InlineData(2, 1, 200)]
    [InlineData(1, 1, 100)]
    [InlineData(0, 1, 0)]
    public void A_challenge_ends_at_half_time(int own, int other, int coins)
    {
        var match = TestMatch.Load(settings: data =>
        {
            data.gameMode = challenge;
            data.coinsMatchCost = 100;
        });
        match.Manager.score = [other, own];
        match.Manager.SetState<GameManagerState_FirstTimeEnd>(null);
        Assert.Equal(coins, PlayerSaveData.Instance.addedCoins);

        match.Until(static () => LoadMultipleScenes.Current is { IsLoaded: true }, limit: 12);
        Assert.Equal([own, other], matchData.Instance.result.goals);
    }

    /// <summary>
    /// The match takes over the partial result and continues in the second half, so the clubs have
    /// changed ends.
    /// </summary>
    [Fact]
    public void A_received_challenge_goes_on_after_half_time()
    {
        var match = TestMatch.Load(settings: data =>
        {
            data.gameMode = challengeReceive;
            data.partialResultHome = 2;
            data.partialResultAway = 1;
        });
        // Remembered before the change of ends: the same goalkeeper must later be found on side 1.
        var home = match.Player(0, 0);
        match.Until(() => match.Manager.CurrentState is GameManagerState_Intro);
        match.Tap(0, "pass");
        match.Until(() => match.Manager.CurrentState is GameManagerState_PlayOn);

        // The partial result of 2-1 for home reads [1, 2], as the away goals come first.
        Assert.Equal([1, 2], match.Manager.score);
        Assert.Same(home, match.Player(1, 0));
        // 2700 seconds are 45 minutes; the ten on top allow for time that passes before the check.
        Assert.InRange(match.Manager.gameTime, 2700, 2710);
    }
}
