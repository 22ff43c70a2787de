/*
 * Plays a match between people on one machine through the menus: sides, teams, the match, the
 * result and the way back. Most tests get there in stages: OpenSides starts the main menu and
 * connects pads, OpenTeams seats a home and an away person, GetReady confirms and waits for the
 * match. A seat is a number that Press turns into a device, pads first and the keyboard after
 * them. Sides and teams are read from the shared matchData, while the player's own team lives in
 * OwnTeam and has to come through a sofa match unchanged.
 */
using static Sevens.Engine.PadButton;
using Side = Sevens.Match.matchData.playerTeam;

namespace Sevens.Tests.Menus;

/// <summary>The sofa match, from the page "Play" to the result and round again.</summary>
public sealed class SofaTests
{
    private TestMenu menu = null!;
    /// <summary>
    /// Keeps its length when a pad is disconnected. Press(1, ...) therefore still goes to pads[1]
    /// after the game has moved the keyboard up to seat 1, and a test must then press the keys
    /// directly.
    /// </summary>
    private Joystick[] pads = [];

    private static matchData Settings => matchData.Instance;
    private static IReadOnlyList<ScriptableCountry> Countries => ScriptableCountry.All;

    /// <summary>A Dane with the second kit and formation 2 opens the side selection.</summary>
    private void OpenSides(int padCount)
    {
        menu = TestMenu.Open(MenuScene.MainMenu, static () =>
        {
            OwnTeam.Country = ScriptableCountry.Load("Dinamarca");
            OwnTeam.ChosenKit = 1;
            OwnTeam.Formation = 2;
            // Neither the own team's 2 nor the guests' expected 0, so a formation left over from
            // here shows in Each_side_plays_with_the_country_and_kit_it_chose.
            Settings.awayTeam.formation = 3; // drawn for the computer's team in the last match
        });
        pads = [.. Enumerable.Range(0, padCount).Select(_ => menu.ConnectPad())];
        menu.Press(Key.Right, Key.Enter);
        Assert.Equal("screen_local_select_side", menu.Screen);
    }

    /// <summary>The seat behind the pads is the keyboard's.</summary>
    private void Press(int seat, params PadButton[] buttons)
    {
        // With two pads, seats 0 and 1 press pads and seat 2 the keyboard. On the keys South
        // becomes Enter and East Escape; other buttons are looked up in Key by name, so Left works
        // and a button without a key of that name throws.
        if (seat < pads.Length)
            menu.Press(pads[seat], buttons);
        else
            menu.Press([.. buttons.Select(static button => button switch { South => Key.Enter, East => Key.Escape, _ => Enum.Parse<Key>(button.ToString()) })]);
    }

    private void OpenTeams(int padCount, int home, int away)
    {
        OpenSides(padCount);
        Press(home, Left);
        // Going on comes last, because the screen refuses it until two people have a side. Seats
        // that are not named here stay in the middle and do not play.
        Press(away, Right, South);
        Assert.Equal("screen_local_select_team", menu.Screen);
    }

    private void GetReady(params int[] seats)
    {
        // Down twice ends on "Ready!" from the country button and from the kit button alike, so
        // callers need not lead the seat back up after choosing a kit.
        foreach (int seat in seats)
            Press(seat, Down, Down, South);
        menu.WaitForMatch();
    }

    /// <summary>The seat's device pushes away from the camera, and the man whom that seat drives runs there.</summary>
    private void AssertMovesAManOf(int seat, int side)
    {
        Push(1);
        menu.Seconds(0.5f);
        // The input's id must be the seat, which tells two people in one match apart; men without
        // a human input fail the pattern. Running away from the camera is a speed above 1 along Z.
        Assert.Contains(SimpleGameManager.Instance.players[side], man => man.PlayerInput is Input_Human input && input.GetId() == seat && man.rb.Velocity.Z > 1);
        // Without letting go, this seat's man would go on running while the next seat is checked.
        Push(0);

        void Push(float amount)
        {
            if (seat < pads.Length)
                Controls.Devices.Tilt(pads[seat], PadAxis.LeftY, amount);
            else if (amount > 0)
                Controls.Devices.KeyDown(Key.W);
            else
                Controls.Devices.KeyUp(Key.W);
        }
    }

    /// <summary>
    /// Expects the values that OpenSides put in, so it fits tests that start there and have not
    /// changed OwnTeam since.
    /// </summary>
    private static void AssertOwnTeamIsBack() =>
        Assert.Equal(("Denmark", 1, 2), (OwnTeam.Country.longName, OwnTeam.Kit, OwnTeam.Formation));

