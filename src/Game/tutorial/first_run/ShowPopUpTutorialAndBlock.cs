namespace Sevens.Tutorial;

/// <summary>
/// Locks a screen's buttons at a given step of the first run and shows a cover. With a text, the coach's pop-up comes first
/// and the cover follows when it closes.
/// </summary>
public sealed class ShowPopUpTutorialAndBlock : Component, IUIStart
{
    /// <summary>Key of what the coach says; empty for no pop-up.</summary>
    public string text = "";

    public SceneObject? cover;
    public ForceToPressButton forceToPressButton = null!;
    public int tutorialStep = 1;

    /// <summary>0 at first, 1 while the pop-up is open, 2 once the cover is up.</summary>
    private int showed;

    public void OnMenuReady()
    {
        if (showed > 1 || tutorialStep != TutorialManager.FTUEstep)
            return;
        if (showed == 0)
            forceToPressButton.Init();
        showed = text == "" ? 2 : showed + 1;
        if (showed == 1)
            TutorialMenuDialog.Open(text);
        else
            cover?.Active = true;
    }

    protected override void OnDisabled() => cover?.Active = false;
}
