namespace Sevens.Simulate;

/// <summary>The real game without a window, on a temporary data folder that survives restarts. It notes what is seen and what goes wrong.</summary>
public sealed class WanderSession : IDisposable
{
    /// <summary>A curtain or screen change that takes longer has hung.</summary>
    private const float LongestBlockSeconds = 60;

    private const int MostIdlePads = 3;

    private readonly Options options;
    private readonly WanderReport report;
    private readonly Action? prepare;

    /// <summary>Holds the data folder, and the key file that the game writes beside it.</summary>
    private readonly string folder = Directory.CreateTempSubdirectory("sevens-wander-").FullName;

    private readonly HashSet<string> knownFaults = [];
    private Platform platform = null!;
    private SimpleGameManager? countedMatch;

    /// <param name="prepare">Runs at each start, before the first scene loads. Tests break the game with it.</param>
    public WanderSession(Options options, WanderReport report, Action? prepare)
    {
        this.options = options;
        this.report = report;
        this.prepare = prepare;
        Start(new HeadlessPlatform().StartTime);
    }

    /// <summary>Connected at each start when the run uses one.</summary>
    public Joystick? Pad { get; private set; }

    /// <summary>Controllers that nobody presses.</summary>
    private readonly List<Joystick> idlePads = [];

    /// <summary>The menu screen, or the scene outside the menu.</summary>
    public static string Screen => LoadMultipleScenes.Current?.GetCurrentSceneName() ?? (Scenes.Open.Count > 0 ? Scenes.Open[0].Name : "");

    /// <summary>Tells apart the screens, and their pop-ups, pages and panels.</summary>
    public static string Place => Controls.InPlay ? Screen + " in play"
        : $"{Screen} {LoadMultipleScenes.Current?.TopPopUp ?? Shown<ScreenLayout>().LastOrDefault(static layout => layout.Object.GetBelow<Selectable>() is { IsUsable: true })?.Object.Name}".TrimEnd();

    public static List<T> Shown<T>() where T : class
    {
        var all = new List<T>();
        Scenes.FindAll(all);
        return all;
    }

    public void Fault(string text)
    {
        if (knownFaults.Add(text))
            report.Faults.Add($"Press {report.Presses}, {Screen}: {text}");
    }

    public void Trace(string text)
    {
        if (options.Trace)
            Console.Error.WriteLine($"{report.Presses} [{Place}] {text}");
    }

    // ---- time

    public void Steps(int count)
    {
        for (int i = 0; i < count && !Game.Current.Quitting; i++)
        {
            Game.AdvanceStep();
            if (!Game.Current.Quitting)
                Observe();
        }
    }

    public void Seconds(float seconds) => Steps((int)MathF.Ceiling(seconds / Time.Step));

    /// <summary>Waits for the end of a curtain or a screen change.</summary>
    public void WaitForInput()
    {
        for (float waited = 0; !Game.Current.Quitting && MenuInput.IsBlocked; waited += Time.Step)
        {
            if (waited > LongestBlockSeconds)
            {
                Fault("Dead end: a curtain or a screen change never ends.");
                Game.Quit();
            }

            Steps(1);
        }
    }

    public void MoveClock(TimeSpan span)
    {
        Trace($"the clock moves on by {span}");
        platform.StartTime += span;
        TavrelBack.Instance.MoveServiceClock(TimeSpan.Zero); // the embedded service follows the device; this tells the game its new time
    }

    private void Observe()
    {
        if (LoadMultipleScenes.Current is { } flow)
        {
            if (flow.TopPopUp is { } popUp)
                report.PopUps.Add(popUp);
        }
        else if (Scenes.Find<SimpleGameManager>() is { } match)
        {
            match.timeMultiplier = SimpleGameManager.REAL_TOTAL_TIME / options.Half;
            CountIfOver(match);
        }

        if (Screen != "")
            report.Screens.Add(Screen);
    }

    private void CountIfOver(SimpleGameManager match)
    {
        var settings = matchData.Instance;
        bool hasOneHalf = settings.gameMode == matchData.GameMode.challenge || settings.IsTutorial;
        if (match == countedMatch || !(match.CurrentState is GameManagerState_End || hasOneHalf && match.CurrentState is GameManagerState_FirstTimeEnd))
            return;
        countedMatch = match;
        report.Matches[settings.gameMode.ToString()] = report.Matches.GetValueOrDefault(settings.gameMode.ToString()) + 1;
    }

    // ---- starting and quitting

    /// <summary>Quits, and starts again on the same data.</summary>
    public void Restart()
    {
        Trace("restart");
        CheckSave();
        Quit();
        report.Restarts++;
        Start(platform.UtcNow);
    }