    [Theory]
    // pads, home seat, away seat; the keyboard sits behind the pads
    [InlineData(2, 0, 1)]
    [InlineData(1, 1, 0)]
    [InlineData(3, 3, 1)]
    public void Each_side_plays_with_the_country_and_kit_it_chose(int padCount, int home, int away)
    {
        OpenTeams(padCount, home, away);
        // The hosts' grid starts at Countries[0]: Down skips a row of 13 and two Rights add 2,
        // which gives 15. The guests start at Countries[1], so their single Right gives 2.
        Press(home, South, Down, Right, Right, South, Down, South, Left, South);
        Press(away, South, Right, South);
        GetReady(home, away);

        var game = SimpleGameManager.Instance;
        Assert.Equal((Countries[15], 0, Countries[2]), (game.team1.country, game.team1.camiseta, game.team2.country));
        // The hosts bring the own team's formation 2, the guests have 0 and not the 3 left in the
        // settings.
        Assert.Equal((2, 0), (game.team1.formation, game.team2.formation));
        Assert.Equal(2, game.humanPlayers);
        Assert.Equal((Side.home, Side.away), (Settings.playersTeam[home], Settings.playersTeam[away]));
        // Puts the match into play at once, since AssertMovesAManOf gives a man just half a second
        // to get going.
        game.SetState<GameManagerState_PlayOn>(null);
        game.ball.ResetPosition();
        Array.ForEach([.. game.players.SelectMany(static side => side)], static man => man.GoOn());
        AssertMovesAManOf(home, side: 0);
        AssertMovesAManOf(away, side: 1);
        Assert.Equal("Denmark", PlayerSaveData.Instance.GetCountry().longName);
        Assert.Empty(menu.Errors);
    }

    [Theory]
    // two friends with the devices behind the first pad, which lies on the shelf
    [InlineData(Side.home, 0)]
    [InlineData(Side.away, 1)]
    public void Friends_against_the_computer_choose_a_team_each(Side side, int own)
    {
        OpenSides(2);
        Press(1, side == Side.home ? Left : Right);
        Press(2, side == Side.home ? Left : Right, South);
        // The second friend, seat 2, chooses for their own side and seat 1 for the computer. At
        // home, seat 2 goes from 0 to Countries[1] and seat 1 from 1 to Countries[3]. Away, seat 2
        // goes from 1 to 2 and seat 1 from 0 to 2.
        Press(1, South, Right, Right, South);
        Press(2, South, Right, South);
        menu.Seconds(0.6f);
        GetReady(1, 2);

        var teams = SimpleGameManager.Instance;
        // The friends' own team comes first in both pairs: own 0 expects countries 1 and 3, own 1
        // expects 2 and 2.
        Assert.Equal((Countries[own + 1], Countries[3 - own]), own == 0 ? (teams.team1.country, teams.team2.country) : (teams.team2.country, teams.team1.country));
    }

    /// <summary>
    /// P1 is seat 0 and P2 is seat 1. The second of them gets the side on which everybody sits and
    /// the first gets the other, so with all on the left P2 stands at home and P1 away.
    /// </summary>
    [Theory]
    [InlineData(Left, "P2", "P1")]
    [InlineData(Right, "P1", "P2")]
    public void With_four_friends_on_one_side_only_the_two_who_are_named_choose(PadButton side, string home, string away)
    {
        OpenSides(3);
        foreach (int seat in new[] { 0, 1, 2, 3 })
            Press(seat, side);
        Press(0, South);
        var teams = Scenes.Find<SelectTeamHandler>()!;
        Assert.Equal([home, away], teams.panels.Select(static panel => panel.people.Text));

        // If these presses were heard, they would change a country, report ready or climb to the
        // exit. The countries, both sections and the focus must be as before.
        foreach (int seat in new[] { 2, 3 })
            Press(seat, Right, Down, Down, South, Up, Up, Up, South);
        Assert.Equal((Countries[0], Countries[1]), (Settings.homeTeam.country, Settings.awayTeam.country));
        Assert.All(teams.panels, static panel => Assert.Equal(SelectTeamHandler.section.general, panel.actualSection));
        Assert.Equal(teams.lockButton, Focus.Current);
        GetReady(0, 1);
        // Seats 2 and 3 chose nothing, but they have a side and so they play.
        Assert.Equal(4, SimpleGameManager.Instance.humanPlayers);
    }

