/*
 * Checks the player's record: what a newcomer gets, how it is stored in items.bin and merged with
 * the cloud, and the limits on energy, levels and packs. Start runs before each test and sends log
 * lines to a list that the tests search for messages. A test that needs a relaunch calls Start
 * again with the same folder, so that the new game finds the files of the previous one.
 */
using static Sevens.App.PlayerSaveData.state_type;

namespace Sevens.Tests.App;

public class PlayerSaveDataTests
{
    private const string File = "items.bin";

    // Written by another program with the standard key. Such files lie on players' machines: they must open for ever.
    private const string OldFile =
        "O8fNmzVsmmdFoBhK7DyHv1HkwzkU7+dAZeJXtvTB6U8FcFiQKSDrn7xuX0R3Up6OTjbkprQggXPjpMHHw63/f9QPkRrNsyQIbYDML2G/tVidGSXeKYX0U2aKENApnmgDVhg+ybZJyWRYrDXkhmsv6dDExmkvqoxxMlJjEnpSSGZ++f/dABBJcOj9KjmhTco/rQaaDYcfYOK/gAvG8DP68LjCwguVwTmDtPLkJAF0hrgWC0B0abvA8YwBafagoKoRkZBsovu/mBxeITjFe7VKMFXNahSDKP73DjSL+P7LoyhcLnqNxucVE/ZUrRKzy6TTim1rOVp1cddeSDVCPJRvtQ==";

    private readonly List<string> log = [];

    public PlayerSaveDataTests() => Start(folder: null);

    private static PlayerSaveData Record => PlayerSaveData.Instance;

    [Fact]
    public void A_newcomer_is_dressed_can_aim_and_plays_ten_matches_before_anything_is_written()
    {
        // Assert.Single fails when nothing of the kind is worn and also when two things are.
        foreach (string kind in new[] { "hair1", "colorHair", "colorSkin" })
            Assert.Single(Record.states, item => item.Key.StartsWith(kind) && item.Value == equiped);
        Assert.DoesNotContain(Record.states, item => item.Value is not (owned or equiped));
        Assert.True(Record.GetPrecision(Record.precision) >= 1);

        var costs = ValuesUtility.Instance;
        Assert.True(Record.energy >= 10 * costs.energyConsumePerMatchSeason[0] && Record.coins >= 10 * costs.coinsConsumePerMatchSeason[0]);
        // Reading a new record must not write it; the reads above would otherwise have left a
        // file.
        Assert.False(DataFiles.Exists(File));
    }

    [Fact]
    public void The_file_of_an_older_game_opens_and_what_was_won_last_is_counted()
    {
        DataFiles.Replace(File, OldFile);

        Assert.Equal((1200, 0, 12, 40, 7, 62.5f), (Record.coins, Record.addedCoins, Record.hardCoins, Record.speed, Record.lvl, Record.energy));
        Assert.Equal((new DateTime(2026, 3, 1, 18, 30, 0), "Argentina"), (Record.energyDate, Record.GetCountry().longName));
        Assert.Equal((1, 22, toBuy), (Record.actualPack, Record.getCheer(), Record.states["head_29"]));
        Record.AddEnergyItem("drinks_1", 2);
        Assert.Equal(2, Record.energyDrinks["drinks_1"]);
    }

    [Fact]
    public void What_cannot_be_read_is_set_aside_and_the_save_before_it_counts()
    {
        using var folder = new TestFolder();
        Start(folder.Path);
        Record.SaveData("hair1_5", owned);
        Record.coins = 77;
        Record.Save();
        string broken = DataFiles.Read(File)![..^40];
        // Replace keeps the text it overwrites, and that is the intact save with 77 coins which
        // the next start falls back to. Saving the broken text by other means would leave no such
        // predecessor.
        DataFiles.Replace(File, broken);
        Start(folder.Path);

        Assert.Equal(77, Record.coins);
        Assert.Contains(log, line => line.Contains("items.bin cannot be read and is set aside"));
        // A new save must not destroy the unreadable text, which has to survive in some file of
        // the folder.
        Record.Save();
        Assert.Contains(Directory.GetFiles(folder.Path), file => System.IO.File.ReadAllText(file) == broken);
    }

    /// <summary>
    /// Covers an empty text, null, an array, a text cut short and a field of the wrong type. The
    /// last two contain a readable coins value, which must not lead to half a record being taken
    /// over.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("[1]")]
    [InlineData("{\"coins\":5")]
    [InlineData("{\"coins\":5,\"lvl\":\"high\"}")]
    public void A_broken_text_from_the_cloud_changes_nothing(string text)
    {
        Record.coins = 77;
        var before = Record;

        PlayerSaveData.ReloadData(text);

        Assert.Same(before, Record);
        Assert.False(DataFiles.Exists(File));
        Assert.Contains(log, line => line.StartsWith("Error: The progress in the cloud"));
    }

