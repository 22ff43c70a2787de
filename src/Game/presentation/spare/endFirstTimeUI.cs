namespace Sevens.Presentation;

/// <summary>A half-time screen without a summary: one button that goes on.</summary>
public class endFirstTimeUI : Component
{
    public controllersManager? controlMan;
    public buttonMenu buttonContinue = null!;
    public Action? continueAction;

    /// <summary>Stored, but this screen has no button for it.</summary>
    public Action? endGameAction;

    public void setCallbacks(Action onContinue, Action onEnd)
    {
        continueAction = onContinue;
        endGameAction = onEnd;
    }

    protected override void OnFirstFrame() => buttonContinue.select();

    protected override void OnFrame()
    {
        for (int id = 0; id < controlMan?.connectedCount; id++)
        {
            if (!Controls.Player(id).Pressed("Select"))
                continue;
            continueAction?.Invoke();
            Object.Destroy();
            return;
        }
    }
}
