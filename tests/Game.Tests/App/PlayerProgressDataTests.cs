/*
 * Checks how missions, medals and levels are counted and kept. PlayerProgressData does the
 * counting while PlayerSaveData.Instance holds the record, so the constructor resets the game to
 * give each test a fresh one. One test carries the record across a second reset as JSON, and
 * another begins with old preferences that are moved into it.
 */
namespace Sevens.Tests.App;

public class PlayerProgressDataTests
{
    public PlayerProgressDataTests() => Game.Reset();

    private static PlayerSaveData Record => PlayerSaveData.Instance;

    [Fact]
    public void Goals_count_for_active_missions_and_three_and_five_in_a_match_earn_medals()
    {
        PlayerProgressData.ActiveMission("mission001");
        PlayerProgressData.newGoal();
        // Starts a new match count but leaves the totals alone. The medals therefore come with the
        // third and fifth goal after it, while mission001 ends at 1 + 5 = 6.
        PlayerProgressData.resetGoals();
        foreach (var (three, five) in new[] { (false, false), (false, false), (true, false), (true, false), (true, true) })
        {
            PlayerProgressData.newGoal();
            Assert.Equal((three, five), (PlayerProgressData.GetMedalAchieved("medal013"), PlayerProgressData.GetMedalAchieved("medal014")));
        }

        Assert.Equal((6, 0, 6), (PlayerProgressData.GetMissionProgress("mission001"), PlayerProgressData.GetMissionProgress("mission005"), Record.totalGoals));
        Assert.True(DataFiles.Exists("items.bin"));
    }

    [Fact]
    public void Each_level_counts_once_also_on_the_next_machine()
    {
        PlayerProgressData.ActiveMission("mission012");
        Record.lvl = 4;
        PlayerProgressData.newDivision();
        PlayerProgressData.newDivision();
        Assert.Equal(3, PlayerProgressData.GetMissionProgress("mission012"));
        string cloud = Record.ToJson();

        // The reset wipes local data, so the knowledge of which levels were counted has to travel
        // in the JSON.
        Game.Reset();
        PlayerSaveData.ReloadData(cloud);
        PlayerProgressData.newDivision();
        Assert.Equal(3, PlayerProgressData.GetMissionProgress("mission012"));
        Record.lvl++;
        PlayerProgressData.newDivision();
        Assert.Equal(4, PlayerProgressData.GetMissionProgress("mission012"));
    }

    [Fact]
    public void Progress_of_older_games_moves_into_the_record_and_is_stored_there()
    {
        Preferences.SetInt("PP_mission007_Claim", 1);
        Preferences.SetInt("PP_mission008_Progress", 3);
        Preferences.SetInt("PP_medal004_Achieved", 1);

        // Asking is what moves the old values: only after these reads is the old key gone and the
        // file there.
        Assert.True(PlayerProgressData.IsMissionClaimed("mission007") && PlayerProgressData.GetMedalAchieved("medal004"));
        Assert.Equal(3, PlayerProgressData.GetMissionProgress("mission008"));
        Assert.False(Preferences.Has("PP_mission007_Claim"));
        Assert.True(DataFiles.Exists("items.bin"));
    }

    /// <summary>
    /// From 100 at level 1 to 500 at level 5 is 100 a level, so level 3 needs 100 + 2 * 100 = 300,
    /// and level 7 continues the line to 700.
    /// </summary>
    [Theory]
    [InlineData(1, 100)]
    [InlineData(3, 300)]
    [InlineData(5, 500)]
    [InlineData(7, 700)]
    public void Levels_between_and_beyond_the_table_lie_on_its_lines(int level, int experience) =>
        Assert.Equal(experience, new ParseExperienceLevel { lvlxp = [[1, 100], [5, 500]] }.GetXPForLvl(level));
}
