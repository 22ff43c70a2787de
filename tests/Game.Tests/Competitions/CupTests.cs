/*
 * Plays cups through the menus and checks the saved bracket, the prize, the offers after a defeat
 * and the choice of rivals. Most tests let Career open the cup and play or whistle a match, then
 * go on with an advert, a restart of the game or a way out. They judge by t1.json as well as by
 * the screen, so a result has to be on disk to pass. The player is team 0 and starts at place 0 of
 * the bracket, with his rivals behind him.
 */
namespace Sevens.Tests.Competitions;

public sealed class CupTests
{
    /// <summary>
    /// Reads the file again at each use. Use it only while the cup is running: winning or leaving
    /// it removes the file, and the tests then ask DataFiles.Exists.
    /// </summary>
    private static TournamentData Bracket => JsonRecord.Read<TournamentData>(DataFiles.Read("t1.json")!);

    private static void WatchAdvert(Career career, string button)
    {
        // Works for both "continue" and "restart". The focus on "play" is the sign that the advert
        // is over and the cup is ready for its next match.
        career.Menu.Choose(button);
        career.Menu.Until(() => career.Menu.Focused == "play", limit: 60);
        career.Menu.Settle();
    }

    [Fact]
    public void A_cup_is_won_over_restarts_a_shoot_out_and_one_more_go()
    {
        using var career = new Career();
        int coins = Career.Save.coins;
        int bills = Career.Save.hardCoins;
        career.OpenCup();
        career.Restart();
        Assert.Equal(coins - 30, Career.Save.coins);
        Assert.StartsWith("""{"matchInstance":0,"tournament":[0,-1,-1,1,-1,-1,2,""", DataFiles.Read("t1.json"));
        // Each place takes three numbers: team, goals and penalties, with -1 for none yet. The 8 +
        // 4 + 2 places of the three rounds and one number for the winner make 14 * 3 + 1 = 43.
        Assert.Equal(43, Bracket.tournament.Length);

        career.OpenCup();
        career.GoToPanel();
        Assert.Contains(Texts.Get("Tournament"), career.Menu.ShownTexts);
        career.KickOff();
        career.Whistle(1, 1, 4, 3);
        Assert.Contains("4 - 3", career.Menu.ShownTexts);
        career.Next();
        Assert.Contains("1(4)", career.Menu.ShownTexts);
        career.Restart();
        career.OpenCup();
        // Lost on penalties, so the cup offers another go instead of the final.
        career.Play(2, 2, 2, 4);
        Assert.Equal("continue", career.Menu.Focused);

        // "Back" keeps the cup.
        career.Menu.Press(PadButton.East, PadButton.East);
        career.OpenCup();
        WatchAdvert(career, "continue");
        career.Play(3, 1);
        // Place 8, the player's in the second round, starts at 8 * 3 = 24. The new 3 has replaced
        // the 2 goals of the lost try, and -1 its 2 penalties.
        Assert.Equal([0, 3, -1], Bracket.tournament[24..27]);
        career.Restart();
        career.OpenCup();
        career.Play(1, 0);

        var cup = Bracket;
        for (int first = 0; first < 14; first += 2)
        {
            // Tuples compare goals first and penalties only if these are equal, so 1(4) beats
            // 1(3). The winner moves to place 8 + first / 2: the pair 0 and 1 fills place 8, the
            // final at 12 and 13 fills 14.
            bool firstWins = (cup.GoalsAt(first), cup.PenaltiesAt(first)).CompareTo((cup.GoalsAt(first + 1), cup.PenaltiesAt(first + 1))) > 0;
            Assert.Equal(cup.TeamAt(firstWins ? first : first + 1), cup.TeamAt(8 + first / 2));
        }

        career.Menu.Press(PadButton.South);
        Assert.Empty(career.Menu.Errors);
        career.Restart();
        Assert.Equal((bills + 8, false), (Career.Save.hardCoins, DataFiles.Exists("t1.json")));
        Assert.Equal(["trophie001"], Career.Save.PP_Trophie_Winned);
        Assert.True(PlayerProgressData.GetMedalAchieved("medal010") && Career.Save.IsTournamentUnlocked("tournamentt1"));
    }

    [Fact]
    public void A_lost_cup_can_be_drawn_anew_or_left_by_keys_and_mouse()
    {
        using var career = new Career();
        career.OpenCup();
        career.Play(0, 1);
        WatchAdvert(career, "restart");
        // Match 0 and no goals: the lost 0 : 1 is gone from the new draw.
        Assert.Equal((0, -1), (Bracket.matchInstance, Bracket.GoalsAt(0)));

        career.Play(0, 1);
        career.Menu.MoveTo("leave", byKeys: true);
        career.Menu.Click("leave");
        Assert.Equal(("screen_tournament_select", false), (career.Menu.Screen, DataFiles.Exists("t1.json")));
    }