    [Fact]
    public void Whoever_is_left_alone_chooses_both_teams_of_the_next_match()
    {
        OpenTeams(2, 0, 1);
        GetReady(0, 1);
        Settings.playersTeam[0] = Side.none; // as the pause does
        menu.EndMatch(home: 1, away: 3);
        menu.WaitForMenu();
        menu.Find<Button>("next").Press();
        menu.Seconds(4);

        // Seat 1 begins with its own side, away: one Right leads from Countries[1] to 2.
        Press(1, South, Right, South, Down, Down, South, East); // takes "Ready!" back
        menu.Seconds(0.6f);
        // Up twice returns to the country button, and another Right makes the away team
        // Countries[3]. Once that team is ready the same seat gets the home team, where one Right
        // leads from 0 to 1; GetReady then confirms this second team.
        Press(1, Up, Up, South, Right, South, Down, Down, South, South, Right, South);
        GetReady(1);
        Assert.Equal((Countries[1], Countries[3]), (Settings.homeTeam.country, Settings.awayTeam.country));
    }

    [Fact]
    public void The_result_names_the_winner_pays_once_and_leads_to_the_next_match()
    {
        OpenTeams(2, 0, 1);
        Press(0, South, Right, Right, South, Down, South, Left, South, Up);
        GetReady(0, 1);
        int coins = PlayerSaveData.Instance.coins;
        menu.EndMatch(home: 1, away: 3);
        menu.WaitForMenu();
        // At 1:3 the guests win, and they kept the Countries[1] they started with.
        Assert.Contains($"{Texts.Get("Countries/" + Countries[1].longName)} wins!", menu.ShownTexts);

        var next = menu.Find<Button>("next");
        // The second press must not pay again: the coins grow by 50 and not by 100, and nothing
        // may be left over in addedCoins.
        next.Press();
        next.Press();
        menu.Seconds(4);
        Assert.Equal(("screen_local_select_team", coins + 50, 0), (menu.Screen, PlayerSaveData.Instance.coins, PlayerSaveData.Instance.addedCoins));
        Assert.Equal((Countries[2], 0), (Settings.homeTeam.country, Settings.homeTeam.camiseta)); // as in the last match
        AssertOwnTeamIsBack();

        Press(0, Down, South, Left, South);
        GetReady(0, 1);
        Assert.Equal(2, SimpleGameManager.Instance.humanPlayers);
        Scenes.Find<pauseGame>()!.DoSalir(MenuScene.MainMenu);
        menu.WaitForMenu();
        AssertOwnTeamIsBack();
        Assert.Equal("sofa", menu.Focused);
        Assert.Empty(menu.Errors);
    }

    [Fact]
    public void Formations_chosen_in_the_pause_stay_for_the_next_matches()
    {
        OpenTeams(2, 0, 1);
        GetReady(0, 1);
        foreach (int side in new[] { 0, 1 })
        {
            Scenes.Find<pauseGame>()!.Formaciones();
            // There is a board for each side, so the right one is picked by its side: the hosts
            // get formation 3 and the guests 1.
            Scenes.FindAll<formacionesMenuIngame>().First(board => board.side == side).Choose(side == 0 ? 3 : 1);
        }

        Scenes.Find<pauseGame>()!.DoSalir(MenuScene.MainMenu);
        menu.WaitForMenu();
        AssertOwnTeamIsBack();

        // The settings now say 2 for the guests, so the 1 expected below can only come from what
        // was remembered from the pause.
        Settings.awayTeam.formation = 2; // drawn for the computer's team in a match alone
        menu.Press(Key.Enter);
        Press(0, Left);
        Press(1, Right, South);
        GetReady(0, 1);
        Assert.Equal((3, 1), (SimpleGameManager.Instance.team1.formation, SimpleGameManager.Instance.team2.formation));

        // What he chooses for his own team later is newer.
        Scenes.Find<pauseGame>()!.DoSalir(MenuScene.MainMenu);
        menu.WaitForMenu();
        OwnTeam.Country = Countries[0]; // as the hosts in the sofa match
        // The remembered formation of the hosts is 3, so the 1 expected at the end shows that the
        // own team's later choice wins.
        OwnTeam.Formation = 1;
        OwnTeam.ChosenKit = 0;
        menu.Press(Key.Enter);
        Press(0, Left);
        Press(1, Right, South);
        Assert.Equal((1, 0), (Settings.homeTeam.formation, Settings.homeTeam.camiseta));
    }

