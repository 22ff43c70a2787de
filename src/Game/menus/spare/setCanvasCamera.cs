namespace Sevens.Menus;

/// <summary>Finds the interface camera for its canvas. Our canvases are drawn without a camera, so nothing reads it.</summary>
public sealed class setCanvasCamera : Component
{
    public bool activated = true;
    public Camera? worldCamera;

    protected override void OnCreated() => worldCamera = activated ? Scenes.FindByTag("UICamera")?.Get<Camera>() : null;
}
