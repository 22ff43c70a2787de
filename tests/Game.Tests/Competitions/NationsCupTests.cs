/*
 * Tests the nations cup, three group matches and four knockout rounds, on two levels. The rule
 * tests drive worldCupData directly: PlayCup writes the player's scores and CatchUp brings the
 * rest of the cup up to his stage, over thousands of draws. The screen tests start from the main
 * menu, reach the board through OpenBoard and go on by pad, mouse or keyboard. They share the
 * single cup instance with the game, so a test can read or change the running cup behind the open
 * screen.
 */
using static Sevens.Competitions.worldCupData;
using static Sevens.Engine.PadButton;

namespace Sevens.Tests.Competitions;

public sealed class NationsCupTests
{
    private static worldCupData Cup => worldCupData.Instance;

    [Fact]
    public void A_group_is_ranked_by_points_then_goals_then_the_later_entry()
    {
        TestMenu.Start();
        countryState[] group = [new() { win = 1, goals = 5 }, new() { win = 1, goals = 3 }, new() { win = 1, goals = 1 }, new() { draw = 3, goals = 1 }];
        // The first three have one win, the last has three draws, so all four stand at 3 points.
        // Goals place entries 0 and 1; entries 2 and 3 are also level on goals, and the later one,
        // 3, comes first.
        Assert.Equal([0, 1, 3, 2], Cup.calculate(group));
    }

    [Fact]
    public void Seeded_cups_keep_the_rules()
    {
        TestMenu.Start();
        var countries = new SceneObject("Countries").Add<countriesMenuManager>();
        int knockouts = 0, shootOuts = 0;
        for (int cup = 0; cup < 10_000; cup++)
        {
            // The remainder gives each of the 52 countries its turn as the player's own.
            countries.initializeCountriesWorldCup(countries.selectByID(cup % 52));
            Assert.True(Cup.goals.Concat(Cup.goalsPenaltys).All(goals => goals == NotPlayed) && Cup.CountryInSlot(FinalSlot) == null);
            PlayCup(losesThirdMatch: cup % 2 == 1);

            Assert.Equal(32, Cup.countries.SelectMany(group => group.row).DistinctBy(entry => entry.country).Count());
            foreach (var group in Cup.countries.Select(group => group.row))
            {
                // Tuples compare points first and goals second, so a table that equals its own
                // descending order is ranked correctly.
                var table = Array.ConvertAll(Cup.calculate(group), i => (group[i].Points, group[i].goals));
                Assert.True(group.All(entry => entry.win + entry.draw + entry.looses == 3) && table.SequenceEqual(table.OrderDescending()));
            }

            for (int slot = 0; slot < FinalSlot; slot++)
            {
                // Only the winner's slot is examined: his country also stands in the slot that
                // follows. Losers are skipped, and so are the player's own wins, whose scores
                // PlayCup sets.
                if (Cup.CountryInSlot(slot) is var winner && (winner != Cup.CountryInSlot(SlotAfter(slot)) || winner == Cup.Player.country))
                    continue;
                knockouts++;
                // Opponents sit in neighbouring slots, and flipping the lowest bit leads from one
                // to the other: 6 to 7 and 7 to 6.
                bool isLevel = Cup.goals[slot] == Cup.goals[slot ^ 1];
                shootOuts += isLevel ? 1 : 0;
                // A simulated draw is 0 - 0 and is settled by penalties with a margin of two, such
                // as 5 - 3. Any other match is decided by goals and must leave the penalties
                // unplayed.
                Assert.True(isLevel
                    ? Cup.goals[slot] == 0 && Cup.goalsPenaltys[slot] is >= 3 and <= 6 && Cup.goalsPenaltys[slot ^ 1] == Cup.goalsPenaltys[slot] - 2
                    : Cup.goals[slot] > Cup.goals[slot ^ 1] && Cup.goalsPenaltys[slot] == NotPlayed);
            }
        }

        // Sixteen teams play 15 knockout matches, 4 of them the player's. The other 11 in 10,000
        // cups make 110,000, of which about one in six must go to penalties.
        Assert.Equal((110_000, true), (knockouts, Math.Abs(shootOuts / (float)knockouts - 1 / 6f) < 0.005f));
    }

    /// <summary>Writes the player's results as the end of a match does. He always gets through, as first or as second.</summary>
    private static void PlayCup(bool losesThirdMatch)
    {
        for (; Cup.Stage != cupState.end; Cup.Player.instancia++)
        {
            Cup.CatchUp();
            Assert.NotEqual(Cup.Player.country, Cup.NextRival!);
            // This 2 - 1 takes him through the knockout rounds. The group tables do not use it;
            // their results are added below.
            Cup.lastPlayerScore = [2, 1, 0, 0];
            if (!Cup.IsGroupStage)
                continue;
            var group = Cup.countries[0].row;
            // Two wins by 20 - 0 give 6 points and 40 goals, so even a 0 - 1 in the third match
            // leaves him at least second.
            var (own, rival) = losesThirdMatch && Cup.Stage == cupState.tercerPartido ? (0, 1) : (20, 0);
            Cup.Player.Add(own, rival);
            // Row 0 is the player and rows 1 to 3 are his rivals in the order of the stages, so
            // the stage number plus one finds the opponent.
            group[(int)Cup.Stage + 1].Add(rival, own);
            // While he meets row 3, rows 1 and 2 meet each other. Without this match they would
            // end the group with fewer than three.
            if (Cup.Stage == cupState.tercerPartido)
                Cup.simulatePartido(group[1], group[2]);
        }
    }

