namespace Sevens.Appearance;

/// <summary>Changes to the locker's next screen; after the last comes the first.</summary>
public sealed class GoToNextCustomization : Component
{
    public GoToScreenUI gotoScreen = null!;
    public CustomizationButtonsHandler handler = null!;

    public void OnNext()
    {
        gotoScreen.gotoScreen = handler.GetNextScene();
        gotoScreen.OnClick();
    }
}
