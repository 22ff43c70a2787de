namespace Sevens.Tests.Economy;

/// <summary>Opens the menu with running services, and moves their clock.</summary>
internal static class TestShop
{
    public static PlayerSaveData Saved => PlayerSaveData.Instance;

    /// <param name="store">Null keeps the store closed.</param>
    public static TestMenu Open(Action<PlayerSaveData>? prepare = null, TestStore? store = null, string screen = "screen_start", HeadlessPlatform? platform = null) =>
        TestMenu.Open(screen, () =>
        {
            if (store != null)
                TavrelBack.Instance.Store = store;
            TestBackend.Init();
            if (prepare == null)
                return;
            Saved.energyDate = TavrelBack.Instance.GetServerDateTimeNow();
            prepare(Saved);
        }, platform);

    public static void Pass(this TestMenu menu, TimeSpan time)
    {
        TavrelBack.Instance.MoveServiceClock(time);
        menu.Frames(2);
    }

    public static void WatchAdvert(this TestMenu menu) => menu.Seconds(9);

    public static void Show(this TestMenu menu, PopUpUIID popUp)
    {
        menu.Flow.OpenPopUp(popUp);
        menu.Settle();
    }

    /// <summary>Presses the control in one of three ways: "pad", "keys" or "mouse".</summary>
    public static void Use(this TestMenu menu, string control, string device)
    {
        if (device == "mouse")
            menu.Click(control);
        else
            menu.Choose(control, byKeys: device == "keys");
    }

    /// <summary>From the start screen onto the pitch, in one of three ways.</summary>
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

    /// <summary>"Back", in one of three ways.</summary>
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

/// <summary>A data folder that outlives a restart of the game within one test.</summary>
internal sealed class TestFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("sevens-").FullName;

    public HeadlessPlatform Platform => new() { DataFolder = Path };

    public void Dispose()
    {
        Game.Reset(new HeadlessPlatform());
        Directory.Delete(Path, recursive: true);
    }
}
