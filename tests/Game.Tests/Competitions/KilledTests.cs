/*
 * Checks that coins, prizes and competition files come out right when the game stops in the middle
 * of its writes. The prize, mission and challenge tests run an action once on a Photographer,
 * which copies the data folder at each logged write or deletion, then start the game on each copy,
 * repeat the action and expect the total of a single payment. The other tests use a Career: one
 * kills it between payment and delivery, one empties a competition file and expects the backup to
 * step in.
 */
namespace Sevens.Tests.Competitions;

/// <summary>The game is killed while a league or cup is bought, or while a prize is paid.</summary>
public sealed class KilledTests
{
    [Theory]
    [InlineData("screen_season_1", "ligue1.json", 15)]
    [InlineData("screen_tournament_1", "t1.json", 8)]
    public void A_prize_counts_once_wherever_the_game_is_killed(string screen, string file, int prize)
    {
        using var folder = new TestFolder();
        var platform = new Photographer { DataFolder = folder.Path };
        var menu = TestMenu.Open(screen, FinishCompetitions, platform);
        Assert.Equal(30, Career.Save.hardCoins);
        PlayerSaveData.Instance.Save();
        // Drops the photos of the set-up, so that the replay below covers only the writes that the
        // prize itself causes.
        platform.Photos.Clear();
        menu.Press(PadButton.South);
        Assert.Equal((30 + prize, false), (Career.Save.hardCoins, DataFiles.Exists(file)));
        // The lower bound guards the loop below: with no photos it would pass without testing
        // anything.
        Assert.InRange(platform.Photos.Count, 6, 40);

        foreach (string photo in platform.Photos)
        {
            menu = TestMenu.Start(new HeadlessPlatform { DataFolder = photo });
            ResultBook.BookMatches();
            // A photo taken early still holds the finished competition, so the prize has to be
            // claimed again. Without the file the prize must already be in the save. Both ways end
            // at the same sum, for the league 30 + 15 = 45.
            if (DataFiles.Exists(file))
            {
                menu.Load(screen);
                menu.Press(PadButton.South);
            }

            Assert.Equal((30 + prize, false), (Career.Save.hardCoins, DataFiles.Exists(file)));
            Assert.Empty(menu.Errors);
        }
    }

    [Fact]
    public void A_mission_pays_once_wherever_the_game_is_killed()
    {
        using var folder = new TestFolder();
        var platform = new Photographer { DataFolder = folder.Path };
        var menu = TestMenu.Open(ScreensUIID.screen_player_progress, platform: platform);
        PlayerProgressData.newGoal();
        PlayerProgressData.newGoal();
        Career.Save.Save();
        menu.Load("screen_player_progress");
        int coins = Career.Save.coins;
        platform.Photos.Clear();
        menu.Choose("mission 1");
        Assert.NotEmpty(platform.Photos);

        foreach (string photo in platform.Photos)
        {
            // The mission is chosen again on each copy, whether or not that copy already holds the
            // payment. Exactly 100 more than before must come out, so a paid mission may not pay
            // twice and an unpaid one may not be lost.
            TestMenu.Open(ScreensUIID.screen_player_progress, platform: new HeadlessPlatform { DataFolder = photo }).Choose("mission 1");
            Assert.Equal(coins + 100, Career.Save.coins);
        }
    }

    [Fact]
    public void A_won_challenge_counts_once_wherever_the_game_is_killed()
    {
        using var folder = new TestFolder();
        var platform = new Photographer { DataFolder = folder.Path };
        TestMenu.Start(platform);
        var won = new ChallengeData { status = ChallengeState.ChallengeStatus.win, match = new KvMatch { MatchId = "won", State = KvMatch.Completed } };
        ChallengeSingleton.CountResult(won);
        Assert.NotEmpty(platform.Photos);

        // The list was not cleared after the start, so copies from before the count are replayed
        // too. There the call must add the win, while in a copy that already holds it the same
        // match must add nothing.
        foreach (string photo in platform.Photos)
        {
            TestMenu.Start(new HeadlessPlatform { DataFolder = photo });
            ChallengeSingleton.CountResult(won);
            Assert.Equal(1, Career.Save.win);
        }
    }

