namespace Sevens.Menus;

/// <summary>The way back from a screen: "Back" on any device presses its button. A pop-up answers for itself.</summary>
public sealed class BackButtonHandler : Component
{
    public Button Back = null!;

    protected override void OnFrame()
    {
        if (transitionVideoManager.Instance.playing || Scenes.Find<PopUpSelectButtonHandler>() is { } popUp && Object.GetAbove<PopUpSelectButtonHandler>() != popUp)
            return;
        if (controllersManager.Anybody("Back"))
            Back.Press();
    }
}
