/*
 * Switches the settings pop-up between its main list and the panels for controls, languages and
 * debugging, and passes language changes and credits on to options. The panels go through
 * ShowInPlaceOfList, which turns the list and one panel in opposite directions. Showing a panel
 * does not hide another that is open, so ShowMainList has to come first, as in SettingsTabs.
 * Credits also hides the menu's captain, and the CreditsClosed event brings him back.
 */
namespace Sevens.App;

/// <summary>
/// The settings pop-up. It shows the main list, or one panel in its place, or the credits over it; closing it returns to the main list.
/// The rows of sound, picture and match, and the credits, belong to <see cref="PauseInMenu"/>.
/// </summary>
public sealed class SettingsManager : Component
{
    public SceneObject[] MainMenuMobile = [], MainMenuPC = [], LanguagesMenu = [];
    public SceneObject controllers = null!;
    public SceneObject debugButton = null!, debugContainer = null!;

    public PauseInMenu options = null!;

    /// <summary>The menu's captain, while the credits hide him.</summary>
    private FigureView? player;

    public bool ShowsCredits => options.inCredits;

    public void ChangeLanguage(string lang) => options.SetLanguage(lang);

    public void ShowDebug() => ShowInPlaceOfList(true, debugContainer);

    public void HideDebug() => ShowInPlaceOfList(false, debugContainer);

    public void ShowControls() => ShowInPlaceOfList(true, controllers);

    public void HideControls() => ShowInPlaceOfList(false, controllers);

    public void ShowLanguages() => ShowInPlaceOfList(true, LanguagesMenu);

    public void HideLanguages() => ShowInPlaceOfList(false, LanguagesMenu);

    public void ShowMainList()
    {
        // Each of these three calls also switches MainMenuMobile on, so together they close the
        // panels and restore the list.
        HideDebug();
        HideControls();
        HideLanguages();
        Array.ForEach(MainMenuPC, static list => list.Active = false);
    }

    public void Credits()
    {
        options.ShowCredits();
        player = Scenes.Find<FigureView>();
        player?.Object.Active = false;
    }

    public void HideCredits() => options.HideCredits();

    public void Quit() => AskToQuit();

    internal static void AskToQuit() => LoadMultipleScenes.Current?.AskToLeave(Texts.Get("Do you want to exit?"), Texts.Get("Exit"), Game.Quit);

    public void GoToTutorial()
    {
        matchData.Instance.gameMode = matchData.GameMode.tutorialMatchFromSettings;
        transitionVideoManager.GoTo(SoccerTutorial.Name);
    }

    public void Back()
    {
        // Goes back one level at a time: while the credits are open only they close, and the
        // pop-up stays.
        if (ShowsCredits)
            HideCredits();
        else
            LoadMultipleScenes.Current?.ClosePopUp();
    }

    protected override void OnCreated()
    {
        // The captain's return hangs on the event and not on HideCredits, so it does not matter
        // who had options close the credits.
        options.CreditsClosed += ShowCaptain;
        ShowMainList();
        debugButton.Active = DebugMode.IsOn;
    }

    protected override void OnDisabled()
    {
        // Disabling can also be part of the object's end; the panels are then left alone.
        if (!Object.IsAlive)
            return;
        if (ShowsCredits)
            HideCredits();
        ShowMainList();
    }

    private void ShowCaptain()
    {
        // There may have been no figure when the credits opened, or it may have gone since.
        if (player.Exists())
            player.Object.Active = true;
    }

    private void ShowInPlaceOfList(bool shown, params SceneObject[] subPanel)
    {
        Array.ForEach(MainMenuMobile, list => list.Active = !shown);
        Array.ForEach(subPanel, part => part.Active = shown);
    }
}
