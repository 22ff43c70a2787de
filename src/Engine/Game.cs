namespace Sevens.Engine;

/// <summary>
/// The running program: clocks, scenes, physics, devices, and the order in which a frame runs them.
/// Everything static in the engine reads from <see cref="Current"/>, so a test starts afresh with <see cref="Reset"/>.
/// </summary>
public sealed class Game
{
    /// <summary>Of the program, as players are shown it.</summary>
    public static string Version { get; } = typeof(Game).Assembly.GetName().Version!.ToString(3);

    public static Game Current { get; private set; } = new(new HeadlessPlatform());

    /// <summary>Ends the running game with all it holds and begins a new, empty one.</summary>
    public static Game Reset(IPlatform? platform = null)
    {
        Current = new Game(platform ?? new HeadlessPlatform());
        return Current;
    }

    /// <summary>In how many frames <see cref="AdvanceStep"/> splits a physics step: more than one shows how the game behaves when it is drawn.</summary>
    public static int FramesPerStep { get => Current.framesPerStep; set => Current.framesPerStep = Math.Max(1, value); }

    /// <summary>Lets the time of exactly one physics step pass, as fast as the machine can.</summary>
    public static void AdvanceStep()
    {
        var game = Current;
        for (int i = 1; i <= game.framesPerStep; i++)
        {
            game.Clock.AdvancePartOfStep(i, game.framesPerStep);
            game.RunFrame();
        }
    }

    /// <summary>One frame of drawn play, so many real seconds after the last one.</summary>
    public static void AdvanceFrame(double realSeconds)
    {
        Current.Clock.AdvanceReal(realSeconds);
        Current.RunFrame();
    }

    /// <summary>Asks the program to end after this frame. Quit callbacks can still write files.</summary>
    public static void Quit() => Current.Quitting = true;

    /// <summary>Runs once, when the program ends.</summary>
    public static event Action? Ending { add => Current.ending += value; remove => Current.ending -= value; }

    /// <summary>Runs once, after every <see cref="Ending"/> callback: for closing what those may still have used.</summary>
    public static event Action? Ended { add => Current.afterEnding += value; remove => Current.afterEnding -= value; }

    /// <summary>The window got or lost the attention of the person.</summary>
    public static event Action<bool>? FocusChanged { add => Current.focusChanged += value; remove => Current.focusChanged -= value; }

    public IPlatform Platform { get; }
    public bool Quitting { get; internal set; }

    internal readonly Clock Clock = new();
    internal readonly Arrivals Arrivals = new();
    internal readonly ObjectDirectory Objects = new();
    internal readonly SceneDirectory Scenes = new();
    internal readonly Callbacks Callbacks = new();
    internal readonly RoutineRunner Routines = new();
    internal readonly DelayedCalls Calls = new();
    internal readonly TweenRunner Tweens = new();
    internal readonly ResourceStore Resources;
    internal readonly PreferenceFiles Preferences;
    internal readonly PhysicsWorld Physics = new();
    internal readonly AnimatorRunner Animators = new();
    internal readonly ControlsState Controls = new();
    internal readonly InterfaceState Interface = new();
    internal readonly SoundState Sound = new();

    private int framesPerStep = 1;
    private Action? ending;
    private Action? afterEnding;
    private Action<bool>? focusChanged;
    private bool ended;

    private Game(IPlatform platform)
    {
        Platform = platform;
        Resources = new ResourceStore(platform);
        Preferences = new PreferenceFiles(platform);
    }

    private void RunFrame()
    {
        Receive();
        Callbacks.RunFirstFrames();
        RunPhysics();
        Callbacks.Run(Hook.Frame);
        RunTimedWork();
        Animators.Run();
        Callbacks.Run(Hook.LateFrame);
        Callbacks.Run(Hook.DebugGui);
        EndFrame();
        Platform.Draw();
    }

    private void Receive()
    {
        Clock.BeginFrame();
        Sound.BeginFrame(Clock.RealDelta);
        Platform.ReadInput(Controls.Devices);
        Controls.BeginFrame();
        Interface.BeginFrame();
        Arrivals.Deliver();
        Scenes.ApplyChanges();
    }

    // Several steps when the frame was long, none when it was short.
    private void RunPhysics()
    {
        while (Clock.BeginStep())
        {
            Controls.BeginStep();
            Callbacks.Run(Hook.PhysicsStep);
            Routines.Run(Moment.PhysicsStep);
            Physics.Step(Time.Delta);
            Clock.EndStep();
        }

        Controls.EndSteps();
    }

    private void RunTimedWork()
    {
        Routines.Run(Moment.Frame);
        Calls.Run();
        Tweens.Run();
    }

    private void EndFrame()
    {
        Routines.Run(Moment.EndOfFrame);
        Objects.FreeDestroyed();
        Preferences.WriteChanges();
        if (Quitting)
            End();
    }

    internal void End()
    {
        if (ended)
            return;
        ended = true;
        Quitting = true;
        ending?.Invoke();
        Preferences.WriteChanges();
        afterEnding?.Invoke();
    }

    /// <summary>For the platform, and for tests that stand in for it.</summary>
    public void SetFocus(bool focused) => focusChanged?.Invoke(focused);
}
