namespace Sevens.App;

/// <summary>
/// The transition curtain: slides over the screen, stays while a scene loads or a callback runs, and slides off. Uses real time,
/// because it often starts from a paused match.
/// </summary>
public sealed class transitionVideo : Component
{
    /// <summary>Value of <c>numLoops</c> that keeps the screen covered until the scene has loaded.</summary>
    public const int UntilLoaded = -1;

    private const string EmptyScene = "Empty Scene";
    private const float LoopSeconds = 0.25f;

    /// <summary>The part of the screen's width by which the curtain's slanted edges extend beyond it.</summary>
    private const float Overhang = 0.33f;

    // The curtain stays for at least 1 s plus this many 60 Hz frames per second of waitSeconds.
    private const float FramesPerWait = 25.281406f;
    private const float FrameSeconds = 1 / 60f;

    /// <summary>Duration of sliding in, and again of sliding out.</summary>
    public float seconds = 0.5f;

    /// <summary>The sliding panel; it covers the screen at position 0.</summary>
    public RectTransform curtain = null!;

    /// <summary>Shown when no scene is loaded; otherwise <c>loadingPanel</c> is.</summary>
    public SceneObject badge = null!;

    public SceneObject[] loadingPanel = [];

    public SceneObject progressBackground = null!;
    public Image progressBar = null!;

    /// <summary>The objects that show a gameplay tip.</summary>
    public SceneObject[] instructions = [];

    public Label instructionsText = null!;

    private Options options = null!;
    private Action onCompleteAction = null!;
    private SceneLoad? async2;
    private float began;

    private bool MayClear => Time.RealNow - began > 1 + options.waitSeconds * FramesPerWait * FrameSeconds;

    public void PlayTransition(Options what, Action onComplete)
    {
        options = what;
        onCompleteAction = onComplete;
        began = Time.RealNow;
        EventManager.TriggerEvent(GameEvents.TransitionIn);
        Build();
        Object.KeepAcrossScenes();
        Report();
        StartRoutine(Play());
    }

    private void Build()
    {
        bool loads = options.scene != "";
        badge.Active = !loads;
        Show(loadingPanel, loads);
        bool showsTip = options.showInstructions && options.numLoops != 0;
        Show(instructions, showsTip);
        if (showsTip)
            instructionsText.Key = options.scene == SoccerIngame.Name && TutorialManager.FTUEstep == 1 ? LoadingTip.ChangeKey : LoadingTip.NextKey();
        progressBackground.Active = options.useProgressBar;
        progressBar.Fill = 0;
    }

    private static void Show(SceneObject[] things, bool show)
    {
        foreach (var thing in things)
            thing.Active = show;
    }

    /// <summary>Canvas units that a curtain of this kind moves from covering the screen until it has left it.</summary>
    internal static float WayOut(RectTransform curtain) => curtain.Size.X * (1 + Overhang);

    private IEnumerator<Wait> Play()
    {
        float far = WayOut(curtain);
        curtain.AnchoredPosition = new Vector2(-far, 0);
        Tweens.MoveX(curtain, 0, seconds).Ease(Ease.OutQuad).RealTime();
        yield return Wait.RealSeconds(seconds);

        if (options.numLoops == 0)
            BeginToClear();
        if (options.useProgressBar)
            StartRoutine(ShowProgress());
        if (options.scene != "")
            StartRoutine(LoadScene());
        Do(options.onFadeInComplete);
        if (options.numLoops != 0)
        {
            for (int loops = 1; !IsDone(loops); loops++)
                yield return Wait.RealSeconds(LoopSeconds);
            BeginToClear();
        }

        yield return Wait.RealSeconds(seconds);
        Do(options.onFadeOutComplete);
        onCompleteAction();
        Object.Destroy();
    }

    private bool IsDone(int loops) => MayClear && (options.numLoops == UntilLoaded ? async2 is { Done: true } && LoadMultipleScenes.Current is not { IsLoaded: false } : loops >= options.numLoops);

    private void BeginToClear()
    {
        EventManager.TriggerEvent(GameEvents.TransitionOut);
        Tweens.MoveX(curtain, WayOut(curtain), seconds).Ease(Ease.InQuad).RealTime();
        Do(options.onFadeOutBegin);
    }

    // ---- while the screen is covered

    private IEnumerator<Wait> ShowProgress()
    {
        while (async2 is not { Done: true })
        {
            progressBar.Fill = Math.Min(0.95f, async2 is { Progress: > 0 } ? Math.Max(progressBar.Fill, async2.Progress) : progressBar.Fill + 0.05f);
            yield return Wait.RealSeconds(0.1f);
        }

        progressBar.Fill = 1;
    }

    /// <summary>Loads an empty scene first, so that two large scenes are never in memory together.</summary>
    private IEnumerator<Wait> LoadScene()
    {
        yield return Wait.For(Scenes.Load(EmptyScene));
        yield return Wait.NextFrame; // draw one empty frame, because textures of the last frame count as in use
        Resources.FreeUnused();
        async2 = Scenes.Load(options.scene);
        yield return Wait.For(async2);
        if (!async2.Failed)
            Do(options.OnSceneLoad);
    }

    // Logs a callback's exception, so that the curtain still opens.
    private void Do(Action? action)
    {
        try
        {
            action?.Invoke();
        }
        catch (Exception fault)
        {
            Log.Error($"Behind the curtain: {fault}");
        }
    }

    // ---- analytics

    private void Report()
    {
        string place = options.scene switch { SoccerIngame.Name => "Ingame", SoccerTutorial.Name => "Tutorial", _ => "MainMenu" };
        TavrelBack.Instance.AnalyticsSetCurrentScreen(options.scene, place);
        if (TutorialManager.FTUEstep < 1)
            return;
        if (options.scene == SoccerIngame.Name)
            TutorialManager.TrackTutorialProgress("challenge_start", onlyInFTUE: true);
        else if (options.scene == nameof(ScreensUIID.screen_vs_result))
            TutorialManager.TrackTutorialProgress("challenge_complete", onlyInFTUE: true);
        else if (options.scene == nameof(ScreensUIID.screen_start) && matchData.Instance.gameMode != matchData.GameMode.tutorialMatchInitial)
            TutorialManager.FTUEComplete();
    }

    /// <summary>The settings and callbacks of one transition.</summary>
    public sealed record Options
    {
        /// <summary>The scene to load; empty for a transition without a scene change.</summary>
        public string scene { get; init; } = "";

        public Action? onFadeInComplete { get; init; }
        public Action? onFadeOutBegin { get; init; }
        public Action? onFadeOutComplete { get; init; }
        public Action? OnSceneLoad { get; init; }
        public int numLoops { get; init; }
        public bool useProgressBar { get; init; }
        public bool showInstructions { get; init; }
        public float waitSeconds { get; init; }
    }
}
