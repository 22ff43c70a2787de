namespace Sevens.Menus;

/// <summary>Loads a scene from a button, once.</summary>
public sealed class ButtonToScene : Component
{
    public string sceneName = "";

    /// <summary>Use the loading curtain, with a random tip.</summary>
    public bool loader;

    public void GoToScene()
    {
        if (Scenes.Open.Count > 0 && Scenes.Open[0].Name == sceneName)
            return;
        if (loader)
            transitionVideoManager.GoTo(sceneName);
        else
            Scenes.Load(sceneName);
        Destroy();
    }
}
