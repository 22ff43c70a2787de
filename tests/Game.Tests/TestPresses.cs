namespace Sevens.Tests;

/// <summary>For tests that run once for each device. A device is "pad", "keys" or "mouse".</summary>
public static class TestPresses
{
    /// <summary>Moves to the control and presses it.</summary>
    public static void Use(this TestMenu menu, string control, string device)
    {
        if (device == "mouse")
            menu.Click(control);
        else
            menu.Choose(control, byKeys: device == "keys");
    }

    /// <summary>From the start screen onto the pitch.</summary>
    public static void PlayQuickMatch(this TestMenu menu, string device)
    {
        menu.Use("menu/play", device);
        if (device == "mouse")
            menu.Click("quick match");
        else if (device == "keys")
            menu.Press(Key.Enter);
        else
            menu.Press(PadButton.South);
        menu.WaitForMatch();
    }

    public static void GoBack(this TestMenu menu, string device)
    {
        if (device == "mouse")
            menu.ClickHint("Back");
        else if (device == "keys")
            menu.Press(Key.Escape);
        else
            menu.Press(PadButton.East);
    }

    /// <summary>Turns to the next tab, which has this name.</summary>
    public static void NextTab(this TestMenu menu, string tab, string device)
    {
        if (device == "mouse")
            menu.Click(tab);
        else if (device == "keys")
            menu.Press(Key.E);
        else
            menu.Press(PadButton.RightShoulder);
    }
}
