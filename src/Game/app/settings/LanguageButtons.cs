namespace Sevens.App;

/// <summary>The page of languages: one button for each, named by its code. The one in use has a tick and the first focus.</summary>
public sealed class LanguageButtons : Component
{
    public SettingsManager settings = null!;

    private ScreenLayout Page => Object.Get<ScreenLayout>()!;

    protected override void OnCreated()
    {
        foreach (string code in Texts.Languages)
        {
            Page.Find<Button>(code).Clicked.Add(() =>
            {
                settings.ChangeLanguage(code);
                MarkCurrent();
            });
        }
    }

    protected override void OnEnabled() => MarkCurrent();

    private void MarkCurrent()
    {
        Page.First = Page.Find<Button>(Texts.Language);
        foreach (string code in Texts.Languages)
            Page.Find<Button>(code).Object.Child("tick")!.Active = code == Texts.Language;
    }
}
