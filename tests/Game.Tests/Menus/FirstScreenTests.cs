/*
 * Plays through the first screen with one simulated gamepad, from the start of the program to the
 * kick-off or to quitting. Start resets the game on the test's own platform, connects the pad and
 * loads the first scene, so it must run before Press, Walk or any assertion. Press always uses the
 * pad field, and a test changes hands by replacing that field.
 */
namespace Sevens.Tests.Menus;

/// <summary>From the start of the program into a match and back, with what people have in their hands.</summary>
public sealed class FirstScreenTests
{
    private readonly HeadlessPlatform platform = new();
    private Joystick pad = null!;

    private void Start()
    {
        Game.Reset(platform);
        Football.Register();
        pad = Controls.Devices.Connect("XInput pad", PadKind.XInput);
        Scenes.Load(Football.FirstScene);
        Frames(10);
    }

    private static void Frames(int count)
    {
        for (int i = 0; i < count; i++)
            Game.AdvanceFrame(1 / 60.0);
    }

    private void Press(params PadButton[] buttons)
    {
        foreach (var button in buttons)
        {
            Controls.Devices.ButtonDown(pad, button);
            Frames(2);
            Controls.Devices.ButtonUp(pad, button);
            Frames(2);
        }
    }

    private static void Until(Func<bool> happened)
    {
        // Gives up after 3000 frames, which is 50 seconds of game time at 60 frames a second, so a
        // transition that never ends fails the test and does not hang it.
        for (int left = 3000; !happened(); left--)
        {
            Assert.True(left > 0, "It never happens.");
            Frames(1);
        }
    }

    [Fact]
    public void Whoever_pressed_first_plays_at_home_under_a_curtain_that_opens_again()
    {
        Start();
        Press(PadButton.South);
        Assert.True(transitionVideoManager.Instance.playing);
        Until(static () => !transitionVideoManager.Instance.playing);

        Assert.Equal(matchData.playerTeam.home, matchData.Instance.playersTeam[0]);
        Assert.Equal(matchData.controllerType.xbox, matchData.Instance.controllerTypes[0]);
        Assert.False(SimpleGameManager.Instance.IsTeamIA(0));
        Assert.DoesNotContain(platform.LogLines, static line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    [Fact]
    public void Whoever_joins_in_does_not_start_the_match()
    {
        Start();
        Press(PadButton.West);
        var first = pad;
        // From here Press acts for the second person. His South only joins him on the away side;
        // the first pad has to press it for the match to begin.
        pad = Controls.Devices.Connect("Another one");
        Press(PadButton.South);
        Assert.False(transitionVideoManager.Instance.playing);

        pad = first;
        Press(PadButton.South);
        Assert.True(transitionVideoManager.Instance.playing);
        Assert.Equal([matchData.playerTeam.home, matchData.playerTeam.away, matchData.playerTeam.none, matchData.playerTeam.none], matchData.Instance.playersTeam);
    }

    [Fact]
    public void Everything_on_the_first_screen_can_be_reached_and_left()
    {
        Start();
        Assert.Equal(["menu/play", "menu/settings", "menu/quit"], Walk());
        Press(PadButton.Menu);
        Assert.Equal(["difficulty", "duration", "powerups", "controller", "vhs", "sound", "language", "credits"], Walk());
        // Walk ends with the focus on "credits", the last entry, because down leads no further
        // there. South therefore opens the credits.
        Press(PadButton.South);
        Assert.True(Scenes.Find<PauseInMenu>()!.inCredits);
        // One East leaves the credits and the next the settings.
        Press(PadButton.East, PadButton.East);
        Assert.NotNull(Focus.Current);

        Press(PadButton.East);
        Assert.Equal("menu/stay", Focus.Current.Object.Name);
        Press(PadButton.East);
        Assert.False(Game.Current.Quitting);
        Assert.StartsWith("menu/", Focus.Current.Object.Name);
        // East asks whether to quit with the focus on "menu/stay", so Right is needed before South
        // confirms.
        Press(PadButton.East, PadButton.Right, PadButton.South);
        Assert.True(Game.Current.Quitting);
    }

    /// <summary>The controls that "down" leads through.</summary>
    private List<string> Walk()
    {
        var seen = new List<string>();
        // Ends at the first name met twice, so it copes with a list that wraps round and with one
        // that stops at its end.
        while (!seen.Contains(Focus.Current!.Object.Name))
        {
            seen.Add(Focus.Current.Object.Name);
            Press(PadButton.Down);
        }

        return seen;
    }
}
