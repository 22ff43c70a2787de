namespace Sevens.Tests;

/// <summary>The real menu without a window, driven by a pad, the keys and the mouse. Time passes only when a test lets it.</summary>
public sealed class TestMenu
{
    private const double FrameSeconds = 1 / 30.0;

    /// <summary>An hour. A test that waits in a loop of its own would otherwise never end, and fill the memory with the game's log.</summary>
    private const int MostFrames = 30 * 60 * 60;

    private Joystick? pad;
    private int frames;

    private TestMenu(HeadlessPlatform platform) => Platform = platform;

    public HeadlessPlatform Platform { get; }

    /// <summary>The names of all raised events, in order.</summary>
    public List<string> Events { get; } = [];

    /// <summary>Faults that the game only logs.</summary>
    public IEnumerable<string> Errors => Platform.LogLines.Where(static line => line.StartsWith("Error", StringComparison.Ordinal));

    public LoadMultipleScenes Flow => LoadMultipleScenes.Current ?? throw new InvalidOperationException("The menu is not open.");

    public string Screen => Flow.GetCurrentSceneName();

    /// <summary>The name of the top pop-up, or none.</summary>
    public string? PopUp => Flow.TopPopUp;

    /// <summary>The name of the control that has the focus, or none.</summary>
    public string? Focused => Focus.Current is { IsUsable: true } control ? control.Object.Name : null;

    /// <summary>The text of every shown label.</summary>
    public List<string> ShownTexts => [.. Scenes.FindAll<Label>().Select(static label => label.Text)];

    /// <summary>Connected at first use. The keyboard then moves to the second seat.</summary>
    public Joystick Pad => pad ??= ConnectPad();

    /// <summary>Starts a new game and opens the menu at a screen, without a connection and without the welcome pop-up.</summary>
    /// <param name="prepare">Runs before the menu loads: set the save record and match settings, or register pieces.</param>
    public static TestMenu Open(string screen = "screen_start", Action? prepare = null, HeadlessPlatform? platform = null, ulong seed = 1)
    {
        var menu = Start(platform, seed);
        prepare?.Invoke();
        menu.Load(screen);
        return menu;
    }

    public static TestMenu Open(ScreensUIID screen, Action? prepare = null, HeadlessPlatform? platform = null, ulong seed = 1) =>
        Open(screen.ToString(), prepare, platform, seed);

    /// <summary>Starts a new game with no scene open.</summary>
    public static TestMenu Start(HeadlessPlatform? platform = null, ulong seed = 1)
    {
        var menu = new TestMenu(platform ?? new HeadlessPlatform());
        Game.Reset(menu.Platform);
        Football.Register();
        Chance.Seed(seed);
        EventManager.Witness = (name, _) => menu.Events.Add(name);
        GlobalFlags.SetFlag(GlobalFlags.flagtype.showedSurpriseOrCoins, "");
        return menu;
    }

    /// <summary>Opens the menu anew in the running game, as the end of a match does.</summary>
    public void Load(string screen)
    {
        var load = Scenes.Load(screen);
        Until(() => load.Done);
        WaitForMenu();
    }

    // ---- time

    public void Frames(int count)
    {
        if ((frames += count) > MostFrames)
            throw new TimeoutException("The test does not end.");
        for (int i = 0; i < count; i++)
            Game.AdvanceFrame(FrameSeconds);
    }

    public void Seconds(float seconds) => Frames((int)Math.Ceiling(seconds / FrameSeconds));

    public void Until(Func<bool> happened, float limit = 30)
    {
        for (int left = (int)(limit / FrameSeconds); !happened(); left--)
        {
            if (left == 0)
                throw new TimeoutException($"It has not happened within {limit} s.{string.Concat(Errors.Take(3).Select(static error => "\n" + error))}");
            Frames(1);
        }
    }

    /// <summary>Waits until a menu is open and takes input, also behind a curtain.</summary>
    public void WaitForMenu()
    {
        Until(static () => LoadMultipleScenes.Current != null && !MenuInput.IsBlocked);
        Settle();
    }

