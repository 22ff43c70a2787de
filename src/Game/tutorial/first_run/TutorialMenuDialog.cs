namespace Sevens.Tutorial;

/// <summary>
/// The pop-up "popupTutorial", in which the coach says one text. While the first run offers school or match it fills the screen,
/// has a card for each and a page of languages, and stays until a card is chosen.
/// </summary>
public sealed class TutorialMenuDialog : Component
{
    /// <summary>The language buttons of the screen file carry their codes as names.</summary>
    private static readonly matchData.Language[] languages = Enum.GetValues<matchData.Language>();

    public Label tutorialText = null!;

    private ScreenLayout offer = null!, word = null!;
    private SceneObject cards = null!, languagePage = null!;

    internal static void Register() => MenuScene.AddPopUp(PopUpUIID.popupTutorial, static popUp => popUp.Root.Add<TutorialMenuDialog>().Build(popUp));

    /// <param name="ID">Key of the text.</param>
    public static void Open(string ID) => LoadMultipleScenes.Current?.OpenPopUp(PopUpUIID.popupTutorial)?.GetBelow<TutorialMenuDialog>()?.SetText(ID);

    public void SetText(string ID) => tutorialText.Key = ID;

    private void Build(MenuPiece popUp)
    {
        offer = popUp.Layout("first_run");
        word = popUp.Layout("first_run_word");
        cards = popUp.Place("cards");
        languagePage = popUp.Place("languages");
        offer.Find<Button>("menu/school").Clicked.Add(FirstRun.GoToSchool);
        offer.Find<Button>("quick match").Clicked.Add(FirstRun.SkipSchool);
        foreach (var language in languages)
            offer.Find<Button>(language.ToString()).Clicked.Add(() => Speak(language));
        popUp.Close(word.Find<Button>("menu/go on"));
        popUp.On("Options", () => ShowLanguages(!languagePage.Active), offer.Object);
        popUp.Back(Back);
    }

    protected override void OnEnabled()
    {
        offer.Object.Active = FirstRun.IsOffering;
        word.Object.Active = !FirstRun.IsOffering;
        tutorialText = (FirstRun.IsOffering ? offer : word).Find<Label>("words");
        ShowLanguages(false);
    }

    private void Back()
    {
        if (offer.Object.Active)
            ShowLanguages(false);
        else
            LoadMultipleScenes.Current!.ClosePopUp();
    }

    private void ShowLanguages(bool shown)
    {
        languagePage.Active = shown;
        cards.Active = !shown;
        offer.First = offer.Find<Button>(shown ? Texts.Language : "menu/school");
    }

    private void Speak(matchData.Language language)
    {
        Texts.Language = language.ToString();
        matchData.Instance.language = language;
        PrefsContainer.Instance.SetInt("language", (int)language);
        ShowLanguages(false);
    }
}
