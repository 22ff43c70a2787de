namespace Sevens.Menus;

/// <summary>A button's change of the menu screen, which may set the game mode on the way.</summary>
public sealed class GoToScreenUI : Component
{
    public string gotoScreen = "";

    /// <summary>Switch it off on buttons that choose no mode, or they write <see cref="nextGameMode"/>.</summary>
    public bool setGameMode = true;

    public matchData.GameMode nextGameMode = matchData.GameMode.challenge;
    public bool setAsLastScreen = true;

    public void OnClick()
    {
        if (FlowWithModeSet() is not { } flow)
            return;
        if (gotoScreen == "screen_season")
            ConexionManager.instance?.CheckInAsActivePlayer();
        flow.GoToScreen(gotoScreen, setAsLastScreen);
    }

    /// <summary>Goes back to the remembered screen, or to <see cref="gotoScreen"/> if there is none.</summary>
    public void OnClickLastScene()
    {
        if (FlowWithModeSet() is { } flow && !flow.GoToLastScreen(setAsLastScreen))
            OnClick();
    }

    // A click during a change is refused, and must not replace the mode of the screen that is coming.
    private LoadMultipleScenes? FlowWithModeSet()
    {
        if (LoadMultipleScenes.Current is not { IsChanging: false } flow)
            return null;
        if (setGameMode)
            matchData.Instance.gameMode = nextGameMode;
        return flow;
    }
}
