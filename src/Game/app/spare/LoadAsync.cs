namespace Sevens.App;

/// <summary>A button's way to open a scene beside the others.</summary>
public sealed class LoadAsync : Component
{
    public string sceneName = "";

    public void OnClick() => Scenes.Add(sceneName);
}
