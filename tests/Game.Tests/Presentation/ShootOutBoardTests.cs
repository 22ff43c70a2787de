/*
 * Feeds a string of kicks to the shoot-out board of a loaded match and compares the marks and
 * points it then shows.
 */
namespace Sevens.Tests.Presentation;

public sealed class ShootOutBoardTests
{
    [Theory]
    // Kicks in turn, home first: a goal is +. -> marks of home and away, points
    [InlineData("", "", "0 0")]
    [InlineData("+--", "+- -", "1 0")]
    [InlineData("+-+-+-+-+", "+++++ ----", "5 0")]
    [InlineData("+++-+-+--+", "++++- +---+", "4 2")]
    [InlineData("+++-+-+--++", "+", "5 2")]
    [InlineData("+++-+-+--++-", "+ -", "5 2")]
    public void The_board_shows_the_kicks_of_a_round(string kicks, string marks, string points)
    {
        var match = TestMatch.Load();
        match.Steps(1);
        match.Manager.SetPenaltiesUI();
        match.Steps(1);
        var board = match.Manager.GetPenaltiesMgr();
        for (int i = 0; i < kicks.Length; i++)
        {
            // Team 1 is home on this board, so "+--" gives home kicks 0 and 2, "+-", and away kick
            // 1, "-".
            board.Announce(team: 1 - i % 2);
            board.Goal(team: 1 - i % 2, areGoal: kicks[i] == '+');
        }

        // A sixth kick of home starts the marks over while the points run on: eleven kicks leave
        // "+" beside 5 and 2. Trim removes the space left by an empty row.
        Assert.Equal(marks, $"{Read(board, board.homeGoalsSprites)} {Read(board, board.awayGoalsSprites)}".Trim());
        Assert.Equal(points, $"{board.homePointsText.Text} {board.awayPointsText.Text}");
    }

    private static string Read(penaltiesUI board, Image[] row) =>
        string.Concat(row.Select(mark => mark.Sprite == board.onGoalPenaltyImg ? "+" : mark.Sprite == board.onNoGoalPenaltyImg ? "-" : ""));
}
