namespace Sevens.Menus;

/// <summary>Changes the menu screen from a button, optionally setting the game mode.</summary>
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
        if (gotoScreen == nameof(ScreensUIID.screen_season_select))
            ConexionManager.instance?.CheckInAsActivePlayer();
        flow.GoToScreen(gotoScreen, setAsLastScreen);
    }

    /// <summary>Goes back to the remembered screen, or to <see cref="gotoScreen"/> if there is none.</summary>
    public void OnClickLastScene()
    {
        if (FlowWithModeSet() is { } flow && !flow.GoToLastScreen(setAsLastScreen))
            OnClick();
    }

    // Sets the game mode and returns the flow; null during a screen change, so that a late click cannot overwrite the
    // mode.
    private LoadMultipleScenes? FlowWithModeSet()
    {
        if (LoadMultipleScenes.Current is not { IsChanging: false } flow)
            return null;
        if (setGameMode)
            matchData.Instance.gameMode = nextGameMode;
        return flow;
    }
}
