/*
 * Checks that every connected device can back out of the screens behind the menu cards, even when
 * another device opened them. Open moves the focus to a card and enters its screen, then the
 * leaving device presses its back button until IsHome turns true. Press goes to a pad or, when the
 * pad is null, to the keyboard, which is why the device list holds a null for the keyboard.
 */
namespace Sevens.Tests.Menus;

/// <summary>Whatever is plugged in, anybody can leave the screens behind the page "Play", whoever opened them.</summary>
public sealed class WayBackTests
{
    /// <summary>From left to right; "Teams" is below the first.</summary>
    private static readonly string[] cards = ["quick match", "sofa", "world tour", "nations cup", "ranking", "kit room"];

    private readonly TestMenu menu = TestMenu.Open(MenuScene.MainMenu);

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    [InlineData(1, true)]
    [InlineData(2, false)]
    [InlineData(2, true)]
    [InlineData(3, false)]
    [InlineData(3, true)]
    public void Back_by_any_device_leads_to_the_start_screen(int padCount, bool hasKeyboard)
    {
        List<Joystick?> devices = [.. Enumerable.Range(0, padCount).Select(_ => menu.ConnectPad())];
        Controls.Devices.KeyboardConnected = hasKeyboard;
        if (hasKeyboard)
            devices.Add(null);

        foreach (var (i, leaver) in devices.Index())
        {
            // The next device in the list opens the screen and the last one wraps round to the
            // first, so opener and leaver differ unless there is just one device: then (0 + 1) % 1
            // = 0.
            var opener = devices[(i + 1) % devices.Count];
            foreach (string screen in cards.Skip(1).Append("team/teams"))
            {
                Open(screen, opener);
                for (int presses = 0; !IsHome; presses++)
                {
                    Assert.True(presses < 5, $"Device {i} of {devices.Count} cannot leave \"{screen}\".");
                    Press(leaver, PadButton.East, Key.Escape);
                    WaitForInput();
                }
            }
        }
    }

    [Fact]
    public void Only_the_quick_match_has_teams_below_it()
    {
        // The detour down to the teams and up again ends on the first card; two steps right reach
        // index 2, where the last Down must leave the focus alone.
        menu.Press(Key.Down, Key.Up, Key.Right, Key.Right, Key.Down);
        Assert.Equal(("world tour", matchData.GameMode.worldtour), (menu.Focused, matchData.Instance.gameMode));
        menu.Press(Key.Left, Key.Left, Key.Down);
        Assert.Equal("team/teams", menu.Focused);
    }

    private static bool IsHome => LoadMultipleScenes.Current?.GetCurrentSceneName() == "screen_start";

    private void Open(string screen, Joystick? opener)
    {
        int card = Math.Max(0, Array.IndexOf(cards, screen));
        while (menu.Focused != cards[card])
        {
            // "team/teams" is not in the array, so a focus there has index -1 and moves right,
            // like a card too far to the left.
            if (Array.IndexOf(cards, menu.Focused) < card)
                Press(opener, PadButton.Right, Key.Right);
            else
                Press(opener, PadButton.Left, Key.Left);
        }

        if (screen == "team/teams")
            Press(opener, PadButton.Down, Key.Down);
        Press(opener, PadButton.South, Key.Enter);
        WaitForInput();
        // Without this check, a screen that did not open would let the leaving loop pass with no
        // press at all.
        Assert.False(IsHome);
    }

    private void Press(Joystick? pad, PadButton button, Key key)
    {
        if (pad != null)
            menu.Press(pad, button);
        else
            menu.Press(key);
    }

    private void WaitForInput()
    {
        menu.Until(static () => !MenuInput.IsBlocked);
        menu.Seconds(0.6f); // some screens ignore their first half second
    }
}
