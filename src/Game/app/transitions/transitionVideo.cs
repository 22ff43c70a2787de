namespace Sevens.App;

/// <summary>
/// A curtain that covers the screen, stays while something is done behind it, and moves on. It keeps real time, for most who need it
/// come from a match that stands still.
/// </summary>
public sealed class transitionVideo : Component
{
    /// <summary>A number of loops: as many as it takes.</summary>
    public const int UntilLoaded = -1;

    private const string EmptyScene = "Empty Scene";
    private const float LoopSeconds = 0.25f;
    private const int Tips = 10;

    /// <summary>By so much its slanted edges reach beyond the screen.</summary>
    private const float Overhang = 620;

    // How long the screen stays covered at least, for each second that was asked for.
    private const float FramesPerWait = 25.281406f;
    private const float FrameSeconds = 1 / 60f;

    /// <summary>For each of its two ways.</summary>
    public float seconds = 0.5f;

    /// <summary>Covers everything at its own place.</summary>
    public RectTransform curtain = null!;

    /// <summary>Seen on a cut; while a scene is loaded the others are.</summary>
    public SceneObject badge = null!;

    public SceneObject[] loadingPanel = [];

    public SceneObject progressBackground = null!;
    public Image progressBar = null!;

    /// <summary>Somebody says something useful.</summary>
    public SceneObject[] instructions = [];

    public Label instructionsText = null!;

    private Wishes wishes = null!;
    private Action onCompleteAction = null!;
    private SceneLoad? async2;
    private float began;

    private bool MayClear => Time.RealNow - began > 1 + wishes.waitSeconds * FramesPerWait * FrameSeconds;

    public void PlayTransition(Wishes what, Action onComplete)
    {
        (wishes, onCompleteAction, began) = (what, onComplete, Time.RealNow);
        EventManager.TriggerEvent(GameEvents.TransitionIn);
        Furnish();
        Object.KeepAcrossScenes();
        Report();
        StartRoutine(Play());
    }

    private void Furnish()
    {
        bool loads = wishes.scene != "";
        badge.Active = !loads;
        Show(loadingPanel, loads);
        Show(instructions, wishes.showInstructions && wishes.numLoops != 0);
        instructionsText.Key = $"tips/{wishes.instructionsNumber % Tips + 1:00}";
        progressBackground.Active = wishes.useProgressBar;
        progressBar.Fill = 0;
    }

    private static void Show(SceneObject[] things, bool show)
    {
        foreach (var thing in things)
            thing.Active = show;
    }

    private IEnumerator<Wait> Play()
    {
        float far = curtain.Size.X + Overhang;
        curtain.AnchoredPosition = new Vector2(-far, 0);
        Tweens.MoveX(curtain, 0, seconds).Ease(Ease.OutQuad).RealTime();
        yield return Wait.RealSeconds(seconds);

        if (wishes.numLoops == 0)
            BeginToClear();
        if (wishes.useProgressBar)
            StartRoutine(ShowProgress());
        if (wishes.scene != "")
            StartRoutine(LoadScene());
        Do(wishes.onFadeInComplete);
        if (wishes.numLoops != 0)
        {
            for (int loops = 1; !IsDone(loops); loops++)
                yield return Wait.RealSeconds(LoopSeconds);
            BeginToClear();
        }

        yield return Wait.RealSeconds(seconds);
        Do(wishes.onFadeOutComplete);
        onCompleteAction();
        Object.Destroy();
    }

    private bool IsDone(int loops) => MayClear && (wishes.numLoops == UntilLoaded ? async2 is { Done: true } && LoadMultipleScenes.Current is not { IsLoaded: false } : loops >= wishes.numLoops);

    private void BeginToClear()
    {
        EventManager.TriggerEvent(GameEvents.TransitionOut);
        Tweens.MoveX(curtain, curtain.Size.X + Overhang, seconds).Ease(Ease.InQuad).RealTime();
        Do(wishes.onFadeOutBegin);
    }

    // ---- meanwhile

    private IEnumerator<Wait> ShowProgress()
    {
        while (async2 is not { Done: true })
        {
            progressBar.Fill = Math.Min(0.95f, async2 is { Progress: > 0 } ? Math.Max(progressBar.Fill, async2.Progress) : progressBar.Fill + 0.05f);
            yield return Wait.RealSeconds(0.1f);
        }

        progressBar.Fill = 1;
    }

    /// <summary>Through an empty scene, so that two large ones are never there together.</summary>
    private IEnumerator<Wait> LoadScene()
    {
        yield return Wait.For(Scenes.Load(EmptyScene));
        yield return Wait.NextFrame; // what the last picture showed counts as in use
        Resources.FreeUnused();
        async2 = Scenes.Load(wishes.scene);
        yield return Wait.For(async2);
        if (!async2.Failed)
            Do(wishes.OnSceneLoad);
    }

    // Whatever fails in there: the curtain must open again.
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

    // ---- for those who count visitors

    private void Report()
    {
        string place = wishes.scene switch { "Soccer Ingame" => "Ingame", "Soccer Tutorial" => "Tutorial", _ => "MainMenu" };
        TavrelBack.Instance.AnalyticsSetCurrentScreen(wishes.scene, place);
        if (TutorialManager.FTUEstep < 1)
            return;
        if (wishes.scene == "Soccer Ingame")
            TutorialManager.TrackTutorialProgress("challenge_start", onlyInFTUE: true);
        else if (wishes.scene == "screen_vs_result")
            TutorialManager.TrackTutorialProgress("challenge_complete", onlyInFTUE: true);
        else if (wishes.scene == "screen_start" && matchData.Instance.gameMode != matchData.GameMode.tutorialMatchInitial)
            TutorialManager.FTUEComplete();
    }

    /// <summary>What somebody wants done behind the curtain.</summary>
    public sealed record Wishes
    {
        /// <summary>None for a mere cut.</summary>
        public string scene { get; init; } = "";

        public Action? onFadeInComplete { get; init; }
        public Action? onFadeOutBegin { get; init; }
        public Action? onFadeOutComplete { get; init; }
        public Action? OnSceneLoad { get; init; }
        public int numLoops { get; init; }
        public bool useProgressBar { get; init; }
        public int instructionsNumber { get; init; }
        public bool showInstructions { get; init; }
        public float waitSeconds { get; init; }
    }
}