    [Fact]
    public void No_offer_covers_the_news_of_a_defeat()
    {
        using var career = new Career();
        career.OpenCup();
        career.GoToPanel();
        career.KickOff();
        // Makes an offer due after this match. It has to wait through the defeat and the advert
        // and may appear only back at the choice of cups.
        Career.Save.matchCounterForPacksAndSurprise = 5;
        career.Whistle(0, 1);
        career.Menu.Choose("next");
        career.Menu.Until(() => career.Menu.Screen == "screen_tournament_1");
        career.Menu.Seconds(3);
        Assert.Equal((null, "continue"), (career.Menu.PopUp, career.Menu.Focused));
        WatchAdvert(career, "restart");
        career.Menu.Seconds(3);
        Assert.Null(career.Menu.PopUp); // no second advert right after the first

        career.Menu.Press(PadButton.East);
        career.Menu.Seconds(3);
        Assert.Equal(("screen_tournament_select", "popupSurprise"), (career.Menu.Screen, career.Menu.PopUp));
    }

    [Theory]
    [InlineData("continue")]
    [InlineData("restart")]
    public void A_defeat_that_a_full_disk_has_not_taken_does_not_count_in_the_next_try(string button)
    {
        using var career = new Career();
        career.OpenCup();
        string inTheWay = Path.Combine(Path.GetDirectoryName(career.SaveFile)!, "t1.json.new");
        // A folder with the name of the new file makes the write of the bracket fail, as a full
        // disk would. It is removed before the advert, so that the next try can be saved.
        Directory.CreateDirectory(inTheWay);
        career.Play(0, 1);
        Directory.Delete(inTheWay);
        WatchAdvert(career, button);
        career.Play(2, 0);
        Assert.Equal((1, 2, 0), (Bracket.matchInstance, Bracket.GoalsAt(0), Bracket.GoalsAt(1)));
    }

    [Fact]
    public void A_result_counts_in_its_own_cup_and_once()
    {
        var menu = TestMenu.Open("screen_tournament_2");
        // Both cups have been opened by now, and the result belongs to the one opened last.
        menu.Load("screen_tournament_1");
        menu.Click("play");
        matchData.Instance.gameMode = matchData.GameMode.tournament;
        var result = MatchResult.Store((2, 1));
        ResultBook.Book();
        PlayerSaveData.Instance.unbooked.Add(result); // as after a crash right before the save record was written
        ResultBook.Book();

        menu.Load("screen_tournament_2");
        Assert.Equal(0, Scenes.Find<TournamentManager>()!.data!.matchInstance);
        menu.Load("screen_tournament_1");
        // Still match 1 after two bookings of the same result; counting it twice would move the
        // cup on to match 2.
        Assert.Equal((1, 2, 1), (Bracket.matchInstance, Bracket.GoalsAt(0), Bracket.GoalsAt(1)));
    }

    [Fact]
    public void Leagues_and_cups_bought_in_one_run_have_rivals_of_their_own()
    {
        using var career = new Career();
        career.OpenLeague();
        // Index 0 is the player himself, so the ids of the rivals start at 1.
        string?[] league = LigueManager.Data[1]!.hublineId[1..];
        career.Menu.Press(PadButton.East, PadButton.East);
        career.OpenCup();
        // Seven rivals in the league and seven in the cup: one shared between them would leave
        // only 13.
        Assert.Equal(14, league.Concat(Bracket.hublineId[1..]).Where(static id => id != "").Distinct().Count());
    }

    [Fact]
    public void A_rival_has_the_same_level_in_league_and_cup_as_in_a_challenge()
    {
        using var career = new Career();
        career.OpenLeague();
        var season = LigueManager.Data[1]!;
        career.Menu.Press(PadButton.East, PadButton.East);
        career.OpenCup();
        var levels = ConexionManager.instance!.Rivals.availablePlayersToChallenge.ToDictionary(static rival => rival.hublineID!, static rival => rival.lvl);
        foreach (var rival in Enumerable.Range(1, 7).SelectMany(team => new[] { season.GetProfile(team), Bracket.GetProfile(team) }))
            Assert.Equal(levels[rival.hublineID!], rival.lvl);
        // Without different levels the comparison above would pass even if all rivals got the same
        // fixed one.
        Assert.True(levels.Values.Distinct().Count() > 1);
    }

    [Fact]
    public void Bots_fill_a_short_list_and_every_rival_has_a_country_of_his_own()
    {
        TestMenu.Open("screen_tournament_1");
        Assert.All(Bracket.userName[1..], static name => Assert.Matches("^[A-Z][^ ]+ [A-Z]", name));
        // Places 1 to 7 are the rivals, so seven different countries mean that none occurs twice.
        Assert.Equal(7, Bracket.countrys[1..].Distinct().Count());
    }
}
