namespace Sevens.Menus;

/// <summary>Hides a part of the start screen while that shows its page "Play".</summary>
public sealed class MainPageOnly : Component
{
    public SceneObject part = null!;

    protected override void OnLateFrame()
    {
        if (Scenes.Find<StartPages>() is { } pages)
            part.Active = !pages.IsOnPlayPage;
    }
}
