/*
 * Walks through the menus as a player would and checks settings, focus and open pop-ups on the
 * way. The first test does the whole round with a single device: Choose and Input turn a control
 * or an action into a pad button, a key or a mouse click and then check that the focus is still
 * there. The other two leave the credits in an unusual way or with a press that could also close
 * the settings.
 */
namespace Sevens.Tests.App;

/// <summary>The start screen, the settings and the trophy room, with one device alone.</summary>
public sealed class FrontDoorTests
{
    public enum Device { Pad, Keys, Mouse }

    private TestMenu menu = null!;
    private Device device;

    [Theory]
    [InlineData(Device.Pad)]
    [InlineData(Device.Keys)]
    [InlineData(Device.Mouse)]
    public void Every_setting_the_trophy_room_and_the_quit_question_can_be_used(Device used)
    {
        menu = TestMenu.Start();
        device = used;
        var settings = matchData.Instance;
        Preferences.SetInt("tutorial", 1);
        Scenes.Load(Football.FirstScene);
        menu.WaitForMenu();
        Back(); // from the log-in screen

        settings.difficulty = matchData.Difficulty.hard; // a league match leaves its own level behind
        Input("Options", PadButton.Menu, Key.Tab);
        Choose("sound", "vhs", "credits");
        Assert.Equal((false, 0), (settings.music, Preferences.GetInt("vhs", 2)));
        Assert.True(Scenes.Find<SettingsManager>()!.ShowsCredits);
        // The mouse ends the credits with a click on the screen itself, the other devices with
        // Select.
        if (device == Device.Mouse)
            menu.Click(new Vector2(900, 500));
        else
            Input("Select", PadButton.South, Key.Enter);
        Assert.False(Scenes.Find<SettingsManager>()!.ShowsCredits);

        Input("Next", PadButton.RightShoulder, Key.E);
        Choose("controller", "how many buttons", "settings/few buttons");
        // Answering the question about the buttons must lead back to the settings.
        Assert.Equal((1, true, "popupSettings"), (Preferences.GetInt("controller"), PlayerSaveData.Instance.easyController, menu.PopUp));

        Input("Next", PadButton.RightShoulder, Key.E);
        Choose("difficulty", "duration");
        Assert.Equal((matchData.Difficulty.medium, matchData.Duration.eight), (settings.difficulty, settings.duration));
        Assert.DoesNotContain(Texts.Get("settings/power-ups"), menu.ShownTexts);

        Input("Next", PadButton.RightShoulder, Key.E);
        // Each choice must relabel the open menu at once; in reverse order the round ends with the
        // first language of the list.
        foreach (string language in Texts.Languages.Reverse())
        {
            Choose(language);
            Assert.Equal(language, settings.language.ToString());
            Assert.Contains(Texts.Get("menu/settings", language), menu.ShownTexts);
        }

        Back();
        Choose("trophy room");
        Assert.Equal("screen_player_progress", menu.Screen);
        Assert.DoesNotContain(menu.ShownTexts, static text => text.Contains("Tolvera") || text.Contains("310"));
        Back();
        Choose("trophy room"); // the door is back
        Back();

        Back();
        Choose("no");
        Assert.False(Game.Current.Quitting);
        Assert.Empty(menu.Errors);
        Assert.DoesNotContain(menu.Platform.LogLines, static line => line.Contains("There is no text"));
        Back();
        // Pressed directly, which passes by the focus check that Choose makes after each control.
        menu.Find<Button>("yes").Press();
        Assert.True(Game.Current.Quitting);
    }

    [Fact]
    public void Closing_the_settings_during_the_credits_brings_back_the_captain_and_the_main_list()
    {
        menu = TestMenu.Open();
        menu.Press(Key.Tab, Key.E, Key.Tab);
        Assert.Null(Scenes.Find<FigureView>());

        // Closes everything from outside while the credits still run; the figure must come back,
        // and the next opening must begin at "sound" again, although the settings were left on
        // another page.
        menu.Flow.CloseAllPoPUp(start: true);
        menu.Settle();
        Assert.NotNull(Scenes.Find<FigureView>());
        menu.Press(Key.Tab);
        Assert.Equal("sound", menu.Focused);
    }

    [Fact]
    public void The_press_that_ends_the_credits_leaves_the_settings_open()
    {
        menu = TestMenu.Open();
        // Escape ends the credits and is also the key for going back, so one press must not do
        // both.
        menu.Press(Key.Tab, Key.Tab, Key.Escape);

        Assert.False(Scenes.Find<SettingsManager>()!.ShowsCredits);
        Assert.Equal(("popupSettings", "sound"), (menu.PopUp, menu.Focused));
    }

    private void Choose(params string[] controls)
    {
        foreach (string control in controls)
        {
            if (device == Device.Mouse)
                menu.Click(control);
            else
                menu.Choose(control, byKeys: device == Device.Keys);
            // The credits are the one control after which nothing need have the focus.
            Assert.True(menu.Focused != null || control == "credits", $"The focus is lost after \"{control}\".");
        }
    }

    private void Back() => Input("Back", PadButton.East, Key.Escape);

    /// <summary>
    /// The mouse has no button for an action, so it clicks the hint shown for it.
    /// </summary>
    private void Input(string action, PadButton button, Key key)
    {
        if (device == Device.Pad)
            menu.Press(button);
        else if (device == Device.Keys)
            menu.Press(key);
        else
            menu.ClickHint(action);
        Assert.NotNull(menu.Focused);
    }
}