    /// <summary>
    /// Writes a league and a cup that the player, entry 0, has already won. Eight teams need seven
    /// match days, hence seven wins, and three cup stages, as 8 teams shrink to 4, 2 and 1.
    /// </summary>
    private static void FinishCompetitions()
    {
        var rivals = Rivals.FillUp([], 7);
        var season = LigueData.Create(8, rivals);
        season.matchDay = 7;
        season.win[0] = 7;
        CompetitionFile.OfLeague(1).Save(season);

        var cup = TournamentData.Create(8, rivals);
        for (int stage = 0; stage < 3; stage++)
            cup.PlayStage(1, 0, -1, -1);
        CompetitionFile.OfCup("t1").Save(cup);
    }

    [Theory]
    [InlineData("menu/league", "ligue1.json", 50)]
    [InlineData("menu/cup", "t1.json", 30)]
    public void What_was_paid_for_is_there_at_the_next_start(string door, string file, int price)
    {
        using var career = new Career();
        // With a silent backend the purchase stops halfway: the price is gone and noted in the
        // save, but the competition file is not there yet.
        TavrelBack.Instance.Faults.Always = BackendFault.Silent;
        int coins = Career.Save.coins;
        Buy();
        Assert.Equal((coins - price, false), (Career.Save.coins, DataFiles.Exists(file)));

        career.Kill();
        // After the kill the same card is chosen without a "yes", because nothing may be bought
        // again. The coins must stay at one price below the start, and the note of the payment
        // must be used up.
        career.Menu.Choose(door);
        career.Menu.Choose("card 1");
        career.Menu.Seconds(1);
        Assert.Equal((coins - price, true), (Career.Save.coins, DataFiles.Exists(file)));
        Assert.Empty(Career.Save.paidCompetitions);

        void Buy()
        {
            career.Menu.Choose(door);
            career.Menu.Choose("card 1");
            career.Menu.Choose("yes");
        }
    }

    [Theory]
    [InlineData("league", "ligue1.json", "\"matchDay\":1")]
    [InlineData("cup", "t1.json", "\"matchInstance\":1")]
    public void A_file_that_a_power_cut_has_emptied_gives_way_to_its_backup(string mode, string file, string progress)
    {
        using var career = new Career();
        career.Open(mode);
        career.Play(2, 0);
        career.Play(2, 0);
        // Competition files lie in the same folder as the save, so its path leads to them.
        string path = Path.Combine(Path.GetDirectoryName(career.SaveFile)!, file);
        File.WriteAllText(path, "");
        career.Restart();
        career.Open(mode);
        Assert.Contains(progress, File.ReadAllText(path)); // the last match is lost, not the competition
    }

    /// <summary>Copies the data folder before and after each write and deletion: all that a kill can leave behind.</summary>
    private sealed class Photographer : HeadlessPlatform
    {
        public List<string> Photos { get; } = [];

        public override void WriteLog(string line)
        {
            base.WriteLog(line);
            // The copies hang on these two log texts. If their wording changes, no photos are
            // taken and the tests fail on their count.
            if (!line.Contains("[CRASHLOG] Writing file") && !line.Contains("[CRASHLOG] Deleting file"))
                return;
            string photo = Directory.CreateDirectory(Path.Combine(DataFolder!, "..", "photos", $"{Photos.Count}", "data")).FullName;
            // Overwriting is needed because the number of photos names the folder: after the list
            // is cleared it starts at 0 again and meets folders that exist already.
            foreach (string file in Directory.GetFiles(DataFolder!))
                File.Copy(file, Path.Combine(photo, Path.GetFileName(file)), overwrite: true);
            Photos.Add(photo);
        }
    }
}
