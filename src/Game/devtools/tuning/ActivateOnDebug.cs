namespace Sevens.DevTools;

/// <summary>Shows a child in a match whose debug flag is set.</summary>
public sealed class ActivateOnDebug : Component
{
    public SceneObject child = null!;

    protected override void OnFirstFrame() => child.Active |= SimpleGameManager.Instance.debugMode;
}
