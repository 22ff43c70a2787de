namespace Sevens.Menus;

/// <summary>A button's change of the whole scene, behind the curtain.</summary>
public sealed class GoToScreen : Component
{
    public string sceneName = "Soccer Ingame";

    public void OnClick() => transitionVideoManager.Instance.GoToScene(sceneName, 0, null, showInstructions: true);
}
