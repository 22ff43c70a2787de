namespace Sevens.Tutorial;

/// <summary>Sits on the start screen: an arrival at step 2 ends the guided first run, however the player came.</summary>
public sealed class FirstRunEnd : Component, IUIStart
{
    protected override void OnEnabled()
    {
        if (TutorialManager.FTUEstep == 2)
            TutorialManager.FTUEComplete();
    }

    // Only now: while they appear, the screen's pieces still have to see the first run's mode.
    public void OnMenuReady()
    {
        if (TutorialManager.FTUEstep == 0 && matchData.Instance.IsTutorial)
            matchData.Instance.gameMode = matchData.GameMode.quickMatch;
    }
}
