namespace Sevens.Menus;

/// <summary>Loads a scene from a button, behind the loading curtain.</summary>
public sealed class GoToScreen : Component
{
    public string sceneName = SoccerIngame.Name;

    public void OnClick() => transitionVideoManager.GoTo(sceneName);
}
