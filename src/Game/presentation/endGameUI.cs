namespace Sevens.Presentation;

/// <summary>The summary after a half or a match, with one or two buttons.</summary>
public class endGameUI : Component
{
    public controllersManager controlMan = null!;
    public Action? continueAction;
    public Action? endGameAction;
    public Button buttonContinue = null!;
    public Button buttonEnd = null!;

    public void setCallbacks(Action onContinue, Action onEnd)
    {
        continueAction = onContinue;
        endGameAction = onEnd;
    }

    /// <summary>There is no rematch.</summary>
    public void QuitRematchButton() { }
}
