/*
 * Drives the program from its first scene to a usable menu. Boot writes the tutorial preference
 * before it loads the scene, waits for splashImage to come and go, and hands back a menu whose
 * screen, focus and errors the tests then check. The tests of the terms, the curtain and the tips
 * do without Boot, because they need a moment that it would run past.
 */
namespace Sevens.Tests.App;

public sealed class LoadingTests
{
    [Fact]
    public void A_first_run_reaches_the_start_screen_with_a_random_country_and_few_buttons()
    {
        var menu = Boot(isFirstRun: true);

        Assert.Equal(("screen_start", matchData.GameMode.tutorialMatchInitial), (menu.Screen, matchData.Instance.gameMode));
        Assert.Same(ScriptableCountry.Load(Preferences.GetText("tutorial_team")), OwnTeam.Country);
        Assert.True(PlayerSaveData.Instance.easyController);
        Assert.Equal(1, Preferences.GetInt("tutorial"));
        Assert.False(Scenes.Find<PlayerProgressButton>()!.button.Object.Active);
        Assert.True(PlayerProgressData.IsMissionActive("mission001")); // the goals of the very first match count
        Assert.Empty(menu.Errors);
    }

    [Fact]
    public void A_later_run_without_a_sign_in_asks_for_the_log_in_screen()
    {
        var menu = Boot(isFirstRun: false);

        Assert.Equal("screen_facebook_login", menu.Flow.mainSceneName);
        Assert.NotNull(menu.Focused);
        Assert.Empty(menu.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_terms_are_shown_in_a_first_run_and_loading_does_not_wait_for_them(bool accepts)
    {
        var menu = TestMenu.Start();
        ServiceSettings.Current.termsAddress = "https://terms.example";
        Scenes.Load(Football.FirstScene);
        menu.Seconds(1);
        Assert.Equal("terms/accept", menu.Focused);
        menu.MoveTo("terms/of use");
        // Whether or not the button is pressed, the menu must come up afterwards; only the state
        // of the terms differs.
        if (accepts)
            menu.Choose("terms/accept");
        Assert.Equal(!accepts, Scenes.Find<splashImage>()!.termsAndPrivacy!.Shown);

        menu.WaitForMenu();
        Assert.Equal("menu/school", menu.Focused);
        Assert.Empty(menu.Errors);
    }

    [Fact]
    public void The_curtain_opens_only_on_a_finished_menu()
    {
        var menu = TestMenu.Start();
        transitionVideoManager.Instance.GoToScene("screen_start", null, showInstructions: true);
        // Waiting ends as soon as the event is there, so IsLoaded is read at the opening and not
        // some seconds later.
        menu.Until(() => menu.Events.Contains(GameEvents.TransitionOut));

        Assert.True(menu.Flow.IsLoaded);
    }

    [Fact]
    public void Loading_pictures_show_every_tip_and_none_twice_running()
    {
        Game.Reset();
        // 200 draws give 199 neighbouring pairs to compare and leave ample room for the 11 tips to
        // turn up.
        string[] keys = [.. Enumerable.Range(0, 200).Select(static _ => LoadingTip.NextKey())];

        Assert.DoesNotContain(keys.Zip(keys.Skip(1)), static pair => pair.First == pair.Second);
        Assert.Equal(Enumerable.Range(1, 11).Select(static number => $"tips/{number:00}"), keys.Distinct().Order());
    }

    /// <summary>Runs from the first scene until the loading screen is gone, which it may only be when the menu is ready.</summary>
    private static TestMenu Boot(bool isFirstRun)
    {
        var menu = TestMenu.Start();
        Preferences.SetInt("tutorial", isFirstRun ? 0 : 1);
        Scenes.Load(Football.FirstScene);
        // The splash must have been seen first, because before the scene is up its absence would
        // end the next wait at once.
        menu.Until(static () => Scenes.Find<splashImage>() != null);
        menu.Until(static () => Scenes.Find<splashImage>() == null, limit: 60);
        Assert.True(menu.Flow.IsLoaded);
        menu.Settle();
        return menu;
    }
}
