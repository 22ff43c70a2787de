namespace Sevens.Tests.Match;

/// <summary>The course of a match: from the first whistle to the last.</summary>
public class PhaseTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(1.3f)]
    public void A_match_opens_in_the_same_rhythm_at_any_time_scale(float timeScale)
    {
        var match = TestMatch.Load();
        match.Manager.stadium = new ScriptableStadium { name = "EstadioNieve" };
        Time.Scale = timeScale;
        for (int frame = 0; frame < 600; frame++)
            Game.AdvanceFrame(1 / 60f);

        string[] opening = ["welcome", "startGame", "match start", "kickOff", "weatherSnow"];
        var told = match.Events.Where(told => opening.Contains(told.Name)).ToList();
        Assert.Equal(opening, told.Select(told => told.Name));
        float[] gaps = [2, 0.8f, 0, 1.5f];
        for (int i = 0; i < gaps.Length; i++)
            Assert.InRange(told[i + 1].Time - told[i].Time, gaps[i] - 0.001f, gaps[i] + 0.25f);
    }

    // ---- clock and half-time

    [Fact]
    public void A_half_never_ends_while_the_ball_is_dangerous()
    {
        var match = TestMatch.InOpenPlay();
        match.Freeze();
        match.Seconds(30);
        Assert.Equal("22:30", match.Manager.hudManager.clockText.Text);

        match.Ball.SetPosition(new Vector3(40, 0.2f, 10));
        match.Seconds(35);
        Assert.Equal("45:00", match.Manager.hudManager.clockText.Text);
        Assert.IsType<GameManagerState_PlayOn>(match.Manager.CurrentState);

        match.Ball.SetPosition(new Vector3(29, 0.2f, 10));
        match.Steps(1);
        Assert.IsType<GameManagerState_FirstTimeEnd>(match.Manager.CurrentState);
    }

    [Fact]
    public void After_half_time_goals_count_for_the_clubs_that_shoot_them()
    {
        var match = TestMatch.InOpenPlay();
        var homeKeeper = match.Player(0, 0);
        match.TouchBall(team: 0);
        match.Report("GoalRight");
        match.Until(() => match.Manager.CurrentState is GameManagerState_InitialKick);
        Assert.Equal([0, 1], match.Manager.score);

        match.Manager.SetState<GameManagerState_FirstTimeEnd>(null);
        match.Until(() => match.Manager.CurrentState is GameManagerState_InitialKick);
        Assert.Same(homeKeeper, match.Player(1, 0));
        Assert.Equal(2700, match.Manager.gameTime);

        match.Manager.SetState<GameManagerState_PlayOn>(null);
        match.TouchBall(team: 0);
        match.Report("GoalRight");
        Assert.Equal([1, 1], match.Manager.score);
        Assert.Equal(("1", "1"), (match.Manager.hudManager.teamScore.Text, match.Manager.hudManager.teamScore2.Text));
    }

    // ---- goals

    [Fact]
    public void After_a_goal_the_others_kick_off()
    {
        var match = TestMatch.InOpenPlay();
        match.TouchBall(team: 1);
        match.Report("GoalLeft");
        match.Until(() => match.Events.Any(told => told.Name == "kickOff"));

        float goal = match.Events.Find(told => told.Name == "goal").Time, kickOff = match.Events.Find(told => told.Name == "kickOff").Time;
        Assert.InRange(kickOff - goal, 4.7f, 5);
        Assert.Equal(("kick-off", 0), match.NextRestart());
    }

    // ---- shoot-out

    [Theory]
    // Kicks in turn, x scored, o missed; side 1 begins and is the home row. -> over after the last of them, not before
    [InlineData("xoxoxo", 3, 0)]
    [InlineData("oxoxox", 0, 3)]
    [InlineData("oxxxxxxxo", 3, 4)]
    [InlineData("xxxxxxxxxo", 5, 4)]
    [InlineData("xxxxxxxxooxo", 5, 4)]
    [InlineData("xxxxxxxxooxx", 5, 5, false)]
    public void A_shoot_out_ends_as_soon_as_it_is_decided(string kicks, int home, int away, bool isOver = true)
    {
        var match = TestMatch.Load();
        match.Manager.GoToPenalties = true;
        for (int i = 0; i < kicks.Length; i++)
        {
            match.Until(() => match.Manager.CurrentState is GameManagerState_PenalTopDown);
            var kicker = match.Everybody.Single(player => player.CurrentState is GamePlayerState_PenaltyKick);
            Assert.Equal((1 - i % 2, i / 2 % 6 + 1), (kicker.team, kicker.iidd));

            match.Manager.SetState<GameManagerState_PenaltiesOn>(new FSMData { intData = kicker.team, gamePlayerData = kicker });
            match.Report(kicks[i] == 'x' ? "GoalRight" : "GoalSideRight");
        }

        var board = match.Manager.GetPenaltiesMgr();
        Assert.Equal((home, away), (board.homeScore, board.awayScore));
        Assert.Equal(isOver, match.Manager.CurrentState is GameManagerState_End);
    }
}
