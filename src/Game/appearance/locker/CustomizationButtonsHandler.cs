namespace Sevens.Appearance;

/// <summary>Follows which of the locker's screens is shown and marks its tab.</summary>
public sealed class CustomizationButtonsHandler : Component
{
    /// <summary>The locker's screens, in the order of the "next" button.</summary>
    public List<string> scenesNames = [];

    /// <summary>For each screen, the object that is shown with it.</summary>
    public List<SceneObject> covers = [];

    public string currentScene = "";
    public int currentSceneNumber;

    protected override void OnEnabled()
    {
        LoadMultipleScenes.OnScreenChanged += OnNewScene;
        OnNewScene(LoadMultipleScenes.Current?.GetCurrentSceneName() ?? ""); // the change that shows it has been announced already
    }

    protected override void OnDisabled() => LoadMultipleScenes.OnScreenChanged -= OnNewScene;

    /// <summary>A screen that is not the locker's counts as its first.</summary>
    public void OnNewScene(string screen)
    {
        currentSceneNumber = Math.Max(0, scenesNames.IndexOf(screen));
        currentScene = scenesNames[currentSceneNumber];
        covers.ShowOnly(currentSceneNumber);
    }

    public string GetNextScene() => scenesNames[(currentSceneNumber + 1) % scenesNames.Count];

    public void OnTabButtonClicked(string buttonId) => TutorialManager.TrackTutorialProgress("customization_tab_" + buttonId, onlyInFTUE: true);

    public void OnNextButtonClicked() => TutorialManager.TrackTutorialProgress("customization_next_tab", onlyInFTUE: true);
}
