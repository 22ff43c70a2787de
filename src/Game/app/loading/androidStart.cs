namespace Sevens.App;

/// <summary>The boot scene's jump to the next scene.</summary>
public sealed class androidStart : Component
{
    public string sceneToLoad = "";

    public void LoadScene() => Scenes.Load(sceneToLoad);

    protected override void OnCreated() => LoadScene();
}
