namespace Sevens.App;

/// <summary>
/// The settings pop-up. It shows the main list, or one panel in its place, or the credits over it; closing it returns to the main list.
/// The rows of sound, picture and match belong to <see cref="PauseInMenu"/>.
/// </summary>
public sealed class SettingsManager : Component
{
    private const float CreditsSeconds = 2.5f, CreditsRise = 260;

    /// <summary>Built lazily, since it loads eight coach figures.</summary>
    public SceneObject? credits;

    public SceneObject[] MainMenuMobile = [], MainMenuPC = [], LanguagesMenu = [];
    public SceneObject controllers = null!;
    public SceneObject debugButton = null!, debugContainer = null!;

    /// <summary>Holds everything but the credits.</summary>
    public SceneObject panel = null!;

    public PauseInMenu options = null!;

    private Tween? creditsAnim;
    private float creditsSince;

    /// <summary>The menu's captain, while the credits hide him.</summary>
    private FigureView? player;

    /// <summary>While they are shown, the focus neither moves nor presses.</summary>
    public bool ShowsCredits => credits is { Shown: true };

    public void ChangeLanguage(string lang) => options.SetLanguage(lang);

    public void ShowDebug() => ShowInPlaceOfList(true, debugContainer);

    public void HideDebug() => ShowInPlaceOfList(false, debugContainer);

    public void ShowControls() => ShowInPlaceOfList(true, controllers);

    public void HideControls() => ShowInPlaceOfList(false, controllers);

    public void ShowLanguages() => ShowInPlaceOfList(true, LanguagesMenu);

    public void HideLanguages() => ShowInPlaceOfList(false, LanguagesMenu);

    public void ShowMainList()
    {
        HideDebug();
        HideControls();
        HideLanguages();
        Array.ForEach(MainMenuPC, static list => list.Active = false);
    }

    public void Credits()
    {
        credits ??= OptionsScreen.BuildCredits(panel.Parent!);
        (credits.Active, panel.Active, creditsSince) = (true, false, Time.RealNow);
        var names = ScreenLayout.FindPlace(credits, "names");
        names.AnchoredPosition = new Vector2(0, -CreditsRise);
        creditsAnim = Tweens.MoveY(names, 0, CreditsSeconds);
        EventManager.TriggerEvent(GameEvents.Credits);

        player = Scenes.Find<FigureView>();
        player?.Object.Active = false;
    }

    public void HideCredits()
    {
        creditsAnim?.Stop();
        credits?.Active = false;
        panel.Active = true;
        if (player.Exists())
            player.Object.Active = true;
        Controls.LetGo(); // the press that ended the credits must not change a setting
    }

    public void Quit() => AskToQuit();

    internal static void AskToQuit() => LoadMultipleScenes.Current?.Ask(Texts.Get("Do you want to exit?"), Texts.Get("Exit"), Game.Quit);

    public void GoToTutorial()
    {
        matchData.Instance.gameMode = matchData.GameMode.tutorialMatchFromSettings;
        transitionVideoManager.GoTo(SoccerTutorial.Name);
    }

    public void Back()
    {
        if (ShowsCredits)
            HideCredits();
        else
            LoadMultipleScenes.Current?.ClosePopUp();
    }

    protected override void OnCreated()
    {
        ShowMainList();
        debugButton.Active = DebugMode.IsOn;
    }

    protected override void OnDisabled()
    {
        if (Object.IsAlive && credits is { Active: true })
            HideCredits();
        if (Object.IsAlive)
            ShowMainList();
    }

    protected override void OnFrame()
    {
        if (ShowsCredits && Controls.AnyPressed && Time.RealNow > creditsSince)
        {
            MenuInput.Sound("Back");
            HideCredits();
        }
    }

    private void ShowInPlaceOfList(bool shown, params SceneObject[] subPanel)
    {
        Array.ForEach(MainMenuMobile, list => list.Active = !shown);
        Array.ForEach(subPanel, part => part.Active = shown);
    }
}
