/*
 * Follows the road to a quick match on which the player also chooses the opponents:
 * TeamSelectButtonsManager for countries and kits, playerSelectMenu for sides and formations, then
 * the match. The tests walk it with one pad, two pads, the keys and the mouse, and check who may
 * act at each step. WaitFor must come before the presses meant for the next screen. The result is
 * read from the shared matchData, while OwnTeam must not change.
 */
using static Sevens.Engine.PadButton;
using Side = Sevens.Match.matchData.playerTeam;

namespace Sevens.Tests.Menus;

/// <summary>"Teams": countries and kits, sides, formations, then a quick match.</summary>
public sealed class TeamsRoadTests
{
    private readonly TestMenu menu = TestMenu.Open(MenuScene.MainMenu);

    private static matchData Settings => matchData.Instance;

    /// <summary>
    /// Puts a team into one value, so that country, kit and formation are compared together; a team
    /// without a country makes it throw.
    /// </summary>
    private static (int Country, int Kit, int Formation) Of(matchData.Team team) => (team.country!.ID, team.camiseta, team.formation);

    [Fact]
    public void One_pad_chooses_both_teams_and_plays_away()
    {
        var own = OwnTeam.Country;
        menu.Press(Down, South);
        menu.WaitFor<TeamSelectButtonsManager>();
        menu.Press(South, South, Right, Right, Down, South); // America, its third country, the second kit
        menu.Press(South, Right, Right, South, Left, South, South); // from Europe over Oceania to Africa's last country
        menu.WaitFor<playerSelectMenu>();
        // The single player starts at home, so one Right leads to the middle and the second to the
        // away side.
        menu.Press(Right, Right, South);
        menu.Seconds(0.6f);
        menu.ConnectPad(); // takes nobody's seat now
        menu.Press(East); // one press leads back to the sides
        menu.Seconds(0.6f);
        menu.Press(South);
        menu.Seconds(0.6f);
        // Up steps back from formation 0 to the last one, 3. It goes to the away team, because
        // that is where this player sits.
        menu.Press(Up, South, South);
        menu.WaitForMatch();

        Assert.Equal((5, 1), (Settings.homeTeam.country!.ID, Settings.homeTeam.camiseta));
        Assert.Equal((30, 3), (Settings.awayTeam.country!.ID, Settings.awayTeam.formation));
        Assert.Equal([Side.away, Side.none, Side.none, Side.none], Settings.playersTeam);

        menu.EndMatch(0, 0);
        menu.WaitForMenu();
        // The chosen teams were for this match only: the own team still has its country, kit 0 and
        // formation 0.
        Assert.Equal((own, 0, 0), (OwnTeam.Country, OwnTeam.Kit, OwnTeam.Formation));
        Assert.Equal("kit room", menu.Focused);
        Assert.Empty(menu.Errors);
    }

    [Fact]
    public void Two_pads_drive_one_half_and_one_board_each()
    {
        Joystick one = menu.Pad, two = menu.ConnectPad();
        menu.Press(two, Down, South);
        menu.WaitFor<TeamSelectButtonsManager>();
        menu.Press(one, South, South, South, South);
        // One half is finished, but the other pad has not chosen yet, so the way on must stay
        // shut.
        Assert.False(transitionVideoManager.Instance.playing);
        menu.Press(two, South, South, Down, South, South);
        menu.WaitFor<playerSelectMenu>();
        menu.Press(two, Right, South);
        menu.Seconds(0.6f);
        menu.Press(one, Right, South, South);
        // Pad one went from formation 0 to 1 with Right; Left takes pad two from 0 round to 3.
        menu.Press(two, Left, South);
        // Both boards are done, yet nothing starts by itself: the last South of pad one came
        // before pad two had chosen, so it takes another press.
        Assert.False(transitionVideoManager.Instance.playing);
        menu.Press(one, South);
        menu.WaitForMatch();

        Assert.Equal(((2, 0, 1), (0, 1, 3)), (Of(Settings.homeTeam), Of(Settings.awayTeam)));
        Assert.Equal(2, SimpleGameManager.Instance.humanPlayers);
    }

    [Fact]
    public void The_keys_get_there_alone_with_two_pads_on_the_shelf()
    {
        menu.ConnectPad();
        menu.ConnectPad();
        menu.Press(Key.Down, Key.Enter);
        menu.WaitFor<TeamSelectButtonsManager>();
        menu.Press(Key.Enter, Key.Enter, Key.Right, Key.Enter, Key.Enter, Key.Enter, Key.Enter, Key.Enter);
        menu.WaitFor<playerSelectMenu>();
        menu.Press(Key.Enter);
        menu.Seconds(0.6f);
        menu.Press(Key.Enter);
        menu.WaitForMatch();

        // The keys chose for both halves, and the idle pads neither take seat 0 nor count as
        // people.
        Assert.Equal((32, 0), (Settings.homeTeam.country!.ID, Settings.awayTeam.country!.ID));
        Assert.Equal((1, matchData.controllerType.keyboard), (SimpleGameManager.Instance.humanPlayers, Settings.controllerTypes[0]));
    }

