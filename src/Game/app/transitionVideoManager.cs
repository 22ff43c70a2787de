namespace Sevens.App;

/// <summary>Changes scenes, and does other things, behind an animation that covers the screen. One at a time.</summary>
public sealed class transitionVideoManager : Singleton<transitionVideoManager>
{
    [NotCopied]
    public bool playing { get; private set; }

    /// <param name="instructionsNumber">Which panel of instructions is shown meanwhile.</param>
    /// <param name="OnChangeScene">Runs when the new scene is there.</param>
    public void GoToScene(string scene, int instructionsNumber, Action? OnChangeScene, bool showInstructions)
    {
        if (!playing)
            StartRoutine(ChangeScene(scene, OnChangeScene));
    }

    /// <param name="numLoops">How often the covering animation repeats.</param>
    public void PlayTransition(
        Action? onFadeInComplete, Action? onFadeOutBegin, Action? onFadeOutComplete, int numLoops, bool showProgressBar, int instructionsNumber, bool showInstructions, float waitSeconds)
    {
        if (!playing)
            StartRoutine(Cover(onFadeInComplete, onFadeOutBegin, onFadeOutComplete, waitSeconds));
    }

    public void PlayFastTransition(
        Action? onFadeInComplete, Action? onFadeOutBegin, Action? onFadeOutComplete, int numLoops, bool showProgressBar, int instructionsNumber, bool showInstructions, float waitSeconds) =>
        PlayTransition(onFadeInComplete, onFadeOutBegin, onFadeOutComplete, numLoops, showProgressBar, instructionsNumber, showInstructions, waitSeconds);

    private IEnumerator<Wait> ChangeScene(string scene, Action? onChange)
    {
        playing = true;
        var load = Scenes.Load(scene);
        yield return Wait.For(load);
        playing = false;
        if (!load.Failed)
            onChange?.Invoke();
    }

    private IEnumerator<Wait> Cover(Action? covered, Action? uncovers, Action? uncovered, float seconds)
    {
        playing = true;
        covered?.Invoke();
        yield return Wait.Seconds(seconds);
        uncovers?.Invoke();
        playing = false;
        uncovered?.Invoke();
    }
}
