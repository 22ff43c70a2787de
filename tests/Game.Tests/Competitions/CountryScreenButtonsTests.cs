using static Sevens.Competitions.worldCupData;

namespace Sevens.Tests.Competitions;

/// <summary>Nations Cup, ranking and kit room read the devices themselves, so nothing but a test tells whether keys and mouse reach all of them.</summary>
public sealed class CountryScreenButtonsTests
{
    private const string Choice = NationsCupScenes.Choice, Board = NationsCupScenes.Board, Ranking = RankingScene.Name, Room = KitRoomScene.Name;

    private TestMenu menu = null!;

    /// <summary>The scene, the keys that lead to one of its views, and the stage of the cup. Here the arrow keys move between buttons.</summary>
    public static TheoryData<string, string, cupState> ButtonViews => new()
    {
        { Choice, "", default },
        { Board, "", cupState.primerPartido }, { Board, "Escape", cupState.primerPartido }, { Board, "", cupState.octavos }, { Board, "", cupState.end },
        { Ranking, "", default }, { Ranking, "Enter", default }, { Ranking, "Enter Enter Enter Enter", default },
        { Room, "", default }, { Room, "Enter Enter", default },
    };

    /// <summary>Here the arrow keys browse or rest, and "Back" leads to the buttons.</summary>
    public static TheoryData<string, string, cupState> InnerViews => new()
    {
        { Choice, "Enter", default }, { Choice, "Enter Enter", default },
        { Ranking, "Enter Enter Enter", default }, { Ranking, "Enter Enter Enter Enter Enter", default },
        { Room, "Enter Right Right Right Right Right", default },
    };

    private static List<Button> Usable => Scenes.FindAll<Button>().FindAll(static button => button.IsUsable && MenuInput.Reaches(button.Object)
        && button.Object.Get<Image>() is not { LeastAlpha: > 0 } // the continents are told apart by their pixels, which only a window reads
        && (button.Object.GetAbove<KitCards>() == null || button.Object.GetAbove<CountryChooser>()?.takesClicks() == true)); // a confirmed kit is only shown

    private void Open(string scene, string keys, cupState stage)
    {
        menu = TestMenu.Start();
        TestBackend.LogIn();
        new SceneObject("Countries").Add<countriesMenuManager>().initializeCountriesWorldCup(ScriptableCountry.Load("Brasil"));
        worldCupData.Instance.Player.instancia = stage;
        worldCupData.Instance.Player.win = 3;
        Scenes.Load(scene);
        menu.WaitFor<StandAloneMenu>();
        menu.Press([.. keys.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<Key>)]);
    }

    [Theory]
    [MemberData(nameof(ButtonViews))]
    [MemberData(nameof(InnerViews))]
    public void A_click_on_any_button_has_an_effect(string scene, string keys, cupState stage)
    {
        Open(scene, keys, stage);
        int count = Usable.Count;
        Assert.NotEqual(0, count);
        List<string> dead = [];
        for (int i = 0; i < count; i++)
        {
            Open(scene, keys, stage);
            var button = Usable[i];
            Controls.Devices.MouseMove(((RectTransform)button.Transform).ScreenCenter);
            menu.Frames(1);
            Assert.Equal(button, Focus.Hovered);
            menu.Frames(1);
            var before = (menu.Events.Count, Focus.Current);
            menu.Press(Key.MouseLeft);
            if ((menu.Events.Count, Focus.Current) == before && !transitionVideoManager.Instance.playing)
                dead.Add(button.Object.Name);
        }

        Assert.Empty(dead);
        Assert.Empty(menu.Errors);
    }

    /// <summary>Flags, continents, kits, groups and arrows are browsed with the keys. All other buttons must take the focus.</summary>
    [Theory]
    [MemberData(nameof(ButtonViews))]
    public void The_keys_light_every_button(string scene, string keys, cupState stage)
    {
        Open(scene, keys, stage);
        bool isDialog = PopUpSelectButtonHandler.Top != null;
        var unlit = Usable.FindAll(button => isDialog || button.Object.Get<buttonMenu>() != null || button.Object.Name == "menu/go on");
        foreach (var key in new[] { Key.Left, Key.Right, Key.Up, Key.Down }.SelectMany(static key => Enumerable.Repeat(key, 4)))
        {
            unlit.RemoveAll(static button => button == Focus.Current || button.Object.Get<buttonMenu>()?.isSelected() == true); // an open tab is lit while the focus is inside it
            menu.Press(key);
        }

        Assert.Empty(unlit);
    }

    [Fact]
    public void The_keys_browse_every_country_and_every_group()
    {
        Open(Choice, "", default);
        var chooser = Scenes.Find<CountryChooser>()!;
        HashSet<int> seen = [];
        foreach (var _ in Enum.GetValues<countriesUtilities.continent>())
        {
            for (menu.Press(Key.Enter); seen.Add(chooser.Country.ID);)
                menu.Press(Key.Left);
            menu.Press(Key.Escape, Key.Left);
        }

        Assert.Equal(52, seen.Count);

        Open(Board, "Right Enter", cupState.primerPartido);
        for (seen.Clear(); seen.Add(Scenes.Find<worldCupScene>()!.selectedGroup);)
            menu.Press(Key.Left);
        Assert.Equal(8, seen.Count);
    }

    [Fact]
    public void Keys_and_wheel_scroll_the_ranking_to_both_ends()
    {
        Open(Ranking, "Enter Right Enter", default);
        var table = Scenes.Find<RankingList>()!.RankingScrollView;
        menu.Press([.. Enumerable.Repeat(Key.Down, 27)]);
        menu.Seconds(1);
        Assert.Equal(0, table.VerticalPosition, 0.01);

        Controls.Devices.MouseMove(((RectTransform)table.Transform).ScreenCenter);
        for (int notch = 0; notch < 100; notch++)
        {
            Controls.Devices.MouseWheel(1);
            menu.Frames(1);
        }

        menu.Seconds(1);
        Assert.Equal(1, table.VerticalPosition, 0.01);
    }
}
