/*
 * Plays through a whole evening by key presses, quits, starts the game again on the same data
 * folder and checks that everything was kept. The steps build on each other: school and the first
 * match open the way to the locker, competitions, a challenge and training. Belongings condenses
 * the saved state into one string, taken before quitting and compared after the second start.
 * Start replaces the shared menu while the folder stays, so only what was written to disk or
 * rebuilt from it can pass.
 */
using Sevens.Tests.Tutorial;

namespace Sevens.Tests.Simulate;

/// <summary>One newcomer's evening from the program's first scene, by keys alone. The matches are really played, with short halves.</summary>
public sealed class EveningTests : IDisposable
{
    /// <summary>
    /// Divides REAL_TOTAL_TIME into the clock's multiplier in PlayMatch, so a smaller value makes
    /// the clock run faster.
    /// </summary>
    private const float SecondsOfAHalf = 10;

    private readonly TestFolder folder = new();
    private TestMenu menu = null!;

    private static PlayerSaveData Save => PlayerSaveData.Instance;

    public void Dispose()
    {
        // The game has to stop before its folder is deleted.
        Quit();
        folder.Dispose();
    }

    [Fact]
    public void From_the_first_start_to_the_second_everything_is_kept()
    {
        Start(1, new HeadlessPlatform().StartTime);
        GoToSchoolAndPlayTheFirstMatch();
        RenameTheCaptainAndBuyAHat();
        PlayInACompetition("menu/league");
        PlayInACompetition("menu/cup");
        SendAChallenge();
        Train();
        menu.Seconds(4); // coins are still flying

        string kept = Belongings();
        Assert.Equal(3, Save.matchCounter); // the first match is not counted
        Press(Key.Escape);
        Choose("yes");
        Assert.True(Game.Current.Quitting);
        Assert.Empty(menu.Errors);

        // The clock goes on from where the first run stopped, so the second start lies a minute
        // later and not back at the beginning.
        Start(2, menu.Platform.UtcNow.AddMinutes(1));
        Choose("menu/no");
        CloseOffers();
        Assert.Equal(kept, Belongings());
        Assert.Contains("Night Owl", menu.ShownTexts);
        Assert.Equal(("head_1", 1), (Wardrobe.Worn("head"), matchData.Instance.items[0].head));

        Choose("menu/league");
        Assert.Contains("Match day 2 of 7", menu.ShownTexts);
        Press(Key.Escape);
        Choose("menu/cup");
        // The test does not steer the result of the cup match, so both winning and losing it are
        // accepted.
        Assert.Contains(menu.ShownTexts, static text => text is "Semi-final" or "Knocked out");
        Press(Key.Escape);
        Choose("menu/challenges");
        menu.Seconds(1);
        Assert.Contains(Texts.Get("challenge/waiting"), menu.ShownTexts);
        Assert.Empty(menu.Errors);
    }

    /// <summary>
    /// Only what is listed here is compared across the restart, so a new kind of saved progress has
    /// to be added to be covered.
    /// </summary>
    private static string Belongings() => JsonRecord.Write(new object?[]
    {
        TavrelBack.Instance.CurrentPlayer!.hublineID, Save.coins, Save.hardCoins, Save.speed, Save.country, Save.camisetaNumber, Save.matchCounter,
        Save.states, Save.PP_Medal_Achieved, DataFiles.Read("ligue1.json"), DataFiles.Read("t1.json"),
    });

    // ---- the evening

    private void GoToSchoolAndPlayTheFirstMatch()
    {
        Choose("menu/school");
        menu.WaitFor<TutorialManager>();
        new TestLearner(pad: null).GoThroughSchool(fewButtons: false);
        menu.WaitForMenu();
        Choose("menu/play");
        PlayMatch();
        Choose("menu/no");
        Press(Key.Enter); // the coach introduces the captain
    }

    private void RenameTheCaptainAndBuyAHat()
    {
        Choose("pencil");
        // Thirty backspaces clear a name of up to thirty characters before the new one is typed.
        Controls.Devices.Type(new string('\b', 30) + "Night Owl");
        menu.Frames(2);
        Press(Key.Enter);
        menu.Until(static () => Scenes.Find<NameEditor>() == null);
        Choose("captain/head");
        Choose("head_1");
        Choose("yes");
        GoHome();
    }

