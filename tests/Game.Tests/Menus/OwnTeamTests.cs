/*
 * Checks that a player's own country, kit and formation survive matches played with other teams,
 * changes of screen and the end of the program. Each test works through a Career, which steers the
 * menus and starts matches, and compares OwnTeam or the saved record with the team that takes the
 * field. GoToMatch hides the different ways into each mode, and Kill ends the running game so that
 * what is read afterwards has to come from what was saved.
 */
using Sevens.Tests.Competitions;
using static Sevens.Engine.PadButton;

namespace Sevens.Tests.Menus;

public sealed class OwnTeamTests
{
    [Theory]
    [InlineData("quick match")]
    [InlineData("league")]
    [InlineData("cup")]
    [InlineData("tour")]
    [InlineData("challenge")]
    public void After_a_sofa_match_each_mode_is_played_with_the_own_team(string mode)
    {
        using var career = new Career();
        var rival = ScriptableCountry.Load("Brasil");
        OwnTeam.Country = ScriptableCountry.Load("Dinamarca");
        OwnTeam.ChosenKit = 1;
        OwnTeam.Formation = 2;
        OwnTeam.SetCopyAsHome();
        // SetCopyAsHome has put a copy of the own team here, and the guests now change it as a
        // sofa match would. If it were the same object, the new country, kit and formation would
        // show up in the own team below.
        var guests = matchData.Instance.homeTeam;
        guests.country = rival;
        guests.camiseta = 0;
        guests.formation = 3;

        // The next rival comes from the country that has just played at home.
        ConexionManager.instance!.opponentInfo = new PlayerInfoAux { country = rival.shortName };
        ConexionManager.instance.LoadOpponent();
        GoToMatch(career, mode);

        var own = SimpleGameManager.Instance.team1;
        Assert.Equal(("Denmark", 1, 2), (own.country!.longName, own.camiseta, own.formation));
        Assert.Equal("Denmark", PlayerSaveData.Instance.GetCountry().longName);
        Assert.Empty(career.Menu.Errors);
    }

    [Fact]
    public void A_rare_shirt_is_worn_everywhere_until_he_picks_another()
    {
        using var career = new Career();
        OwnTeam.Country = ScriptableCountry.Load("Alemania");
        OwnTeam.ChosenKit = 1;
        PlayerSaveData.Instance.coins = 5000;
        career.Menu.Load(MenuScene.MainMenu);
        career.Menu.Click("kit room");
        career.Menu.WaitFor<lockerMenu>();
        career.Menu.Press(South, Right, South, Right, South); // "Germany 2"
        Assert.Equal(5400, PlayerSaveData.Instance.coins);

        // The shirt has only just been chosen, so it must have been saved by then without any
        // further step.
        career.Kill();
        foreach (string mode in new[] { "league", "quick match" })
        {
            GoToMatch(career, mode);
            Assert.Equal(("ger", 3), (SimpleGameManager.Instance.team1.country!.shortName, SimpleGameManager.Instance.team1.camiseta));
            career.Menu.Load("screen_start");
        }

        // Two people on opposite sides, as the screen for choosing teams in a local match expects.
        matchData.Instance.playersTeam[0] = matchData.playerTeam.home;
        matchData.Instance.playersTeam[1] = matchData.playerTeam.away;
        career.Menu.Load("screen_local_select_team");
        Assert.Equal(3, matchData.Instance.homeTeam.camiseta); // the screen opens at the first country, which is Germany

        // The chosen kit is remembered for each country: Brasil still has kit 0, and going back to
        // Alemania brings kit 3 with it.
        OwnTeam.Country = ScriptableCountry.Load("Brasil");
        Assert.Equal(0, OwnTeam.Kit);
        OwnTeam.Country = ScriptableCountry.Load("Alemania");
        Assert.Equal(3, OwnTeam.Kit);
        career.Menu.Load("screen_team_management");
        career.Menu.Press(RightShoulder);
        Assert.DoesNotContain(Scenes.FindAll<Button>(), static card => card.Object.Name == "kit 2");
        // An ordinary kit replaces the rare one for good, which is read after another Kill.
        career.Menu.Choose("kit 0");
        career.Kill();
        Assert.Equal(0, OwnTeam.Kit);
    }

    [Fact]
    public void The_kit_button_before_a_match_changes_the_shirt_at_once_and_for_the_match()
    {
        using var career = new Career();
        career.OpenLeague();
        career.GoToPanel();
        Assert.Equal(0, matchData.Instance.homeTeam.camiseta);
        career.Menu.Click("left kit");
        Assert.Equal(1, matchData.Instance.homeTeam.camiseta);
        // Moving on to the play button and kicking off must keep the kit that was changed on this
        // panel.
        career.Menu.MoveTo("play");
        Assert.Equal(1, career.KickOff().team1.camiseta);
    }

