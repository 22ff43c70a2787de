/*
 * Exercises the menu's navigation: screen changes, stacked pop-ups, and the focus that has to
 * return to where it was. TestMenu plays the part of the player and the clock, pressing, clicking
 * and advancing frames, after which the tests compare the screen, the top pop-up and the focused
 * entry. Two tests exchange menu pieces in the prepare callback, before the menu is built, and use
 * ReadyCounter to see when pieces are created and told that the menu is ready.
 */
namespace Sevens.Tests.App;

public sealed class MenuFlowTests
{
    [Fact]
    public void Random_screen_changes_show_exactly_the_pieces_of_their_target()
    {
        var menu = TestMenu.Open(prepare: ReplaceAllByEmptyPieces);
        var counter = menu.Flow.Object.Add<ReadyCounter>();
        var screens = Enum.GetNames<ScreensUIID>();
        // Taken before the first change, so that the same number at the end shows that no change
        // left objects behind or lost any.
        int objects = CountObjects(menu.Flow.Object), fades = 0;

        for (int change = 1; change <= 600; change++)
        {
            string target = change % 5 == 0 ? "screen_vs" : screens[Chance.Int(0, screens.Length)];
            menu.Flow.GoToScreen(target);
            menu.Frames(Chance.Int(0, 9));
            fades += menu.Find<Image>("Cover").Color.A > 0 ? 1 : 0;
            // A request during a change must be ignored, as the check below still expects the
            // first target. Once the change is over, the same call would start a new one, hence
            // the condition.
            if (menu.Flow.IsChanging)
                menu.Flow.GoToScreen(screens[Chance.Int(0, screens.Length)]);
            menu.Until(() => !menu.Flow.IsChanging);

            Assert.Equal(target, menu.Screen);
            Assert.Equal(MenuScene.PiecesOf(target).Order(), menu.Flow.ShownContainers.Order());
            // One call of OnMenuReady for each change: after change 7 the count is 7, and the
            // ignored request adds nothing.
            Assert.Equal(change, counter.Count);
            Assert.All(Scenes.FindAll<CustomTransitions>(), static slide => Assert.Equal(Vector2.Zero, ((RectTransform)slide.Transform).AnchoredPosition));
        }

        // Guards the test itself: without enough samples under a visible cover, the changes would
        // hardly have been interrupted halfway.
        Assert.True(fades > 10);
        Assert.Equal(objects, CountObjects(menu.Flow.Object));
        Assert.Single(menu.Events, GameEvents.OnMenu);
        Assert.Empty(menu.Errors);
    }

    [Fact]
    public void A_piece_starts_only_when_it_is_first_shown()
    {
        ReadyCounter result = null!;
        var menu = TestMenu.Open(prepare: () =>
        {
            ReplaceAllByEmptyPieces();
            MenuScene.AddPiece(ComponentUIID.vs_result, piece => result = piece.Root.Add<ReadyCounter>());
        });
        // The piece is already built, or result would be null, but OnCreated has to wait until it
        // is shown.
        Assert.False(result.Created);

        menu.Flow.GoToScreen(ScreensUIID.screen_vs_result);
        menu.Settle();
        Assert.Equal((true, 1), (result.Created, result.Count));
    }

    [Fact]
    public void Only_the_top_of_three_pop_ups_takes_clicks_focus_and_back()
    {
        var menu = TestMenu.Open();
        var second = menu.ConnectPad();
        menu.Press(PadButton.Down);
        string? before = menu.Focused;
        // Counts confirmations and has to stay 0, since going back closes a question without
        // running its action.
        int answers = 0;

        var lowest = menu.Flow.ConfirmPopUp("popupYesNoLeft", () => answers++)!;
        menu.Settle();
        menu.Press(PadButton.Right);
        menu.Flow.ConfirmPopUp("popupYesNoRight", () => answers++);
        menu.Flow.Tell("Three");
        menu.Settle();
        menu.Click(lowest.buttonNo!);
        menu.Press(PadButton.Right, PadButton.Up);
        Assert.Equal(("popupOk", "ok", 0), (menu.PopUp, menu.Focused, answers));

        // Both presses arrive together and may close only one pop-up: popupOk goes,
        // popupYesNoRight stays.
        Controls.Devices.ButtonDown(second, PadButton.East); // two devices in one frame
        menu.Press(PadButton.East);
        Assert.Equal(("popupYesNoRight", "no"), (menu.PopUp, menu.Focused));
        menu.Press(Key.Escape);
        Assert.Equal(("popupYesNoLeft", "yes"), (menu.PopUp, menu.Focused));
        menu.ClickHint("Back");
        Assert.Equal((null, before, 0), (menu.PopUp, menu.Focused, answers));
    }

