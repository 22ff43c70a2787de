/*
 * Plays series of simulated matches and compares their averages with wide limits. Play turns
 * command-line words into options, runs one match per seed and gathers the results in a Summary,
 * from which the tests take means and shares. The seeds are fixed, so a limit is missed because
 * the game changed and not because the draw was unlucky.
 */
using Sevens.Simulate;

namespace Sevens.Tests.Match;

/// <summary>
/// Game balance: a small change can stop the AI from shooting or passing while all other tests pass. The limits are
/// wide because the sample is small; "tools/simulate --matches 200" measures more exactly.
/// </summary>
public class BalanceTests
{
    [Fact]
    public void Two_equal_sides_play_something_like_football()
    {
        var matches = Play(30);

        Assert.InRange(matches.Mean(match => match.Home + match.Away), 1.3, 4);
        Assert.InRange(matches.Mean(match => match.Shots), 6, 16);
        Assert.InRange(matches.Mean(match => match.Passes), 27, 80);
        Assert.InRange(matches.Mean(match => match.PassesArrived) / matches.Mean(match => match.Passes), 0.55, 0.85);
        Assert.InRange(matches.Mean(match => match.Fouls), 0.5, 3.5);
        Assert.InRange(matches.SoloRunShare, 0, 0.3);
        // Goals that all came from about the same distance would make this gap small, so the lower
        // limit of 4 demands variety.
        Assert.InRange(matches.GoalDistance(0.9) - matches.GoalDistance(0.1), 4, 40);
    }

    [Fact]
    public void Hard_beats_easy() =>
        Assert.InRange(Play(20, "--home", "easy", "--away", "hard").Mean(match => match.Away - match.Home), 0.4, 5);

    [Theory]
    // a scripted person against the computer -> the share of matches that he wins
    [InlineData("decent", "easy", 0.4, 0.85)]
    [InlineData("decent", "hard", 0, 0.4)]
    [InlineData("expert", "hard", 0.35, 1)]
    [InlineData("slider", "hard", 0, 0.7)]
    [InlineData("@wingcross", "easy", 0.2, 0.85)]
    [InlineData("tap:ShootFrom=12", "medium", 0, 0.4)]
    public void Football_wins_matches_and_tricks_do_not(string player, string level, double least, double most)
    {
        var matches = Play(30, "--player", player, "--away", level);

        // A draw counts as 0, like a defeat. With 30 matches, 12 wins give 0.4.
        Assert.InRange(matches.Mean(match => match.Home > match.Away ? 1 : 0), least, most);
        if (player == "decent")
        {
            // Dividing the means equals dividing the totals, so a match with few passes weighs
            // little.
            Assert.InRange(matches.Mean(match => match.AimedPassesArrived) / matches.Mean(match => match.AimedPasses), 0.6, 1);
            Assert.InRange(matches.Mean(match => match.ChangesToBest) / matches.Mean(match => match.Changes), 0.65, 1);
        }
    }

    [Fact]
    public void A_child_scores_now_and_then()
    {
        var matches = Play(30, "--player", "child", "--away", "easy");

        Assert.InRange(matches.Mean(match => match.Home > 0 ? 1 : 0), 0.1, 0.75);
        Assert.InRange(matches.Mean(match => match.Home < match.Away ? 1 : 0), 0, 0.65);
    }

    private static Summary Play(int count, params string[] words)
    {
        var matches = new Summary();
        // Seeds run from 1 to count and the words are read afresh for each match, so no options
        // object is shared between matches.
        for (int seed = 1; seed <= count; seed++)
            matches.Add(ComputerMatch.Play(Options.Read(words)!, (ulong)seed));
        Assert.Empty(matches.Broken);
        return matches;
    }
}
