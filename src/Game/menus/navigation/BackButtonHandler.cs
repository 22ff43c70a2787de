namespace Sevens.Menus;

/// <summary>The way back from a screen: "Back" on any device presses its button. While a pop-up is open, that answers instead.</summary>
public sealed class BackButtonHandler : Component
{
    public Button Back = null!;

    protected override void OnFrame()
    {
        if (Object.Get<SelectTeamHandler>() is not { TakesBack: true } && MenuInput.Take("Back", Object) && !ScrollSelectable.CloseFirstOpen())
            Back.Press();
    }
}
