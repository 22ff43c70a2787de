namespace Sevens.App;

/// <summary>
/// The menu's screen flow. It loads every piece and pop-up once, each into a container of its name. A screen change only
/// shows and hides containers, so pieces that both screens have stay in place. The pop-up stack is in LoadMultipleScenes.PopUps.cs.
/// </summary>
public sealed partial class LoadMultipleScenes : Component
{
    private const string StartScreen = nameof(ScreensUIID.screen_start);

    private static readonly GameSlot<Action<string>?> screenChanged = new();
    private static readonly string[] scenes = Enum.GetNames<ScreensUIID>();

    public Scene currentScene = null!;
    public UIFlowFade fade = null!;

    private readonly Dictionary<string, SceneObject> componentContainers = [];
    private readonly Dictionary<string, List<string>> sceneComponentsName = [];
    private Dictionary<string, TransitionUIID> specialTransitionsDictionary = [];
    private Dictionary<string, TransitionScreen2ScreenUIID> specialScreenTransitionsDictionary = [];

    /// <summary>Position of the current screen in <see cref="scenes"/>.</summary>
    private int index;

    private List<string> entryList = [], exitList = [];

    /// <summary>Raised with the screen's name at the start of every accepted screen change.</summary>
    public static event Action<string>? OnScreenChanged { add => screenChanged.Value += value; remove => screenChanged.Value -= value; }

    /// <summary>Null outside the menu.</summary>
    public static LoadMultipleScenes? Current => Scenes.Find<LoadMultipleScenes>();

    /// <summary>The scene name that the menu was opened with: a screen, or <see cref="MenuScene.MainMenu"/>.</summary>
    public string mainSceneName => currentScene.Name;

    /// <summary>The remembered previous screen; null at first.</summary>
    public string? OldScreen { get; private set; }

    public int ScenesLoading { get; private set; }

    /// <summary>All pieces are loaded and the first screen has started.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>True while the menu loads, and from an accepted screen change to its end. The menu takes no input meanwhile.</summary>
    public bool IsChanging { get; private set; } = true;

    /// <summary>Names of the pieces and pop-ups whose containers are switched on.</summary>
    public IEnumerable<string> ShownContainers => componentContainers.Where(static entry => entry.Value.Active).Select(static entry => entry.Key);

    public string GetCurrentSceneName() => scenes[index];

    // ---- loading

    protected override void OnCreated()
    {
        var table = Resources.Need<TransitionManagerUIFlow>("UITransitions/TransitionManager");
        specialTransitionsDictionary = table.GetAllData();
        specialScreenTransitionsDictionary = table.GetScreenData();
        Scenes.MakeActive(currentScene);

        foreach (string screen in scenes)
            sceneComponentsName[screen] = [.. MenuScene.PiecesOf(screen)];
        index = Array.IndexOf(scenes, mainSceneName == MenuScene.MainMenu ? StartScreen : mainSceneName);

        // A match leaves its own speed and input mode behind.
        Time.Scale = 1;
        Controls.InPlay = false;
        NavigableButttonManager.Instance.Enable(true);
        StartRoutine(LoadAll());
    }

    private IEnumerator<Wait> LoadAll()
    {
        var names = sceneComponentsName.Values.SelectMany(static pieces => pieces).Concat(MenuScene.PopUps);
        foreach (string name in names.Distinct())
        {
            componentContainers[name] = new SceneObject(name, Object) { Active = false };
            componentContainers[name].Add<CanvasGroup>();
            StartRoutine(LoadAsyncScene(name));
        }

        yield return Wait.Until(() => ScenesLoading == 0);
        if (Game.Current.Quitting)
            yield break; // singletons cannot be created while the game quits
        UISoundManager.Instance.Initialize();
        foreach (string piece in sceneComponentsName[GetCurrentSceneName()])
            componentContainers[piece].Active = true;

        // The pieces get their first frame before they hear that the menu is ready.
        yield return Wait.NextFrame;
        IsLoaded = true;
        IsChanging = false;
        EventManager.TriggerEvent(GameEvents.OnMenu);
        OnScreenReady();
    }

    private IEnumerator<Wait> LoadAsyncScene(string name)
    {
        TavrelBack.Instance.CrashLog($"** LoadAsyncScene {name} **");
        ScenesLoading++;
        yield return Wait.For(Scenes.Add(name));

        foreach (var root in Scenes.Open.First(scene => scene.Name == name).Roots.ToArray())
        {
            root.Transform.SetParent(componentContainers[name].Transform, keepWorld: false);
            root.Active = true;
        }

        ScenesLoading--;
    }

