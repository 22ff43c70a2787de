namespace Sevens.Menus;

/// <summary>Loads a scene from a button, behind the loading curtain.</summary>
public sealed class GoToScreen : Component
{
    public string sceneName = "Soccer Ingame";

    public void OnClick() => transitionVideoManager.Instance.GoToScene(sceneName, 0, null, showInstructions: true);
}
