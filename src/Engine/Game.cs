namespace Sevens.Engine;

/// <summary>
/// The running program: clock, scenes, physics, input and the main loop's frame order. All static engine APIs read from
/// <see cref="Current"/>, so a test gets a clean state with <see cref="Reset"/>.
/// </summary>
public sealed class Game
{
    /// <summary>The version number shown to players.</summary>
    public static string Version { get; } = typeof(Game).Assembly.GetName().Version!.ToString(3);

    public static Game Current { get; private set; } = new(new HeadlessPlatform());

    /// <summary>Discards the running game and all its state, and starts an empty one.</summary>
    public static Game Reset(IPlatform? platform = null)
    {
        Current = new Game(platform ?? new HeadlessPlatform());
        return Current;
    }

    /// <summary>Frames per physics step in <see cref="AdvanceStep"/>. Values above 1 simulate a high frame rate without a window.</summary>
    public static int FramesPerStep { get => Current.framesPerStep; set => Current.framesPerStep = Math.Max(1, value); }

    /// <summary>Advances by exactly one physics step without waiting for real time. For tests and simulations.</summary>
    public static void AdvanceStep()
    {
        var game = Current;
        for (int i = 1; i <= game.framesPerStep; i++)
        {
            game.Clock.AdvancePartOfStep(i, game.framesPerStep);
            game.RunFrame();
        }
    }

    /// <summary>Runs one frame, given the real seconds since the previous one.</summary>
    public static void AdvanceFrame(double realSeconds)
    {
        Current.Clock.AdvanceReal(realSeconds);
        Current.RunFrame();
    }

    /// <summary>Asks the program to end after this frame. Quit callbacks can still write files.</summary>
    public static void Quit() => Current.Quitting = true;

    /// <summary>Runs once, when the program ends.</summary>
    public static event Action? Ending { add => Current.ending += value; remove => Current.ending -= value; }

    /// <summary>Runs once, after every <see cref="Ending"/> callback: for disposing of what those may still use.</summary>
    public static event Action? Ended { add => Current.afterEnding += value; remove => Current.afterEnding -= value; }

    /// <summary>False while another program's window has the input focus.</summary>
    public static bool HasFocus => Current.hasFocus;

    /// <summary>The window gained or lost the input focus.</summary>
    public static event Action<bool>? FocusChanged { add => Current.focusChanged += value; remove => Current.focusChanged -= value; }

    public IPlatform Platform { get; }
    public bool Quitting { get; internal set; }

    internal readonly Clock Clock = new();
    internal readonly MainThreadQueue MainThread = new();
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
    private bool hasFocus = true;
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
        MainThread.Deliver();
        Scenes.ApplyChanges();
    }

    // Fixed time step: several steps after a long frame, none after a short one.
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
        Callbacks.RunFirstFrames(); // a screen that was opened in this frame is filled in before it is drawn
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
        Preferences.WriteChanges(retry: true);
        afterEnding?.Invoke();
    }

    /// <summary>Raises <see cref="FocusChanged"/>. Called by the platform and by tests.</summary>
    public void SetFocus(bool focused)
    {
        hasFocus = focused;
        focusChanged?.Invoke(focused);
    }
}