    /// <summary>
    /// Puts the whole state of the cup into one text, so that a single comparison shows whether any
    /// result has changed.
    /// </summary>
    private static string Results() =>
        string.Join(' ', Cup.countries.SelectMany(group => group.row).Select(entry => $"{entry.Points}/{entry.goals}").Concat(Cup.goals.Select(goals => $"{goals}")));

    private static void OpenBoard(TestMenu menu)
    {
        menu.Click("nations cup");
        menu.WaitFor<WorldCupMenu>();
        menu.Press(South, Right, South, South);
        menu.WaitFor<worldCupScene>();
        menu.Seconds(3); // the intro
    }

    [Fact]
    public void A_cup_is_won_in_seven_matches_and_the_next_one_begins_clean()
    {
        var menu = TestMenu.Open(MenuScene.MainMenu);
        int coins = PlayerSaveData.Instance.coins;
        OpenBoard(menu);
        for (int match = 0; match < 7; match++)
        {
            var before = (matchData.Instance.awayTeam.country, Results());
            // Goes back from the formation screen five times, once in the group and once in the
            // knockout rounds. Neither the rival nor any result may be drawn again by that.
            for (int turnBack = match is 1 or 4 ? 5 : 0; turnBack > 0; turnBack--)
            {
                menu.Press(South, South);
                menu.WaitFor<formationsMenu>();
                menu.Press(East, East);
                menu.WaitFor<worldCupScene>();
            }

            menu.Press(South, South);
            menu.WaitFor<formationsMenu>();
            menu.Press(South);
            menu.WaitForMatch();
            Assert.Equal(before, (SimpleGameManager.Instance.team2.country, Results()));
            Assert.Equal(matchData.controllerType.xbox, matchData.Instance.controllerTypes[0]);
            // The fourth match is the first knockout. It ends 2 - 2 and is won 4 - 3 on penalties,
            // which gives the texts "2(4)" and "2(3)" checked below.
            menu.EndMatch(2, match == 3 ? 2 : 0, match == 3 ? (4, 3) : default);
            menu.WaitFor<worldCupScene>();
        }

        // The first argument is the larger set: the screen may show more, but these texts must be
        // among them.
        Assert.Subset(menu.ShownTexts.ToHashSet(), new HashSet<string> { "Champions of the world!", "Bolivia", "2(4)", "2(3)" });
        Assert.True(PlayerProgressData.GetMedalAchieved("medal010"));
        menu.Press(South);
        menu.Seconds(3);
        menu.Press(South, East);
        menu.WaitForMenu();

        OpenBoard(menu);
        // If even the highest entry is NotPlayed, no knockout goal of the old cup is left.
        Assert.Equal((cupState.primerPartido, 0, NotPlayed), (Cup.Stage, Cup.Player.Points, Cup.goals.Max()));
        Assert.Equal(coins, PlayerSaveData.Instance.coins);
        Assert.Empty(menu.Errors);
    }

    [Fact]
    public void Who_is_last_of_his_group_reads_its_table_before_he_flies_home()
    {
        var menu = TestMenu.Open(MenuScene.MainMenu);
        OpenBoard(menu);
        // Jumps to the third match without results in the first two, so that this defeat leaves
        // him at the bottom.
        Cup.Player.instancia = cupState.tercerPartido;
        menu.Press(South, South);
        menu.WaitFor<formationsMenu>();
        menu.Press(South);
        menu.WaitForMatch();
        // The rival's goals come first in this array, so this is a 0 - 3 defeat.
        SimpleGameManager.Instance.score = [3, 0];
        SimpleGameManager.Instance.SetState<GameManagerState_End>(null);
        menu.WaitFor<endGameUI>();

        Assert.Equal((0, 3), (Cup.Player.goals, Cup.countries[0].row[3].goals));
        Assert.Subset(menu.ShownTexts.ToHashSet(), Cup.countries[0].row.Select(entry => Texts.Get(entry.country.NameKey)).Append(Texts.Get("nations/out")).ToHashSet());
        menu.Seconds(1);
        menu.Click("menu/go on");
        menu.WaitForMenu();
        Assert.Equal("kit room", menu.Focused);
        Assert.Empty(menu.Errors);
    }

    [Fact]
    public void The_mouse_reaches_groups_and_kit_and_leaving_asks_first()
    {
        var menu = TestMenu.Open(MenuScene.MainMenu);
        OpenBoard(menu);
        var board = Scenes.Find<worldCupScene>()!;
        menu.Click(board.GroupsContainer.cards[5]);
        menu.Click("kit down");
        Assert.Equal((5, 1), (board.selectedGroup, matchData.Instance.homeTeam.camiseta));

        // The first Escape asks whether to leave, the second takes the question back. The cup must
        // not count as lost until "yes" is clicked.
        menu.Press(Key.Escape, Key.Escape);
        Assert.Equal(("play", false), (menu.Focused, Cup.Lose));
        menu.ClickHint("Back");
        menu.Click("yes");
        menu.WaitForMenu();
        Assert.Equal(("nations cup", true), (menu.Focused, Cup.Lose));
    }
}