    [Fact]
    public void While_two_pads_choose_the_keys_can_only_leave_and_one_pad_alone_gets_everything_back()
    {
        Joystick one = menu.Pad, two = menu.ConnectPad();
        menu.Press(one, Down, South);
        var halves = menu.WaitFor<TeamSelectButtonsManager>().halves;
        menu.Press(one, South);
        menu.Press(two, South, South, South);
        menu.Press(Key.Right, Key.Enter);
        // Pad one has opened the first half and pad two has finished the second. Right and Enter
        // on the keyboard must have moved neither.
        Assert.Equal([TeamSelectButtonsManager.menuSection.continent, TeamSelectButtonsManager.menuSection.pressStart], halves.Select(static half => half.activeSection));

        Controls.Devices.Disconnect(one);
        // The pad that is left now drives the first half too, and these presses complete it and go
        // on.
        menu.Press(two, South, South, South);
        menu.WaitFor<playerSelectMenu>();
        menu.Press(two, East);
        menu.WaitForMenu();

        menu.ConnectPad();
        menu.Press(two, Down, South);
        menu.WaitFor<TeamSelectButtonsManager>();
        // With two pads there again, the keyboard's Escape must still lead out.
        menu.Press(one, South);
        menu.Press(Key.Escape);
        menu.WaitForMenu();
        Assert.Empty(menu.Errors);
    }

    [Fact]
    public void The_mouse_gets_there_alone_with_a_pad_on_the_shelf()
    {
        menu.ConnectPad();
        menu.Click("team/teams");
        menu.WaitFor<TeamSelectButtonsManager>();
        Choose(side: 0, cell: 2); // not confirmed: the click on the other side's button does that
        // Only a first try: cell 2 replaces it below, so the guests' expected country 4 comes from
        // the later click.
        Choose(side: 1, cell: 0);
        menu.Click("player 0"); // likewise, and his own country stays
        Choose(side: 1, cell: 2); // corrects it
        menu.ClickHint("Select");

        menu.Click("start");
        menu.WaitFor<playerSelectMenu>();
        menu.Click("menu/go on");
        menu.Seconds(0.6f);
        menu.Click("formation 2");
        menu.Click("continue");
        menu.WaitForMatch();

        Assert.Equal(((5, 1, 2), 4), (Of(Settings.homeTeam), Settings.awayTeam.country!.ID));
        Assert.Equal(matchData.controllerType.keyboard, Settings.controllerTypes[0]);

        void Choose(int side, int cell)
        {
            menu.Click($"player {side}");
            // Counts the cells among the buttons found in the scene, so the number means a place
            // in the list now shown and not a country's ID. ElementAt throws if fewer are there.
            menu.Click(Scenes.FindAll<Button>().Where(static button => button.Object.Name.StartsWith("cell", StringComparison.Ordinal)).ElementAt(cell));
            menu.Click("kit down");
        }
    }

    [Fact]
    public void A_half_that_is_opened_again_has_forgotten_its_country()
    {
        menu.Press(Down, South);
        var half = menu.WaitFor<TeamSelectButtonsManager>().halves[0];
        menu.Press(South, South, South);
        Assert.True(half.setedCountry);
        // Left, South and East open the half again and step back out; the country set before must
        // not reappear as chosen.
        menu.Press(Left, South, East);
        Assert.Equal((false, CountryChooser.View.None), (half.setedCountry, half.chooser.Shows));
    }

    [Fact]
    public void Guests_who_must_change_their_kit_do_it_when_they_are_chosen()
    {
        menu.Press(Down, South);
        menu.WaitFor<TeamSelectButtonsManager>();
        menu.Press(South, South, South, South, Left, Left, South, South); // the same country twice
        // The kit must differ as soon as the guests have chosen, and the same value is expected
        // once the match runs.
        int kit = Settings.awayTeam.camiseta;
        Assert.NotEqual(Settings.homeTeam.camiseta, kit);

        menu.Press(South);
        menu.WaitFor<playerSelectMenu>();
        menu.Press(South);
        menu.Seconds(0.6f);
        menu.Press(South);
        menu.WaitForMatch();
        Assert.Equal(kit, Settings.awayTeam.camiseta);
    }

    [Fact]
    public void A_double_click_on_a_flag_chooses_that_country()
    {
        menu.Click("team/teams");
        var half = menu.WaitFor<TeamSelectButtonsManager>().halves[0];
        menu.Click("player 0");
        menu.ClickHint("Select");
        var flag = Scenes.FindAll<Button>().Where(static button => button.Object.Name.StartsWith("cell", StringComparison.Ordinal)).ElementAt(5);
        menu.Click(flag);
        var country = half.chooser.Country;
        // The first click only selects the flag. Without the second one choice would have no
        // country and the comparison would fail.
        menu.Click(flag);

        Assert.Equal((5, country), (half.chooser.countrySelected, half.choice?.Country));
    }

    [Fact]
    public void Back_forgets_the_countries_first_and_then_leaves()
    {
        menu.Press(Down, South);
        menu.WaitFor<TeamSelectButtonsManager>();
        menu.Press(South, South, South, East);
        // The first East takes the countries back without leaving, so no transition may run; the
        // second one leads to the menu.
        Assert.False(transitionVideoManager.Instance.playing);
        menu.Press(East);
        menu.WaitForMenu();
        Assert.Equal("quick match", menu.Focused);
    }
}
