/*
 * Checks what a match looks like right after loading, and that the tuning text and the code agree.
 * The line-up test loads a whole match with chosen formations. The two tuning tests need no match:
 * they reset the game, call Tuning directly and expect a FormatException whose message names the
 * mismatch.
 */
namespace Sevens.Tests.Match;

/// <summary>The match scene at its start: line-ups and tuning.</summary>
public class MatchSceneTests
{
    [Theory]
    // Formations of the two clubs -> who defends, where number 4 of side 0 and number 2 of side 1 stand.
    [InlineData(0, 1, "123", "1234", -24, 0, 38, -9)]
    [InlineData(3, 2, "12", "123", -22, -8, 38, 0)]
    public void Both_teams_stand_as_drawn_one_of_them_mirrored(int home, int away, string homeDefenders, string awayDefenders, float x4, float z4, float x2, float z2)
    {
        var match = TestMatch.Load(home: 1, away: 1, settings: data =>
        {
            data.homeTeam.formation = home;
            data.awayTeam.formation = away;
        });

        // Side 0 comes first, then side 1, each with the numbers 0 to 6 in order.
        Assert.Equal([.. Enumerable.Range(0, 7), .. Enumerable.Range(0, 7)], match.Everybody.Select(player => player.iidd));
        Assert.Equal(homeDefenders, Defenders(match, 0));
        Assert.Equal(awayDefenders, Defenders(match, 1));
        Assert.Equal(new Vector3(x4, 0, z4), match.Player(0, 4).Transform.Position);
        // Side 1 is mirrored: its number 2 stands back at X 38 and attacks towards X -68.5.
        Assert.Equal(new Vector3(x2, 0, z2), match.Player(1, 2).initialPosition);
        Assert.Equal((-1, -68.5f), (match.Player(1, 2).courtSide, match.Player(1, 2).goalPoint.X));
        Assert.Empty(match.Errors);
    }

    /// <summary>
    /// The goalkeeper, number 0, is left out. The digits follow the order of the list, so "123"
    /// also checks that order.
    /// </summary>
    private static string Defenders(TestMatch match, int side) => string.Concat(match.Manager.players[side].Where(player => player.isDefender && player.iidd > 0).Select(player => player.iidd));

    [Fact]
    public void A_wrong_name_in_the_tuning_is_found_when_the_match_is_loaded()
    {
        Game.Reset();
        Football.Register();
        // The object carries a BallShadow but no Ball, so the tuning for "Ball" finds nothing to
        // set.
        var holder = new SceneObject("ball");
        holder.Add<BallShadow>();

        Assert.Contains("\"Ball\" has no Ball", Assert.Throws<FormatException>(() => Tuning.Apply("Ball", holder)).Message);
    }

    [Theory]
    // text in the file, its replacement -> the error
    [InlineData("\"MaxRecords\"", "\"Enabled\"", "replayManager has no field \"Enabled\" that is marked")]
    [InlineData("\"RunningLimitTime\": 10", "", "does not set GameStats.RunningLimitTime")]
    public void The_tuning_sets_exactly_the_marked_fields(string text, string replacement, string error)
    {
        Game.Reset();
        // The first case names a field that is not marked, the second drops one that is, so a
        // mismatch is caught in both directions. A text that is missing from the file would leave
        // it unchanged, and no error would come.
        string changed = Resources.Need<TextFile>("Match/tuning").Text.Replace(text, replacement, StringComparison.Ordinal);

        Assert.Contains(error, Assert.Throws<FormatException>(() => Tuning.Parse(changed)).Message);
    }
}