    [Theory]
    [InlineData("nations cup", "won")]
    [InlineData("nations cup", "lost")]
    [InlineData("nations cup", "left")]
    [InlineData("nations cup", "killed")]
    [InlineData("ranking", "won")]
    [InlineData("ranking", "killed")]
    public void Who_played_for_another_country_is_himself_again_in_the_menu(string mode, string end)
    {
        using var career = new Career();
        OwnTeam.Country = ScriptableCountry.Load("Dinamarca");
        OwnTeam.ChosenKit = 1;
        OwnTeam.Formation = 2;
        career.Menu.Load(MenuScene.MainMenu);
        // Taken before the mode is entered, so that anything the borrowed country leaves behind in
        // the record shows up as a difference at the end.
        string before = Himself();

        career.Menu.Click(mode);
        if (mode == "ranking")
        {
            career.Menu.WaitFor<WRankingMenu>();
            career.Menu.Press(South, South, South, Right, Down, South, South, South); // podium, play, America, its second country, its second kit
        }
        else
        {
            career.Menu.WaitFor<WorldCupMenu>();
            career.Menu.Press(South, Right, Down, South, South);
            career.Menu.WaitFor<worldCupScene>();
            career.Menu.Seconds(3);
            if (end == "lost")
                worldCupData.Instance.Player.instancia = worldCupData.cupState.tercerPartido;
            career.Menu.Press(South, South);
        }

        career.Menu.WaitFor<formationsMenu>();
        career.Menu.Press(Right, South);
        var own = career.WaitForMatch().team1;
        // Guards the test itself: if the presses above had not chosen another country, the final
        // comparison would pass without proving anything.
        Assert.NotEqual("Denmark", own.country!.longName);
        switch (end)
        {
            case "killed": career.Kill(); break;
            case "left":
                Scenes.Find<pauseGame>()!.DoSalir(MenuScene.MainMenu);
                career.Menu.WaitForMenu();
                break;
            default:
                career.Menu.EndMatch(end == "won" ? 2 : 0, end == "won" ? 0 : 9);
                // Only a nations cup match that was won leads back to the cup scene, which has to
                // be left and confirmed. The other endings reach the menu by themselves.
                if (mode == "nations cup" && end == "won")
                {
                    career.Menu.WaitFor<worldCupScene>();
                    career.Menu.Press(East);
                    career.Menu.Click("yes");
                }

                career.Menu.WaitForMenu();
                break;
        }

        Assert.Equal(before, Himself());
        // The profile in the cloud and the kit are checked as well, because Himself reads just the
        // local record.
        Assert.Equal(("den", 1), (ConexionManager.instance!.Cloud.RefreshProfile().country, OwnTeam.Kit));
    }

    [Fact]
    public void A_formation_chosen_in_the_pause_outlives_the_game()
    {
        using var career = new Career();
        GoToMatch(career, "quick match");
        career.Menu.Press(South); // skips the introduction
        career.Menu.Seconds(5);
        career.Menu.Press(PadButton.Menu);
        Assert.True(Scenes.Find<pauseGame>()!.pausedGame);
        career.Menu.Click("team/formation");
        career.Menu.Click("formation 2");

        // Comes right after the choice, with the match still paused, so the formation must be
        // saved when it is picked and not when the match ends.
        career.Kill();

        Assert.Equal(2, OwnTeam.Formation);
    }

    /// <summary>What he owns and has chosen.</summary>
    private static string Himself()
    {
        var record = PlayerSaveData.Instance;
        return $"{record.country} {record.chosenKit} {record.formationSelected} {record.camisetaNumber} {string.Join(' ', record.states)}";
    }

    /// <summary>
    /// Returns once the match has been started. League, cup and tour share the way over the panel
    /// at the end. A quick match starts directly and a challenge kicks off from its own menu, so
    /// both return early; falling through would look for a panel they do not use.
    /// </summary>
    private static void GoToMatch(Career career, string mode)
    {
        switch (mode)
        {
            case "quick match":
                QuickMatch.Begin();
                career.WaitForMatch();
                return;
            case "league" or "cup" or "tour":
                career.Open(mode);
                break;
            case "challenge":
                Preferences.SetInt("joinfb", 1);
                career.Menu.Choose("menu/challenges");
                career.Menu.Seconds(1);
                career.Menu.Choose("challenge/new");
                career.Menu.Seconds(1);
                career.KickOff();
                return;
        }

        career.GoToPanel();
        career.KickOff();
    }
}