    [Theory]
    [InlineData("menu/league")]
    [InlineData("trophy room")]
    [InlineData("team")]
    public void The_way_back_from_a_screen_ends_on_the_button_that_led_there(string button)
    {
        var menu = TestMenu.Open();
        menu.Choose(button);
        Assert.NotEqual("screen_start", menu.Screen);
        menu.Press(PadButton.East);
        menu.Settle();
        Assert.Equal(("screen_start", button), (menu.Screen, menu.Focused));
    }

    [Fact]
    public void A_pop_up_over_the_page_Play_gives_the_focus_back()
    {
        var menu = TestMenu.Open();
        menu.Choose("menu/play");
        menu.Press(PadButton.Right);
        menu.Click("energy plate");
        Assert.Equal("popupOutOfEnergy", menu.PopUp);
        menu.Press(PadButton.East);
        Assert.Equal("sofa", menu.Focused);

        ConexionManager.Make().PopUps.Tell("No Internet connection");
        menu.Settle();
        Assert.Equal("yes", menu.Focused);
        menu.Press(PadButton.South);
        Assert.Equal("sofa", menu.Focused);
    }

    [Fact]
    public void A_pop_up_opened_twice_closes_once_and_runs_only_its_last_action()
    {
        var menu = TestMenu.Open();
        var ran = new List<string>();
        menu.Flow.ConfirmPopUp("popupYesNoLeft", () => ran.Add("first"));
        // The text records what is open while the action runs; "none" shows that the pop-up closes
        // before its action is called.
        menu.Flow.ConfirmPopUp("popupYesNoLeft", () => ran.Add($"second with {menu.PopUp ?? "none"} open"));
        menu.Settle();
        menu.Choose("yes");

        Assert.Equal(["second with none open"], ran);
        Assert.Equal("menu/play", menu.Focused);
    }

    [Fact]
    public void A_pop_up_that_its_own_action_opens_again_stays_open()
    {
        var menu = TestMenu.Open();
        // Confirming the first message opens the second in the same pop-up, so closing the first
        // must not take the second down with it.
        menu.Flow.Tell("First", () => menu.Flow.Tell("Second")!.Object.Get<PopUpOkHandler>()!.ShowCoins(120));
        menu.Settle();
        menu.Press(Key.Enter);
        menu.Seconds(1);

        Assert.Equal("ok", menu.Focused);
        Assert.Contains("Second", menu.ShownTexts);
        Assert.Contains("120", menu.ShownTexts);
    }

    /// <summary>
    /// Leaves the two backgrounds as they are. It has to run before the menu is built, which is why
    /// the tests call it from prepare.
    /// </summary>
    private static void ReplaceAllByEmptyPieces()
    {
        foreach (var piece in Enum.GetValues<ComponentUIID>().Except([ComponentUIID.blue_background, ComponentUIID.green_background]))
            Scenes.Register(piece.ToString(), _ => new MenuPiece(piece.ToString(), isPopUp: false));
    }

    /// <summary>
    /// Counts the root too: one with two childless children gives 3.
    /// </summary>
    private static int CountObjects(SceneObject root) => 1 + Enumerable.Range(0, root.Transform.ChildCount).Sum(i => CountObjects(root.Transform.ChildAt(i).Object));

    private sealed class ReadyCounter : Component, IUIStart
    {
        public int Count;
        public bool Created;

        public void OnMenuReady() => Count++;

        protected override void OnCreated() => Created = true;
    }
}
