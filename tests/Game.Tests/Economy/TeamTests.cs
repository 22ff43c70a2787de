/*
 * Checks that choices made on the team management screen reach the save record and the next match,
 * and that browsing or declining leaves them alone. Each test opens the screen through TestShop's
 * Open, acts by device input or by setting the state directly, and reads back static state such as
 * OwnTeam, Saved and the scene's objects. That state is shared, so a test opens its own menu
 * before it reads or changes anything. Menu time passes only when the test advances it.
 */
using static Sevens.Tests.Economy.TestShop;

namespace Sevens.Tests.Economy;

public sealed class TeamTests
{
    private const string Screen = "screen_team_management";

    [Theory]
    [InlineData("pad")]
    [InlineData("keys")]
    [InlineData("mouse")]
    public void Formation_country_kit_ball_and_stadium_are_those_of_the_next_match_after_a_restart(string device)
    {
        // Both calls of Open get this folder's platform. The second one therefore starts from what
        // the first one saved, which is what makes it a restart.
        using var folder = new TestFolder();
        var menu = Open(screen: Screen, platform: folder.Platform);
        menu.Seconds(1);
        menu.Use("formation_2", device);
        menu.NextTab("team/kit", device);
        menu.Seconds(1);
        // Pad and keys must open the list of countries before they can reach an entry, and close
        // it again before they go on to the kits. The mouse clicks the entry directly.
        if (device != "mouse")
            menu.Use("countries", device);
        menu.Use("country_2", device);
        if (device != "mouse")
            menu.GoBack(device);
        menu.Use("kit 1", device);
        Assert.Equal(1, OwnTeam.Kit);
        foreach (var (tab, item) in new[] { ("team/ball", "balls_3"), ("team/stadium", "stadiums_2") })
        {
            menu.NextTab(tab, device);
            menu.Use(item, device);
            menu.Use("yes", device);
        }

        menu.GoBack(device);
        // A new record holds 1500 coins, so the choices above have cost 1300 together.
        Assert.Equal(("screen_start", 200), (menu.Screen, Saved.coins));
        Assert.Empty(menu.Errors);

        menu = Open(platform: folder.Platform);
        menu.PlayQuickMatch(device);
        var settings = matchData.Instance;
        Assert.Equal((2, 2, 1, 3), (settings.homeTeam.formation, settings.homeTeam.country!.ID, settings.homeTeam.camiseta, settings.items[0].Ball));
        Assert.Equal("EstadioNoche", SimpleGameManager.Instance.stadium!.name);
        Assert.Same(Resources.Need<Texture>("Ball/Textures/ball_03"), Scenes.Find<ballTextureLoader>()!.Object.GetBelow<MeshRenderer>()!.Materials[0]!.Picture);
    }

    [Fact]
    public void Opening_a_carousel_shows_the_saved_choice_and_changes_nothing()
    {
        var menu = Open(screen: Screen);
        var tabs = Scenes.Find<Tabs>()!;
        var countries = Scenes.Find<countriesMenuManager>()!.countries;
        // The ids serve as positions in the strip too. Their remainders by 4 are 0, 1, 1, 2, 2 and
        // 3, so the four formations are covered as well.
        foreach (int id in new[] { 0, 1, 25, 26, 50, 51 })
        {
            OwnTeam.Country = countries[id];
            Saved.formationSelected = id % 4;
            // Comparing the whole record as text catches a change to any saved field, not only to
            // the two that are set here.
            string before = Saved.ToJson();
            foreach (var (tab, cell) in new[] { (1, id), (0, id % 4) })
            {
                tabs.Show(tab);
                menu.Seconds(1.1f);
                Assert.Equal(cell, Scenes.Find<Strip>()!.Index);
            }

            Assert.Equal(before, Saved.ToJson());
        }
    }

    [Fact]
    public void A_saved_formation_that_this_version_lacks_gives_the_last_one()
    {
        Open(record => record.formationSelected = 9, screen: Screen);
        Assert.Equal(3, OwnTeam.Formation);
    }

    [Fact]
    public void A_click_of_the_wheel_chooses_the_next_country()
    {
        var menu = Open(screen: Screen);
        OwnTeam.Country = ScriptableCountry.All[20];
        Scenes.Find<Tabs>()!.Show(1);
        menu.Seconds(1.1f);
        var countries = Scenes.Find<Strip>()!;
        Controls.Devices.MouseMove(((RectTransform)countries.Transform).ScreenCenter);
        int before = countries.Index;
        // From country 20 this expects 21, 22 and 21 again: a notch of -1 goes forward and a notch
        // of 1 goes back.
        foreach (int next in new[] { before + 1, before + 2, before + 1 })
        {
            Controls.Devices.MouseWheel(next > countries.Index ? -1 : 1);
            menu.Seconds(0.5f);
            Assert.Equal((next, next), (countries.Index, OwnTeam.Country.ID));
        }
    }

    [Fact]
    public void Back_closes_the_open_list_of_countries_before_it_leaves_the_screen()
    {
        var menu = Open(screen: Screen);
        menu.Press(PadButton.RightShoulder, PadButton.South);
        Assert.Equal("country_0", menu.Focused);
        menu.Press(PadButton.East);
        Assert.Equal((Screen, "countries"), (menu.Screen, menu.Focused));
        // The first East only closed the list and put the focus back on its button, so it takes a
        // second one to leave.
        menu.Press(PadButton.East);
        Assert.Equal("screen_start", menu.Screen);
    }

    [Fact]
    public void A_stadium_that_is_not_bought_leaves_the_large_picture_again()
    {
        var menu = Open(screen: Screen);
        menu.Press(PadButton.LeftShoulder);
        var views = Scenes.Find<ManagItemCreator>()!.canchas;
        menu.Choose("stadiums_1");
        Assert.True(views[1].Active);
        menu.Choose("no");
        // Comparing the whole list of active views shows both that the declined stadium is gone
        // and that the former one is back.
        Assert.Equal([views[0]], views.Where(view => view.Active));
    }
}
