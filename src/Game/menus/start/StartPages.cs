namespace Sevens.Menus;

/// <summary>The two pages of the start screen: the commands, and the kinds of match behind "Play".</summary>
public sealed class StartPages : Component
{
    public SceneObject mainPage = null!, playPage = null!;

    public bool IsOnPlayPage => !mainPage.Active;

    public void Play() => ShowPlayPage(true);

    public void Back()
    {
        if (IsOnPlayPage)
            ShowPlayPage(false);
        else
            SettingsManager.AskToQuit();
    }

    /// <summary>The page stays as it is while other screens are shown, so "Back" from a mode returns to the page that led there.</summary>
    public void ShowPlayPage(bool shown)
    {
        Controls.LetGo(); // the press that turned the page must not choose on the new one
        mainPage.Active = !shown;
        playPage.Active = shown;
    }

    protected override void OnCreated() => ShowPlayPage(LoadMultipleScenes.Current!.mainSceneName == MenuScene.MainMenu);

    // A match builds the menu anew, with the main page. "Back" from these screens leads to the page on which they were chosen.
    protected override void OnEnabled()
    {
        if (IsOnPlayPage || LoadMultipleScenes.Current!.OldScreen is not (nameof(ScreensUIID.screen_world_tour) or nameof(ScreensUIID.screen_local_select_side)))
            return;
        playPage.Get<tabSelect>()!.BeginAt(matchData.Instance.gameMode);
        ShowPlayPage(true);
    }

    // Whoever comes back from another screen finds the focus on the command that led there.
    protected override void OnLateFrame()
    {
        if (Focus.Current is { IsUsable: true } focused && IsOnMainPage(focused))
            mainPage.Get<ScreenLayout>()!.First = focused;
    }

    private bool IsOnMainPage(Selectable control) =>
        control.Object.GetAbove<ScreenLayout>()?.Object == mainPage || control.Object.GetAbove<MainPageOnly>() != null;
}