    [Fact]
    public void A_guest_who_looks_like_the_host_changes_his_kit_before_the_match()
    {
        OpenTeams(2, 0, 1);
        Press(0, Down, South, Left, South);
        // The guests start at Countries[1], so Left brings them to the hosts' Countries[0].
        Press(1, South, Left, South);
        // Read before the match starts: the kit must already differ on the selection screen, and
        // the start may not change it once more.
        int shown = Settings.awayTeam.camiseta;
        GetReady(0, 1);

        var game = SimpleGameManager.Instance;
        Assert.Equal(game.team1.country, game.team2.country);
        Assert.NotEqual(game.team1.camiseta, game.team2.camiseta);
        Assert.Equal(shown, game.team2.camiseta);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_game_killed_in_a_sofa_match_has_the_own_country_in_its_save_and_in_the_cloud(bool losesSaveFile)
    {
        // Does without OpenSides, because the same devices have to outlive the first game and
        // start a second one.
        using var devices = new TestDevices();
        menu = devices.Start();
        menu.Load(MenuScene.MainMenu);
        OwnTeam.Country = ScriptableCountry.Load("Dinamarca");
        pads = [menu.ConnectPad()];
        // The last Right puts the keyboard, which is seat 1 behind the single pad, on the away
        // side.
        menu.Press(Key.Right, Key.Enter, Key.Right);
        Press(0, Left, South);
        GetReady(0, 1);
        int coins = PlayerSaveData.Instance.coins;
        devices.SaveToCloud(coins); // as a medal does
        // With the save files gone, the next start can take country and coins from the cloud
        // alone; otherwise the local save is still there.
        if (losesSaveFile)
            Array.ForEach(Directory.GetFiles(Path.Combine(devices.Folder, "a"), "items.bin*"), File.Delete);

        // Starts anew in the middle of the match, without leaving it first, so nothing on the way
        // out can put the own country back.
        devices.Start();

        Assert.Equal(("Denmark", coins), (PlayerSaveData.Instance.GetCountry().longName, PlayerSaveData.Instance.coins));
    }

    [Fact]
    public void After_leaving_in_the_pause_the_keys_play_a_quick_match_alone_with_the_own_team()
    {
        OpenTeams(2, 0, 1);
        Press(0, Down, South, Left, South);
        GetReady(0, 1);
        int coins = PlayerSaveData.Instance.coins;
        Scenes.Find<pauseGame>()!.DoSalir(MenuScene.MainMenu);
        menu.WaitForMenu();
        Assert.Equal("sofa", menu.Focused);
        AssertOwnTeamIsBack();

        menu.Press(Key.Escape, Key.Enter, Key.Enter);
        menu.WaitForMatch();
        var own = SimpleGameManager.Instance.team1;
        Assert.Equal(("Denmark", 1, 2), (own.country!.longName, own.camiseta, own.formation));
        // Seat 1 played away in the sofa match and must have lost its side. Seat 0 is now the
        // keyboard, although both pads are still connected.
        Assert.Equal([Side.home, Side.none, Side.none, Side.none], Settings.playersTeam);
        Assert.Equal((matchData.controllerType.keyboard, 1), (Settings.controllerTypes[0], SimpleGameManager.Instance.humanPlayers));
        Assert.True(Controls.Player(0).HasKeyboard);
        Assert.Equal(coins, PlayerSaveData.Instance.coins);
    }

    [Fact]
    public void Going_on_needs_two_people_with_a_side_and_a_device()
    {
        OpenSides(2);
        Press(0, Left, South);
        Assert.Contains(Texts.Get("sides/two"), menu.ShownTexts);
        Press(0, South);
        Press(1, Right);
        Controls.Devices.Disconnect(pads[1]); // the keyboard moves up to seat 1, but has no side
        // The first South asks to go on and is refused as before, the second closes the question.
        Press(0, South, South);
        Assert.Equal("screen_local_select_side", menu.Screen);

        menu.Press(Key.Right, Key.Enter);
        Assert.Equal("screen_local_select_team", menu.Screen);
        Assert.Equal([Side.home, Side.away, Side.none, Side.none], Settings.playersTeam);
    }

    [Fact]
    public void Everybody_keeps_his_side_when_somebody_elses_controller_goes_and_comes_back()
    {
        OpenSides(2);
        Press(0, Left);
        Press(1, Right);
        Press(2, Left);
        // The keyboard moves from seat 2 to seat 1 and takes its home side along. When the pad
        // returns it gets seat 1 and the away side back, and the keyboard is seat 2 again, still
        // at home.
        Controls.Devices.Disconnect(pads[1]);
        Assert.Equal([Side.home, Side.home, Side.none, Side.none], Settings.playersTeam);
        Controls.Devices.Connect(pads[1].Name);
        Assert.Equal([Side.home, Side.away, Side.home, Side.none], Settings.playersTeam);
    }

    [Fact]
    public void Whoever_stays_in_the_middle_does_not_play_and_sides_last_until_the_screen_is_left()
    {
        OpenSides(2);
        Press(1, Left);
        Press(2, Right);
        // Seat 0 has no side itself, but may still press on for the two who have one.
        Press(0, South);
        Assert.Equal(("screen_local_select_team", Side.none), (menu.Screen, Settings.playersTeam[0]));

        Press(1, East);
        Assert.Equal(("screen_local_select_side", Side.home), (menu.Screen, Settings.playersTeam[1]));
        // East leaves the screen and South opens it again. The sides then start afresh, with seat
        // 0 at home and the others at none.
        Press(1, East, South);
        Assert.Equal("screen_local_select_side", menu.Screen);
        Assert.Equal([Side.home, Side.none, Side.none, Side.none], Settings.playersTeam);
    }

    [Theory]
    // pads when the teams are chosen, the home and away seats, the pad that goes or -1 for one that comes -> everybody chooses sides again
    [InlineData(1, 0, 1, -1, true)]
    [InlineData(2, 0, 1, 0, true)]
    [InlineData(2, 0, 1, 1, true)]
    [InlineData(2, 0, 1, -1, false)]
    [InlineData(3, 0, 1, 2, false)]
    public void A_controller_that_comes_or_goes_gives_no_team_away_in_silence(int padCount, int home, int away, int goes, bool choosesAgain)
    {
        // What counts is whether a playing seat would change its device. With one pad, a new one
        // would take seat 1 from the keyboard, so sides are chosen again. With two pads, a new one
        // gets seat 2, where nobody plays, and the teams stay.
        OpenTeams(padCount, home, away);
        if (goes < 0)
            menu.ConnectPad();
        else
            Controls.Devices.Disconnect(pads[goes]);
        menu.Seconds(1);
        Assert.Equal(choosesAgain ? "screen_local_select_side" : "screen_local_select_team", menu.Screen);
        if (!choosesAgain)
            return;

        Assert.Contains(Texts.Get("sides/changed"), menu.ShownTexts);
        Assert.All(Settings.playersTeam, static side => Assert.Equal(Side.none, side));
        menu.Press(Key.Enter);
        Assert.Equal((null, "menu/go on"), (menu.PopUp, menu.Focused));
    }

    [Fact]
    public void A_controller_that_comes_behind_the_curtain_takes_nobodys_team()
    {
        OpenTeams(1, home: 0, away: 1);
        // GetReady would wait for the match, but the pad has to come after both are ready and
        // before the match is there.
        Press(0, Down, Down, South);
        Press(1, Down, Down, South);
        menu.ConnectPad();
        menu.WaitForMatch();
        Assert.True(Controls.Player(1).HasKeyboard);
    }

    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.Escape)]
    public void With_one_device_either_answer_to_the_pop_up_leaves_the_screen(Key answer)
    {
        // Without pads the keyboard sits alone on seat 0, one person too few, so the pop-up is
        // there at once.
        OpenSides(0);
        Assert.Equal("popupOk", menu.PopUp);
        menu.Press(answer);
        menu.Seconds(1);
        Assert.Equal(("screen_start", null, "sofa"), (menu.Screen, menu.PopUp, menu.Focused));
    }

    [Fact]
    public void Back_leaves_a_section_before_the_screen_and_gives_the_kit_back()
    {
        OpenTeams(2, 0, 1);
        // East closes the kit section alone: the screen stays, and the kit tried with Left is
        // dropped for the 0 worn before.
        Press(0, Down, South, Left, East);
        Assert.Equal(("screen_local_select_team", 0), (menu.Screen, Settings.homeTeam.camiseta));
        menu.Seconds(0.6f);

        // Left takes seat 0 beside its buttons, so its South below has no button of its own to
        // press.
        Press(0, Left);
        Press(1, Left, Up);
        Press(0, South); // the exit has the focus, but only who went up to it may press it
        Assert.Equal("screen_local_select_team", menu.Screen);
        Press(1, South);
        Assert.Equal("screen_local_select_side", menu.Screen);
        AssertOwnTeamIsBack();
    }

    [Fact]
    public void The_lit_shirt_is_the_one_that_is_worn()
    {
        OpenTeams(2, 0, 1);
        var panel = Scenes.Find<SelectTeamHandler>()!.panels[1];
        for (int country = 0; country < Countries.Count; country++)
        {
            // Each round changes the kit first and then the country for both seats, so the cards
            // are checked after a change of country too.
            Press(0, Down, South, Right, South, Up, South, Right, South);
            Press(1, Down, South, Right, South, Up, South, Right, South);
            var lit = panel.kits.cards.Where(static card => card.Object.Active && card.Look!.Normal == Resources.Need<Sprite>("UI/card_focused"));
            // Comparing whole lists fails when no card is lit as well as when two are.
            Assert.Equal([panel.kits.cards[Settings.awayTeam.camiseta]], lit);
        }
    }

    [Fact]
    public void After_a_match_in_which_a_controller_went_and_came_back_everybody_keeps_his_side()
    {
        OpenSides(3);
        Controls.Devices.Disconnect(pads[2]); // an equal one, gone for good
        Press(0, Left);
        Press(1, Right, South);
        GetReady(0, 1);
        Controls.Devices.Disconnect(pads[0]);
        menu.Seconds(1);
        // The pad comes back by its name, which the pad that left earlier shares, and it must find
        // seat 0 again all the same.
        Controls.Devices.Connect(pads[0].Name);
        menu.EndMatch(home: 1, away: 3);
        menu.WaitForMenu();
        menu.Find<Button>("next").Press();
        menu.Seconds(4);
        Assert.Equal("screen_local_select_team", menu.Screen);
        Press(0, East);
        Assert.Equal(("screen_local_select_side", Side.home, Side.away), (menu.Screen, Settings.playersTeam[0], Settings.playersTeam[1]));
    }

    [Fact]
    public void Up_leads_to_the_exit_also_after_somebody_who_was_there_with_a_friend_has_gone_back()
    {
        OpenTeams(2, 0, 1);
        Press(0, Up);
        // Seat 0 stays at the exit while seat 1 goes back, so the second Up leads to a place that
        // is already taken.
        Press(1, Up, East);
        menu.Seconds(0.6f);
        Press(1, Up, South);
        Assert.Equal("screen_local_select_side", menu.Screen);
    }

    [Fact]
    public void Back_throws_nobody_out_who_is_ready()
    {
        OpenTeams(2, 0, 1);
        // Seat 1 is ready, so East from seat 0, which would otherwise leave the screen, must do
        // nothing to it.
        Press(1, Down, Down, South);
        Press(0, East);
        Assert.Equal("screen_local_select_team", menu.Screen);
    }

    [Theory]
    [InlineData(Up)]
    [InlineData(Left)]
    public void Back_leads_from_beside_the_buttons_to_them_and_then_out(PadButton outwards)
    {
        OpenTeams(2, 0, 1);
        Press(0, outwards, East);
        menu.Seconds(0.6f);
        // The first East only returns to the country button; the second one, pressed from there,
        // leaves.
        Assert.True(Scenes.Find<SelectTeamHandler>()!.panels[0].buttons[TeamPanel.CountryButton].isHighlighted());
        Press(0, East);
        Assert.Equal("screen_local_select_side", menu.Screen);
    }

    [Fact]
    public void The_mouse_acts_for_the_keyboard()
    {
        OpenSides(1);
        Press(0, Left);
        menu.Click(Scenes.FindAll<Button>().Last(static button => button.Object.Name == "Right"));
        menu.Click("menu/go on");

        var teams = Scenes.Find<SelectTeamHandler>()!;
        // The clicks count for seat 1, the keyboard, which plays away: cell 30 becomes the guests'
        // country and card 1 their kit.
        menu.Click(teams.cells[30].ScreenCenter);
        menu.Click(teams.panels[1].kits.cards[1]);
        // This panel belongs to the pad, so the click must not make the hosts ready. That is why
        // GetReady is still needed for seat 0, but not for the keyboard.
        menu.Click(teams.panels[0].buttons[TeamPanel.ReadyButton]);
        menu.Click(teams.panels[1].buttons[TeamPanel.ReadyButton]);
        Assert.Equal((SelectTeamHandler.section.general, 1), (teams.panels[0].actualSection, Settings.awayTeam.camiseta));
        GetReady(0);
        Assert.Equal((Countries[0], Countries[30]), (Settings.homeTeam.country, Settings.awayTeam.country));
    }
}