    /// <summary>The game saves whatever changes at once, so that a crash or a power cut loses nothing.</summary>
    public void CheckSave()
    {
        string last = SaveAsRead();
        PlayerSaveData.ReturnToFile();
        string saved = SaveAsRead();
        if (saved != last)
            Fault($"Something was not saved, or reads back differently, at: {saved[Math.Max(0, saved.AsSpan().CommonPrefixLength(last) - 40)..]}");
    }

    public void Dispose()
    {
        Quit();
        Game.Reset();
        Directory.Delete(folder, recursive: true);
    }

    private static void Quit()
    {
        if (Game.Current.Quitting)
            return;
        Game.Quit();
        Game.AdvanceStep();
    }

    private void Start(DateTime now)
    {
        Game.Reset(platform = new Platform(this) { DataFolder = Path.Combine(folder, "data"), StartTime = now });
        Football.Register();
        ulong seed = report.Seed * 1000 + (ulong)report.Restarts;
        Chance.Seed(seed);
        TavrelBack.Instance.BackendSeed = (int)(seed % int.MaxValue);
        if (options.Store != null)
            TavrelBack.Instance.Store = TestStore.Parse(options.Store);
        PauseInMenu.PreferencesLoader();
        prepare?.Invoke();
        idlePads.Clear();
        for (int i = 0; i < options.IdlePads; i++)
            idlePads.Add(ConnectPad());
        Pad = options.Device == Options.InputDevice.pad ? ConnectPad() : null;
        Scenes.Load(Football.FirstScene);
        Seconds(1);
    }

    // ---- controllers

    private static Joystick ConnectPad() => Controls.Devices.Connect("XInput pad", PadKind.XInput);

    /// <summary>Plugs an idle controller in or out, or the wanderer's own one out and, after a while, in again.</summary>
    public void PlugInOrOut(Dice dice)
    {
        int changed = dice.Int(-1, MostIdlePads);
        if (changed < 0 && Pad != null)
        {
            Trace("his controller is gone for a moment");
            Controls.Devices.Disconnect(Pad);
            Seconds(dice.Float(0, 3));
            Pad = ConnectPad();
        }
        else if (changed < idlePads.Count && changed >= 0)
        {
            Trace("an idle controller is unplugged");
            Controls.Devices.Disconnect(idlePads[changed]);
            idlePads.RemoveAt(changed);
        }
        else if (idlePads.Count < MostIdlePads)
        {
            Trace("an idle controller is plugged in");
            idlePads.Add(ConnectPad());
        }
    }

    /// <summary>He lays his controller down and takes an idle one.</summary>
    public void TakeAnotherPad(Dice dice)
    {
        if (Pad == null || idlePads.Count == 0)
            return;
        Trace("takes another controller");
        int taken = dice.Int(0, idlePads.Count);
        (Pad, idlePads[taken]) = (idlePads[taken], Pad);
    }

    /// <summary>On the sofa's team screen only the others can leave if he has no panel there. The mouse can always click "Back".</summary>
    public bool WaitsForOthers => options.Device != Options.InputDevice.mouse && LoadMultipleScenes.Current is { TopPopUp: null }
        && Scenes.Find<SelectTeamHandler>() is { } teams && (Seat >= controllersManager.Seats || teams.PanelOf(Seat) == null);

    /// <summary>Beyond the four seats if his controller has none.</summary>
    private int Seat => Pad == null ? controllersManager.KeyboardSeat : Controls.Players.First(person => person.Joysticks.Contains(Pad)).Id;

    /// <summary>Lets him, or a friend who holds one of the idle controllers, press something.</summary>
    public void AsAnybody(Dice dice, Action press)
    {
        var own = Pad;
        int friend = dice.Int(-1, idlePads.Count);
        Pad = friend < 0 ? own : idlePads[friend];
        press();
        Pad = own;
    }

    /// <summary>
    /// The record's JSON, with what reading a save changes on purpose already applied. The goals and tackles of a running match are left out:
    /// they are saved when it ends.
    /// </summary>
    private string SaveAsRead()
    {
        var copy = JsonRecord.Read<PlayerSaveData>(JsonRecord.Write(PlayerSaveData.Instance));
        if (Scenes.Find<SimpleGameManager>() is { } match && match != countedMatch)
        {
            copy.totalGoals = 0;
            copy.PP_Mission_Progress.Clear();
        }

        copy.ConfirmCoins();
        copy.version.BeginAt(copy.matchCounter);
        copy.addedHardCoins = 0;
        copy.addedEnergy = 0;
        return JsonRecord.Write(copy);
    }

    /// <summary>Keeps no log; errors and missing text keys become faults.</summary>
    private sealed class Platform(WanderSession session) : HeadlessPlatform
    {
        public override void WriteLog(string line)
        {
            if (session.options.Trace && line.StartsWith("Warning", StringComparison.Ordinal))
                Console.Error.WriteLine(line);
            if (line.StartsWith("Error: ", StringComparison.Ordinal) || line.StartsWith("Warning: There is no text", StringComparison.Ordinal))
                session.Fault(line);
        }
    }
}