    [Fact]
    public void The_cloud_brings_back_everything_but_leaves_this_machines_results()
    {
        Record.SaveData("cheer_3", equiped);
        Record.AddCoins(30);
        string cloud = Record.ToJson();
        PlayerSaveData.Reset();
        Assert.Empty(Record.states);
        // Added after the cloud text was made and the record emptied, so this result can only
        // survive from the local side, while cheer 3 and the 1500 + 30 coins can only come from
        // the cloud.
        Record.unbooked.Add(new MatchResult { competition = "screen_season_2" });

        PlayerSaveData.ReloadData(cloud);

        Assert.Equal((1530, 3, "screen_season_2"), (Record.coins, Record.getCheer(), Assert.Single(Record.unbooked).competition));
    }

    /// <summary>
    /// Five entries go in and one stays: null, those without goals and the one with a single figure
    /// are dropped, while [1,0] has a figure for both sides.
    /// </summary>
    [Fact]
    public void A_damaged_result_that_waits_to_be_booked_is_dropped() =>
        Assert.Single(PlayerSaveData.FromCloud("""{"coins":5,"lvl":2,"unbooked":[null,{"club":2},{"goals":[1]},{"shootOut":null},{"goals":[1,0]}]}""")!.unbooked);

    [Fact]
    public void Beginning_anew_leaves_nothing_behind()
    {
        Record.SaveData("cheer_3", equiped);
        // Together with the record, a second file and two preferences must go, so a deletion that
        // forgets one kind of storage is noticed.
        DataFiles.Replace("ligue2.json", "{}");
        PrefsContainer.Instance.SetInt("tutorial", 1);
        PrefsContainer.Instance.SetString("HublineSecret", "sesame");

        new SceneObject("button").Add<DeleteSave>().OnClick();

        Assert.False(DataFiles.Exists("ligue2.json") || PersistenceUtils.HasKey("tutorial") || PersistenceUtils.HasKey("HublineSecret"));
        Assert.Empty(Record.states);
        // The emptied record is stored, so the file exists again instead of merely being deleted.
        Assert.True(DataFiles.Exists(File));
    }

    /// <summary>
    /// Ten points of stamina are worth one entry of the table, rounded down: 25 takes the second,
    /// 110, and 100 the tenth, 200. Values outside the table, such as 0 and 140, are held at its
    /// first and last entry.
    /// </summary>
    [Theory]
    [InlineData(10, 100)]
    [InlineData(25, 110)]
    [InlineData(100, 200)]
    [InlineData(0, 100)]
    [InlineData(140, 200)]
    public void Energy_has_a_ceiling_that_rises_with_stamina(int stamina, int most)
    {
        Record.stamina = stamina;
        Record.staminaValues = [100, 110, 120, 130, 140, 150, 160, 170, 180, 200];
        Record.AddEnergy(1000);
        Assert.Equal(most, Record.energy);

        Record.UseEnergy(1000);
        Assert.Equal(0, Record.energy);
    }

    [Fact]
    public void A_level_is_gained_once_and_the_rest_is_dropped()
    {
        // One point short leaves level 1. The next 1000 points overshoot by 999, yet give one
        // level and leave 0, not 999.
        int need = ParseExperienceLevel.GetInstance().GetXPForLvl(1);
        Record.AddXp(need - 1);
        Assert.Equal(1, Record.lvl);
        Record.AddXp(1000);

        Assert.Equal((2, 0), (Record.lvl, Record.currentXP));
    }

    [Fact]
    public void Packs_are_offered_one_after_the_other_up_to_the_last()
    {
        // The argument is a count, and numbering ends one below it: with 3 packs, number 2 is the
        // last, and a further change stays there.
        Record.SetPacksCuantity(3);
        Record.matchCounterForPacksAndSurprise = 9;
        Record.ChangePack();
        Assert.Equal((2, 0, TavrelBack.Instance.GetServerDateTimeNow()), (Record.actualPack, Record.matchCounterForPacksAndSurprise, Record.starterPackDate));

        Record.ChangePack();
        Assert.Equal(2, Record.actualPack);
    }

    /// <summary>
    /// Begins a new game on the given folder. The log list is not emptied, so it still holds the
    /// lines of earlier starts in the same test.
    /// </summary>
    private void Start(string? folder)
    {
        Game.Reset(new HeadlessPlatform { DataFolder = folder });
        Log.Listener = log.Add;
    }
}
