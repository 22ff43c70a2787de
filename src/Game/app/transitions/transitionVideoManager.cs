namespace Sevens.App;

/// <summary>Changes scenes or runs callbacks behind the transition curtain. A request made during a running transition is ignored.</summary>
public sealed class transitionVideoManager : Singleton<transitionVideoManager>
{
    [NotCopied]
    public bool playing { get; private set; }

    /// <summary>The usual scene change: it shows a tip while it loads.</summary>
    public static void GoTo(string scene) => Instance.GoToScene(scene, null, showInstructions: true);

    /// <param name="OnChangeScene">Runs when the new scene has loaded.</param>
    public void GoToScene(string scene, Action? OnChangeScene, bool showInstructions)
    {
        if (!Scenes.IsRegistered(scene))
        {
            Log.Error($"There is no scene \"{scene}\" to go to; everything stays as it is.");
            return;
        }

        Play("UI/TransitionVideo", new transitionVideo.Options
        {
            scene = scene,
            OnSceneLoad = OnChangeScene,
            numLoops = transitionVideo.UntilLoaded,
            useProgressBar = true,
            showInstructions = showInstructions,
            waitSeconds = 3,
        });
    }

    /// <param name="onFadeInComplete">Runs when the screen is covered.</param>
    /// <param name="onFadeOutBegin">Runs when the curtain starts to open.</param>
    /// <param name="onFadeOutComplete">Runs when the curtain is gone.</param>
    /// <param name="numLoops">Minimum number of 0.25 s loops that the screen stays covered; 0 opens it at once.</param>
    public void PlayTransition(
        Action? onFadeInComplete, Action? onFadeOutBegin, Action? onFadeOutComplete, int numLoops, bool showProgressBar, bool showInstructions, float waitSeconds) =>
        Play("UI/TransitionVideo", Cut(onFadeInComplete, onFadeOutBegin, onFadeOutComplete, numLoops, showProgressBar, showInstructions, waitSeconds));

    /// <summary>Like <see cref="PlayTransition"/>, but the curtain slides twice as fast.</summary>
    public void PlayFastTransition(
        Action? onFadeInComplete, Action? onFadeOutBegin, Action? onFadeOutComplete, int numLoops, bool showProgressBar, bool showInstructions, float waitSeconds) =>
        Play("UI/FastTransitionVideo", Cut(onFadeInComplete, onFadeOutBegin, onFadeOutComplete, numLoops, showProgressBar, showInstructions, waitSeconds));

    private static transitionVideo.Options Cut(
        Action? covered, Action? clears, Action? clear, int numLoops, bool showProgressBar, bool showInstructions, float waitSeconds) => new()
    {
        onFadeInComplete = covered,
        onFadeOutBegin = clears,
        onFadeOutComplete = clear,
        numLoops = numLoops,
        useProgressBar = showProgressBar,
        showInstructions = showInstructions,
        waitSeconds = waitSeconds,
    };

    private void Play(string template, transitionVideo.Options options)
    {
        if (playing)
        {
            Log.Info($"Another transition is running: nobody goes to \"{options.scene}\".");
            return;
        }

        playing = true;
        Resources.Need<Template>(template).Clone().Get<transitionVideo>()!.PlayTransition(options, onCompleted);
    }

    public void onCompleted() => playing = false;
}
