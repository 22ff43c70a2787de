namespace Sevens.Tutorial;

/// <summary>Opens the coach's pop-up once, when its screen is ready at a given step of the first run.</summary>
public sealed class ShowPopupTutorial : Component, IUIStart
{
    /// <summary>Open it at every entry into the screen, whatever the step.</summary>
    public bool force;

    /// <summary>Key of what the coach says.</summary>
    public string text = "";

    public int tutorialStep = 2;

    private bool showed;

    // Closing a pop-up makes the screen ready again, so even a forced one has to wait for the next entry.
    protected override void OnEnabled() => showed &= !force;

    public void OnMenuReady()
    {
        if (showed || !force && tutorialStep != TutorialManager.FTUEstep)
            return;
        showed = true;
        TutorialMenuDialog.Open(text);
    }
}
