/*
 * Plays the eight-team league through its screens and checks its schedule, table, deadlines, prize
 * and file. Some tests play real matches through a Career, which can restart the game at a later
 * time; others open the screen with TestMenu and let SimulateMatchs enter the player's score for a
 * match day. The running season is read through the LigueManager in the scene, so a league screen
 * must be open before it is asked for.
 */
namespace Sevens.Tests.Competitions;

public sealed class LeagueTests
{
    /// <summary>
    /// Searched anew at each use, because a restart or a change of screen replaces the manager and
    /// a stored one would show an old season.
    /// </summary>
    private static LigueManager League => Scenes.Find<LigueManager>()!;

    /// <summary>
    /// The time allowed for one match day. The clock texts below show that it comes to two days.
    /// </summary>
    private static TimeSpan Period => TimeSpan.FromMinutes(ValuesUtility.Instance.seassonMinutesPerMatch);

    [Fact]
    public void A_league_survives_a_restart_after_each_match_and_pays_its_champion_once()
    {
        using var career = new Career();
        int bills = Career.Save.hardCoins;
        var pairs = new HashSet<(int, int)>();
        var rivals = new List<int>();
        for (int day = 0; day < 7; day++)
        {
            career.OpenLeague();
            // Each pair is put in ascending order, so that a meeting of 3 and 5 and one of 5 and 3
            // count as the same.
            pairs.UnionWith(League.Pairings().Select(static pair => (Math.Min(pair.A, pair.B), Math.Max(pair.A, pair.B))));
            rivals.Add(League.Pairings()[0].B);
            career.Play(3, 1);
            career.Restart();
        }

        // Eight teams form 8 * 7 / 2 = 28 pairs, and seven days of four matches offer just 28
        // places, so each pair meets exactly once.
        Assert.Equal(28, pairs.Count);
        Assert.Equal([7, 1, 2, 3, 4, 5, 6], rivals);

        // Waiting after the last match day costs no title.
        career.Restart(later: 3 * Period);
        career.OpenLeague();
        var season = League.Season;
        Assert.Null(career.Menu.PopUp);
        // Seven wins by 3 - 1 give a goal difference of 14. Over the whole table wins must equal
        // losses and goal differences must cancel out to 0, or a result was booked for one side
        // only.
        Assert.Equal((7, 14, season.lose.Sum(), 0), (season.win[0], season.goalDif[0], season.win.Sum(), season.goalDif.Sum()));

        career.Menu.Choose("finish");
        Assert.Contains(Texts.Get("league/champion"), career.Menu.ShownTexts);
        career.Menu.Flow.CloseAllPoPUp(start: true); // the menu becomes ready again, as after a visit to the shop
        career.Restart();
        // The prize of 15 is there once, although the menu became ready again and the game was
        // restarted after the payment.
        Assert.Equal(bills + 15, Career.Save.hardCoins);
        Assert.False(DataFiles.Exists("ligue1.json"));
        career.Menu.Choose("menu/league");
        Assert.Equal([false, false, true], Scenes.FindAll<HandleSeasonSelect>().Select(static card => card.locked));
        Assert.Empty(career.Menu.Errors);
    }

    [Fact]
    public void The_second_league_after_the_first_brings_its_own_rival_and_stake_onto_the_pitch()
    {
        using var career = new Career();
        // Opens the second league without a title in the first, so that both can run side by side.
        Career.Save.UnlockSeason("season1");
        career.OpenLeague(1);
        career.Play(1, 3);
        career.Menu.Press(PadButton.East, PadButton.East);
        career.OpenLeague(2);
        var rival = League.GetNextMatch();
        career.GoToPanel();
        Assert.Equal(Rivals.NameOf(rival), career.Menu.Find<Label>("right name").Text);
        Assert.Equal(("9", "60"), (career.Menu.Find<Label>("energy cost").Text, career.Menu.Find<Label>("coin cost").Text));

        int coins = Career.Save.coins;
        // Noted before kick-off, to prove that the rival's shirt on the pitch is the one chosen on
        // the panel.
        int kit = matchData.Instance.awayTeam.camiseta;
        var match = career.KickOff();
        Assert.Equal((rival.country, rival.hair1, kit), (match.team2.country!.shortName, matchData.Instance.items[1].hair1, match.team2.camiseta));
        Assert.Equal(coins - 60, Career.Save.coins);
    }