    private static void OnScreenReady()
    {
        TavrelBack.Instance.CrashLog("== OnScreenReady ==");
        foreach (var starter in Scenes.FindAll<IUIStart>())
        {
            try
            {
                if (starter is Component { IsAlive: true, Object.Shown: true })
                    starter.OnMenuReady();
            }
            catch (Exception fault)
            {
                Log.Error($"{starter} failed when the menu became ready: {fault}");
            }
        }
    }

    // ---- screen changes

    public void GoToScreen(ScreensUIID screen, bool setAsLastScreen = true) => GoToScreen(screen.ToString(), setAsLastScreen);

    /// <summary>Ignored while another change runs. A name that is no screen keeps the current one.</summary>
    public void GoToScreen(string s, bool setAsLastScreen = true)
    {
        TavrelBack.Instance.CrashLog($"== GoToScreen {s} ==");
        if (IsChanging)
            return;

        IsChanging = true;
        screenChanged.Value?.Invoke(s);
        CloseAllPoPUp(start: false);

        string from = GetCurrentSceneName();
        if (setAsLastScreen)
            OldScreen = from;
        if (scenes.Contains(s))
            index = Array.IndexOf(scenes, s);

        var old = sceneComponentsName[from];
        var target = sceneComponentsName[GetCurrentSceneName()];
        exitList = [.. old.Except(target)];
        ShareInput();
        if (specialScreenTransitionsDictionary.GetValueOrDefault($"{from}_{GetCurrentSceneName()}") == TransitionScreen2ScreenUIID.fade)
        {
            entryList = target;
            fade.Activate(() =>
            {
                SetOpacity(exitList, 0); // on a slow machine the cover lifts before the new pieces have entered
                PlayOnAll(old, TransitionUIID.fade_leave, Enter);
            });
        }
        else
        {
            entryList = [.. target.Except(old)];
            PlayOnAll(exitList, TransitionUIID.default_leave, Enter);
        }

        Report(s);
    }

    /// <returns>False if there is no screen to go back to.</returns>
    public bool GoToLastScreen(bool setAsLastScreen)
    {
        if (OldScreen == null || OldScreen == GetCurrentSceneName())
            return false;
        GoToScreen(OldScreen, setAsLastScreen);
        return true;
    }

    private void Enter()
    {
        foreach (string piece in entryList)
        {
            componentContainers[piece].Active = true;
            TavrelBack.Instance.CrashLog($"-- Enter start component {piece} --");
        }

        PlayOnAll(entryList, TransitionUIID.default_enter, FinishChange);
    }

    private void FinishChange()
    {
        foreach (string piece in exitList)
            componentContainers[piece].Active = false;
        SetOpacity(exitList, 1);
        exitList = [];
        IsChanging = false;
        ShareInput();
        EventManager.TriggerEvent(GameEvents.OnSceneLoaded);
        OnScreenReady();
    }

    private void SetOpacity(List<string> pieces, float share) => pieces.ForEach(piece => componentContainers[piece].Get<CanvasGroup>()!.Alpha = share);

    /// <param name="done">Runs when the last piece has finished; at once if there are none.</param>
    private void PlayOnAll(List<string> pieces, TransitionUIID transition, Action done)
    {
        int running = pieces.Count;
        if (running == 0)
            done();
        else
            pieces.ForEach(piece => Play(piece, transition, CountDown));

        void CountDown()
        {
            if (--running == 0)
                done();
        }
    }

    private void Play(string name, TransitionUIID transition, Action done)
    {
        if (componentContainers[name].GetBelow<AnimatorHandler>() is { } player)
            player.PlayAnimation(transition, done);
        else
            done();
    }

    private static void Report(string screen)
    {
        TavrelBack.Instance.AnalyticsSetCurrentScreen(screen, screen switch { SoccerIngame.Name => "Ingame", SoccerTutorial.Name => "Tutorial", _ => "MainMenu" });
        if (TutorialManager.FTUEstep < 1)
            return;
        if (screen == nameof(ScreensUIID.screen_challenge))
            TutorialManager.TrackTutorialProgress("challenge_menu", true);
        else if (screen == nameof(ScreensUIID.screen_vs))
            TutorialManager.TrackTutorialProgress("vs_screen", true);
        else if (screen == StartScreen && matchData.Instance.gameMode != matchData.GameMode.tutorialMatchInitial)
            TutorialManager.FTUEComplete();
    }
}
