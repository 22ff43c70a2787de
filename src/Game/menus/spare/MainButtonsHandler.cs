namespace Sevens.Menus;

/// <summary>Hides the sofa match, for an edition without controllers.</summary>
public sealed class MainButtonsHandler : Component
{
    public SceneObject localButton = null!;

    protected override void OnFirstFrame() => localButton.Active = false;
}
