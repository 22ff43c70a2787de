namespace Sevens.App;

/// <summary>Button action: opens a scene additively.</summary>
public sealed class LoadAsync : Component
{
    public string sceneName = "";

    public void OnClick() => Scenes.Add(sceneName);
}
