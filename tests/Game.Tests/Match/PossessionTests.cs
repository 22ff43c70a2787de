/*
 * Checks what a goal and a steal change at once: the score, the scoreboard, the difficulty and the
 * state of the robbed player. The tests call OnGoal and OnBallStole on the manager directly, so no
 * shot or tackle has to succeed first. The difficulty is read from matchData.Instance, which
 * outlives a single match; that is why a rematch has to set it back.
 */
namespace Sevens.Tests.Match;

/// <summary>The score follows the clubs, and dynamic difficulty follows the score.</summary>
public class PossessionTests
{
    [Theory]
    // Half, who scores in turn (P the person's club, C the computer's) -> score[1], score[0], steps that the difficulty has moved.
    [InlineData(1, "PP", 2, 0, 1)]
    [InlineData(1, "PPP", 3, 0, 1)]
    [InlineData(1, "PPCC", 2, 2, 0)]
    [InlineData(1, "CC", 0, 2, 0)]
    [InlineData(2, "PP", 2, 0, 0)]
    [InlineData(2, "CC", 0, 2, 1)]
    [InlineData(2, "CCPP", 2, 2, 0)]
    public void Goals_stay_with_their_club_and_move_the_difficulty(int half, string scorers, int own, int others, int steps)
    {
        var match = TestMatch.InOpenPlay(home: 1, settings: data => data.difficulty = matchData.Difficulty.easymendium);
        if (half == 2)
            match.Manager.StartSecondTime();
        match.TouchBall(0);
        // Side 0 shoots at the right goal. If the scorer's club plays on side 0 the goal falls on
        // the right, otherwise on the left, so the row of scorers reads the same in both halves.
        foreach (char scorer in scorers)
            match.Manager.OnGoal(right: match.Manager.ClubOf(0) == (scorer == 'P' ? 0 : 1));

        // The computer's club comes first in the array, the person's club second.
        Assert.Equal([others, own], match.Manager.score);
        Assert.Equal((own.ToString(), others.ToString()), (match.Manager.hudManager.teamScore.Text, match.Manager.hudManager.teamScore2.Text));
        Assert.Equal(matchData.Difficulty.easymendium + steps, matchData.Instance.difficulty);
    }

    [Fact]
    public void Every_rematch_begins_at_the_chosen_difficulty()
    {
        var match = TestMatch.InOpenPlay(home: 1, settings: data => data.difficulty = matchData.Difficulty.easy);
        for (int rematch = 0; rematch < 3; rematch++)
        {
            // Keeps the finished match's manager, so that the wait below can tell the new one from
            // it.
            var over = match.Manager;
            match.TouchBall(0);
            over.OnGoal(right: true);
            // Two goals raise the difficulty by one step. Three rounds show that these steps do
            // not add up from one rematch to the next.
            over.OnGoal(right: true);
            Assert.Equal(matchData.Difficulty.easymendium, matchData.Instance.difficulty);
            over.SetState<GameManagerState_End>(null);
            match.Choose<endGameUI>("Select");
            match.Until(() => match.Manager is { StateMachineInitialized: true } && match.Manager != over);
            Assert.Equal(matchData.Difficulty.easy, matchData.Instance.difficulty);
        }
    }

    [Theory]
    // distance at which he is robbed -> he falls, or goes straight back to defending
    [InlineData(1.6f, typeof(GamePlayerState_WaitAnimation))]
    [InlineData(1.8f, typeof(GamePlayerState_AutoDefense))]
    public void Who_is_robbed_falls_if_he_is_near(float distance, Type state)
    {
        var match = TestMatch.InOpenPlay();
        GamePlayer winner = match.Player(0, 4), loser = match.Player(1, 3);
        match.Ball.SetPosition(new Vector3(0, 0.2f, 0));
        winner.Transform.Position = Vector3.Zero;
        loser.Transform.Position = new Vector3(distance, 0, 0);
        // Both players stand where the test puts them, so distance alone decides; the limit lies
        // between 1.6 and 1.8 m.
        match.Manager.OnBallStole(winner, loser);

        Assert.Equal(winner, match.Ball.Dribbler);
        Assert.IsType(state, loser.CurrentState);
    }
}