    [Fact]
    public void Three_missed_periods_cost_one_match_and_a_full_period_follows()
    {
        using var career = new Career();
        career.OpenLeague();
        career.Restart(later: 3 * Period);
        career.OpenLeague();
        Assert.Equal("popupOk", career.Menu.PopUp);
        // The first day is over, so the rival is now team 1, the second in the order of play.
        Assert.Equal(Rivals.NameOf(League.GetPlayerInfo(1)), career.Menu.Find<Label>("rival name").Text);
        Assert.StartsWith("Play within 2d", career.Menu.Find<Label>("clock").Text);
        int[] goals = League.Season.goalDif;

        career.Restart(); // without an answer to the notice
        career.OpenLeague();
        Assert.Null(career.Menu.PopUp);
        // The season was loaded from its file again, so equal goals mean that the missed day was
        // stored and not simulated a second time.
        Assert.Equal(goals, League.Season.goalDif);
        Assert.StartsWith("Play within 1d 23h 59m", career.Menu.Find<Label>("clock").Text);
        // A missed match counts as a 0 - 3 defeat. Three periods have passed, but only one day is
        // lost.
        Assert.Equal((1, 1, -3), (League.Season.matchDay, League.Season.lose[0], League.Season.goalDif[0]));
    }

    [Fact]
    public void A_match_day_is_also_missed_while_the_table_is_open_and_the_machine_sleeps()
    {
        using var career = new Career();
        career.OpenLeague();
        // Only the service's clock jumps. The screen stays open, so the deadline has to be noticed
        // without a reload.
        TavrelBack.Instance.MoveServiceClock(Period);
        career.Menu.Seconds(1);
        Assert.Equal(("popupOk", 1), (career.Menu.PopUp, League.Season.matchDay));
    }

    [Fact]
    public void A_lost_league_pays_nothing_and_its_board_leaves_by_itself()
    {
        var menu = TestMenu.Open("screen_season_1");
        menu.Seconds(5.5f);
        // Two calls more than there are match days: the surplus ones must change nothing, so the
        // defeats stop at 7.
        for (int day = 0; day < 9; day++)
            League.SimulateMatchs(0, 1);
        Assert.Equal(7, League.Season.lose[0]);

        menu.Frames(2);
        menu.Click("finish");
        Assert.Contains("Your place: 8 of 8", menu.ShownTexts);
        menu.Click("coins plate");
        // Nine seconds would be enough for the board to leave, but it must wait while the shop
        // lies on top. Once that is closed, the same time leads back to the selection.
        menu.Seconds(9);
        Assert.Equal("popupMoreCoins", menu.PopUp);
        menu.Press(PadButton.East);
        menu.Seconds(9);
        Assert.Equal(("screen_season_select", 30, false), (menu.Screen, PlayerSaveData.Instance.hardCoins, DataFiles.Exists("ligue1.json")));
    }

    [Fact]
    public void The_first_title_leads_to_the_league_that_it_unlocks()
    {
        var menu = TestMenu.Open("screen_season_1");
        menu.Seconds(5.5f);
        for (int day = 0; day < 7; day++)
            League.SimulateMatchs(1, 0);
        menu.Frames(2);
        menu.Click("finish");
        menu.Click("go on");
        Assert.Equal("card 2", menu.Focused);
        Assert.Contains(Texts.Get("league/opened"), menu.ShownTexts);
    }

    [Fact]
    public void The_player_stands_above_every_team_that_he_ties_with()
    {
        // The numbers are wins, draws, losses, goal difference and id. Id 3 leads with 4 points in
        // spite of -5 goals, id 2 follows with 3 points and 3 goals. Ids 0 and 1 tie on 3 points
        // and 2 goals, and the player, id 0, goes first.
        var rows = LigueManager.SortTeams([new("", "", "", 1, 0, 0, 2, 0), new("", "", "", 0, 3, 0, 2, 1), new("", "", "", 1, 0, 0, 3, 2), new("", "", "", 1, 1, 0, -5, 3)]);
        Assert.Equal([3, 2, 0, 1], rows.Select(static row => row.numberId));
    }

    [Theory]
    [InlineData("31.12.2025 23:59:59")]
    [InlineData("2100-01-01 00:00:00")]
    public void An_older_file_without_ids_and_levels_and_with_a_wrong_date_goes_on(string date)
    {
        TestMenu.Open("screen_season_1");
        League.SimulateMatchs(2, 0);
        string? rival = League.GetNextMatch().displayName;
        var file = System.Text.Json.Nodes.JsonNode.Parse(JsonRecord.Write(League.Season))!.AsObject();
        file.Remove("steamID");
        file.Remove("qorID");
        file.Remove("lvl");
        file["lastMatchDate"] = date;

        // The changed file is put in place before the screen opens. Match day and rival must
        // survive, missing ids become empty, a missing level becomes 1, and a date that is
        // unusable or in the future starts a full period from now.
        var menu = TestMenu.Open("screen_season_1", () => DataFiles.Replace("ligue1.json", file.ToJsonString()));
        Assert.Equal((1, "", rival, 1), (League.Season.matchDay, League.GetNextMatch().steamId, League.GetNextMatch().displayName, League.GetNextMatch().lvl));
        Assert.InRange(League.GetTimeToMatch(), Period.TotalSeconds - 5, Period.TotalSeconds);
        Assert.Empty(menu.Errors);
    }
}
