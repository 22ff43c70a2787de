namespace Sevens.Menus;

/// <summary>Presses a screen's back button on the "Back" input of any device, unless a pop-up is open.</summary>
public sealed class BackButtonHandler : Component
{
    public Button Back = null!;

    protected override void OnFrame()
    {
        if (Object.Get<SelectTeamHandler>() is not { TakesBack: true } && MenuInput.Take("Back", Object) && !ScrollSelectable.CloseFirstOpen())
            Back.Press();
    }
}
