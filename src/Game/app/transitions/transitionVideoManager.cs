namespace Sevens.App;

/// <summary>
/// Changes scenes, and does other things, behind an animation that covers the screen. One at a time: whoever comes meanwhile is not heard.
/// </summary>
public sealed class transitionVideoManager : Singleton<transitionVideoManager>
{
    [NotCopied]
    public bool playing { get; private set; }

    /// <param name="instructionsNumber">Which tip is shown meanwhile.</param>
    /// <param name="OnChangeScene">Runs when the new scene is there.</param>
    public void GoToScene(string scene, int instructionsNumber, Action? OnChangeScene, bool showInstructions)
    {
        if (!Scenes.IsRegistered(scene))
        {
            Log.Error($"There is no scene \"{scene}\" to go to; everything stays as it is.");
            return;
        }

        Play("UI/TransitionVideo", new transitionVideo.Wishes
        {
            scene = scene,
            OnSceneLoad = OnChangeScene,
            numLoops = transitionVideo.UntilLoaded,
            useProgressBar = true,
            instructionsNumber = instructionsNumber,
            showInstructions = showInstructions,
            waitSeconds = 3,
        });
    }

    /// <param name="onFadeInComplete">The screen is covered.</param>
    /// <param name="onFadeOutBegin">It begins to clear.</param>
    /// <param name="onFadeOutComplete">It is clear again.</param>
    /// <param name="numLoops">How often the animation between covering and clearing is played; 0 for not at all.</param>
    public void PlayTransition(
        Action? onFadeInComplete, Action? onFadeOutBegin, Action? onFadeOutComplete, int numLoops, bool showProgressBar, int instructionsNumber, bool showInstructions, float waitSeconds) =>
        Play("UI/TransitionVideo", Cut(onFadeInComplete, onFadeOutBegin, onFadeOutComplete, numLoops, showProgressBar, instructionsNumber, showInstructions, waitSeconds));

    /// <summary>The same in half the time.</summary>
    public void PlayFastTransition(
        Action? onFadeInComplete, Action? onFadeOutBegin, Action? onFadeOutComplete, int numLoops, bool showProgressBar, int instructionsNumber, bool showInstructions, float waitSeconds) =>
        Play("UI/FastTransitionVideo", Cut(onFadeInComplete, onFadeOutBegin, onFadeOutComplete, numLoops, showProgressBar, instructionsNumber, showInstructions, waitSeconds));

    private static transitionVideo.Wishes Cut(
        Action? covered, Action? clears, Action? clear, int numLoops, bool showProgressBar, int instructionsNumber, bool showInstructions, float waitSeconds) => new()
    {
        onFadeInComplete = covered,
        onFadeOutBegin = clears,
        onFadeOutComplete = clear,
        numLoops = numLoops,
        useProgressBar = showProgressBar,
        instructionsNumber = instructionsNumber,
        showInstructions = showInstructions,
        waitSeconds = waitSeconds,
    };

    private void Play(string template, transitionVideo.Wishes wishes)
    {
        if (playing)
        {
            Log.Info($"Another transition is running: nobody goes to \"{wishes.scene}\".");
            return;
        }

        playing = true;
        Resources.Need<Template>(template).Clone().Get<transitionVideo>()!.PlayTransition(wishes, onCompleted);
    }

    public void onCompleted() => playing = false;
}
