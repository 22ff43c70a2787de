/*
 * Plays a newcomer's way from the splash to the free start screen, and what a second start makes
 * of it. The first theory strings the legs together: Boot opens the program, VisitSchool passes or
 * leaves the school, AssertOnlyPlayAndQuitWork checks the guided menu in between, and
 * PlayFirstMatch ends or leaves the match. Each leg must leave the focus and the scene as the next
 * one expects them, so their order matters. The outcome is read from global state such as
 * PlayerSaveData and matchData.
 */
namespace Sevens.Tests.Tutorial;

/// <summary>The guided first run, from the program's first scene with empty data, by pad.</summary>
public sealed class FirstRunTests
{
    [Theory]
    // school, first match -> the last steps that the analytics hear
    [InlineData("passed", "played", "play_as_guest customization_screen customization_back_btn ftue_complete")]
    [InlineData("left", "left", "exit challenge_start challenge_exit login_screen_reached play_as_guest customization_screen customization_back_btn ftue_complete")]
    [InlineData("skipped", "played", "challenge_start play_as_guest customization_screen customization_back_btn ftue_complete")]
    public void Every_way_leads_through_one_match_to_the_free_menu(string school, string match, string lastSteps)
    {
        var menu = Boot(TestMenu.Start());
        menu.Press(PadButton.East);
        Assert.Equal(("popupTutorial", "menu/school"), (menu.PopUp, menu.Focused));
        // Read before the match, so that the end can prove that the guided run changes neither the
        // country nor the energy.
        var country = OwnTeam.Country;
        float energy = PlayerSaveData.Instance.energy;

        menu.Choose(school == "skipped" ? "quick match" : "menu/school");
        if (school != "skipped")
        {
            menu.WaitFor<TutorialManager>();
            VisitSchool(menu, passes: school == "passed");
            menu.WaitForMenu();
            AssertOnlyPlayAndQuitWork(menu);
            // The check above leaves the focus on menu/play, so South starts the first match.
            menu.Press(PadButton.South);
        }

        // The loading tip is looked for while the transition plays. WaitForMatch returns only
        // after it, so the test has to stop here first.
        menu.Until(static () => transitionVideoManager.Instance.playing);
        Assert.Contains(Texts.Get(LoadingTip.ChangeKey), menu.ShownTexts);
        menu.WaitForMatch();
        PlayFirstMatch(menu, toTheEnd: match == "played");
        menu.WaitForMenu();
        Assert.Equal("screen_facebook_login", menu.Screen);
        menu.Choose("menu/no");
        Assert.Equal(("screen_character_customization_name", "popupTutorial"), (menu.Screen, menu.PopUp));
        Assert.Contains(Texts.Get("first run/captain"), menu.ShownTexts);
        menu.Press(PadButton.South);
        Assert.Equal($"{PlayerSaveData.Instance.camisetaNumber}", menu.Focused);
        menu.Press(PadButton.East, PadButton.East);

        Assert.Equal(("screen_start", null, 0, false), (menu.Screen, menu.PopUp, TutorialManager.FTUEstep, matchData.Instance.IsTutorial));
        // The guided menu holds the focus on menu/play, so reaching the locker proves that the
        // lock is gone.
        menu.MoveTo("menu/locker");
        var record = PlayerSaveData.Instance;
        // Going to school is enough for the easy controller, but the medal needs a pass: "left"
        // expects (false, true), "skipped" (false, false).
        Assert.Equal((school == "passed", school != "skipped"), (record.PP_Medal_Achieved.Contains("medal001"), record.easyController));
        Assert.Equal((country!.shortName, energy), (record.country, record.energy));
        // Only the tail is compared, so a row need not list the steps before it.
        Assert.EndsWith(lastSteps, string.Join(' ', TestLearner.Steps));
        Assert.Empty(menu.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_second_start_offers_no_school_and_only_who_went_there_keeps_few_buttons(bool goesToSchool)
    {
        // Both starts share this folder's platform, so the second finds what the first has saved.
        using var folder = new TestFolder();
        var first = Boot(TestMenu.Start(folder.Platform));
        first.Press(PadButton.Menu);
        first.Choose("de");
        Assert.Equal("menu/school", first.Focused);
        if (goesToSchool)
        {
            first.Press(PadButton.South);
            first.WaitFor<TutorialManager>();
        }

        // The first run is cut off here, before any lesson or match is over, so the test saves the
        // record itself.
        PlayerSaveData.Instance.Save();
        var second = Boot(TestMenu.Start(folder.Platform));
        second.Choose("menu/no");
        Assert.Equal(("screen_start", null, "de"), (second.Screen, second.PopUp, Texts.Language));
        Assert.Equal(goesToSchool, PlayerSaveData.Instance.easyController);
        second.MoveTo("menu/locker");
    }

    [Fact]
    public void A_forced_word_of_the_coach_comes_once_for_each_entry()
    {
        // The menu must be extended in prepare, which runs after the reset and before the screen
        // loads.
        var menu = TestMenu.Open(prepare: static () => MenuScene.Extend(ComponentUIID.main_buttons, static piece =>
            piece.Root.Add<ShowPopupTutorial>(static word =>
            {
                word.force = true;
                word.text = "first run/captain";
            })));
        for (int entry = 0; entry < 2; entry++)
        {
            Assert.Equal("popupTutorial", menu.PopUp);
            menu.Press(PadButton.East);
            Assert.Null(menu.PopUp);
            menu.Choose("menu/locker");
            // Coming back from the locker counts as a new entry, so the next round expects the
            // pop-up again.
            menu.Press(PadButton.East, PadButton.East);
        }
    }

    private static TestMenu Boot(TestMenu menu)
    {
        Scenes.Load(Football.FirstScene);
        // Start opens no scene, so the menu counts as ready only once it is loaded and the splash
        // has gone.
        menu.Until(static () => LoadMultipleScenes.Current is { IsLoaded: true } && Scenes.Find<splashImage>() == null, limit: 60);
        menu.Settle();
        return menu;
    }

    /// <summary>
    /// To leave, the last three taps open the pause, move right to the leaving answer and take it.
    /// </summary>
    private static void VisitSchool(TestMenu menu, bool passes)
    {
        var learner = new TestLearner(menu.Pad);
        if (passes)
            learner.GoThroughSchool(fewButtons: true);
        else
            learner.Tap("Select", "Select", "Select", "Options", "UIRight", "Select");
    }

    private static void AssertOnlyPlayAndQuitWork(TestMenu menu)
    {
        foreach (var button in new[] { PadButton.Down, PadButton.Right, PadButton.Up, PadButton.North, PadButton.West, PadButton.Menu })
        {
            menu.Press(button);
            Assert.Equal(("screen_start", null, "menu/play"), (menu.Screen, menu.PopUp, menu.Focused));
        }

        menu.Click("menu/locker");
        Assert.Equal("screen_start", menu.Screen);
        menu.Press(PadButton.East);
        Assert.NotNull(menu.PopUp);
        // Closes the pop-up again, because the caller's next South must reach menu/play.
        menu.Press(PadButton.East);
    }

    private static void PlayFirstMatch(TestMenu menu, bool toTheEnd)
    {
        var game = SimpleGameManager.Instance;
        Assert.Equal((matchData.GameMode.tutorialMatchInitial, 0), (matchData.Instance.gameMode, game.gameInput[0]!.team));
        Assert.Contains(menu.Pad, Controls.Player(0).Joysticks);
        Assert.NotSame(game.team1.country, game.team2.country);
        menu.Until(() => game.CurrentState is GameManagerState_Intro);
        menu.Press(PadButton.South);
        menu.Until(() => game.CurrentState is GameManagerState_PlayOn);
        if (!toTheEnd)
        {
            menu.Press(PadButton.Menu, PadButton.Up, PadButton.South, PadButton.Right, PadButton.South);
            return;
        }

        // Puts the clock at the first end time, so that the match need not be played out in full.
        game.gameTime = game.endTime[0];
        // South once a second moves on whatever follows the whistle. The loop stops when the
        // transition starts or the match is gone, after 60 rounds at the latest.
        for (int seconds = 0; seconds < 60 && game.Exists() && !transitionVideoManager.Instance.playing; seconds++)
        {
            menu.Seconds(1);
            menu.Press(PadButton.South);
        }
    }
}