    private void PlayInACompetition(string door)
    {
        Choose(door);
        Choose("card 1");
        Choose("yes");
        // The kick-off button is confirmed only if the focus has landed on it. Both ways lead on
        // to "play", which opens the panel with a "play" of its own.
        if (menu.Focused == "kick-off")
            Press(Key.Enter);
        Choose("play");
        PlayFromTheVersusPanel();
    }

    private void SendAChallenge()
    {
        Choose("menu/challenges");
        menu.Seconds(1);
        Choose("challenge/new");
        if (menu.PopUp != null)
            Press(Key.Escape); // no, he does not sign in
        menu.Until(() => menu.Screen == "screen_vs");
        menu.Settle();
        PlayFromTheVersusPanel();
    }

    private void Train()
    {
        int coins = Save.coins, speed = Save.speed;
        Choose("menu/locker");
        Press(Key.Escape); // from the number strip to the column
        while (menu.Focused != "training/title")
            Press(Key.Down); // the shortest way leads through the skin tones, and would change his
        Press(Key.Enter, Key.Enter);
        // A pop-up other than the upgrades is taken as a question and answered with yes before the
        // purchase is checked.
        if (menu.PopUp != "popupUpgrades")
            Choose("yes");
        Assert.True(Save.coins < coins && Save.speed > speed);
        GoHome();
    }

    private void PlayFromTheVersusPanel()
    {
        Choose("play");
        PlayMatch();
        Choose("next");
        GoHome();
    }

    /// <summary>Shoots and confirms until the match has led back to the menu.</summary>
    private void PlayMatch()
    {
        var match = menu.WaitFor<SimpleGameManager>();
        match.timeMultiplier = SimpleGameManager.REAL_TOTAL_TIME / SecondsOfAHalf;
        // Counts passes of half a second, not seconds, so 900 passes allow at least 450 seconds.
        // The loop ends when the match is gone or the transition video has begun.
        for (int seconds = 0; match.Exists() && !transitionVideoManager.Instance.playing; seconds++)
        {
            Assert.True(seconds < 900, $"The match does not end; it is in {match.CurrentState}.");
            Press(Key.Enter, Key.K);
            menu.Seconds(0.5f);
        }

        menu.WaitForMenu();
    }

    // ---- keys

    private void Choose(string control) => menu.Choose(control, byKeys: true);

    private void Press(params Key[] keys) => menu.Press(keys);

    /// <summary>
    /// Presses Escape until the start screen shows, at most ten times, then closes a pop-up that
    /// may have opened there.
    /// </summary>
    private void GoHome()
    {
        for (int presses = 0; menu.Screen != "screen_start"; presses++)
        {
            Assert.True(presses < 10, $"\"Back\" does not lead away from {menu.Screen} {menu.PopUp}.");
            Press(Key.Escape);
        }

        CloseOffers();
    }

    private void CloseOffers()
    {
        menu.Seconds(1);
        // Escape is pressed only if a pop-up is open, because on the bare start screen it would
        // ask whether to quit.
        if (menu.PopUp != null)
            Press(Key.Escape);
    }

    /// <summary>
    /// Starts the program on the shared folder, with the number as seed for both the menu and the
    /// backend. It returns only when the scenes are loaded and the splash image is gone, so keys
    /// pressed next reach the menu.
    /// </summary>
    private void Start(int number, DateTime now)
    {
        menu = TestMenu.Start(new HeadlessPlatform { DataFolder = folder.Path, StartTime = now }, (ulong)number);
        TavrelBack.Instance.BackendSeed = number;
        PauseInMenu.PreferencesLoader();
        Scenes.Load(Football.FirstScene);
        menu.Until(static () => LoadMultipleScenes.Current is { IsLoaded: true } && Scenes.Find<splashImage>() == null, limit: 60);
        menu.Settle();
    }

    private void Quit()
    {
        Game.Quit();
        // One frame lets the game act on the request to quit.
        menu.Frames(1);
    }
}