    /// <summary>Lets a running screen change end and pop-ups fade. Every press and click does so by itself.</summary>
    public void Settle()
    {
        Frames(2);
        Until(static () => LoadMultipleScenes.Current is not { IsChanging: true });
        Frames(5);
    }

    // ---- people

    public Joystick ConnectPad()
    {
        var joystick = Controls.Devices.Connect("XInput pad", PadKind.XInput);
        Frames(1);
        return joystick;
    }

    public void Press(params PadButton[] buttons) => Press(Pad, buttons);

    public void Press(Joystick joystick, params PadButton[] buttons)
    {
        foreach (var button in buttons)
        {
            Controls.Devices.ButtonDown(joystick, button);
            Frames(1);
            Controls.Devices.ButtonUp(joystick, button);
            Settle();
        }
    }

    public void Press(params Key[] keys)
    {
        foreach (var key in keys)
        {
            Controls.Devices.KeyDown(key);
            Frames(1);
            Controls.Devices.KeyUp(key);
            Settle();
        }
    }

    /// <summary>Walks to a control with the pad or the arrow keys and presses it. Fails if no moves lead there.</summary>
    public void Choose(string control, bool byKeys = false)
    {
        MoveTo(control, byKeys);
        if (byKeys)
            Press(Key.Enter);
        else
            Press(PadButton.South);
    }

    public void MoveTo(string control, bool byKeys = false)
    {
        foreach (var direction in WayTo(control))
        {
            if (byKeys)
                Press(Enum.Parse<Key>(direction.ToString()));
            else
                Press(Enum.Parse<PadButton>(direction.ToString()));
        }

        Assert.Equal(control, Focused);
    }

    /// <summary>Clicks the middle of the shown control with that name; of a usable one if there are several.</summary>
    public void Click(string control) =>
        Click(Scenes.FindAll<Selectable>().Where(it => it.Object.Name == control && it.Transform is RectTransform).MaxBy(static it => it.IsUsable)
            ?? throw new ArgumentException($"No control \"{control}\" is shown."));

    public void Click(Component thing) => Click(((RectTransform)thing.Transform).ScreenCenter);

    public void Click(Vector2 pixel)
    {
        Controls.Devices.MouseMove(pixel);
        Frames(1);
        Press(Key.MouseLeft);
    }

    /// <summary>Clicks the hint of an input action, such as "Back".</summary>
    public void ClickHint(string action)
    {
        foreach (var bar in Scenes.FindAll<HintBar>().Where(static bar => MenuInput.Reaches(bar.Object)))
        {
            for (var pixel = ((RectTransform)bar.Transform).ScreenCenter with { X = 0 }; pixel.X < Platform.ScreenSize.X; pixel.X += 16)
            {
                if (bar.Object.Get<Label>()!.PictureBefore(pixel) != action)
                    continue;
                Click(pixel);
                return;
            }
        }

        Assert.Fail($"No hint for \"{action}\" is shown.");
    }

    // ---- what is shown

    /// <summary>The shown component on an object of that name.</summary>
    public T Find<T>(string name) where T : Component =>
        Scenes.FindAll<T>().Find(it => it.Object.Name == name) ?? throw new ArgumentException($"No {typeof(T).Name} \"{name}\" is shown.");

    private static List<Direction> WayTo(string control)
    {
        var start = Focus.Current ?? throw new InvalidOperationException("Nothing has the focus.");
        var ways = new Dictionary<Selectable, List<Direction>> { [start] = [] };
        for (var open = new Queue<Selectable>([start]); open.TryDequeue(out var at);)
        {
            if (at.Object.Name == control)
                return ways[at];
            bool keepsSideways = at is Slider || at.Object.Get<ChoiceRow>() != null;
            foreach (var direction in keepsSideways ? [Direction.Up, Direction.Down] : Enum.GetValues<Direction>())
            {
                if (NavigableButttonManager.NeighbourOf(at, direction) is { } next && ways.TryAdd(next, [.. ways[at], direction]))
                    open.Enqueue(next);
            }
        }

        throw new ArgumentException($"No moves lead to \"{control}\". They reach: {string.Join(", ", ways.Keys.Select(static it => it.Object.Name))}.");
    }
}
