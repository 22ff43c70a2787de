namespace Sevens.Appearance;

/// <summary>Restores the captain's equipped items on the menu's footballer after a preview.</summary>
public sealed class RefreshPlayerSkinner : Component
{
    public void OnClick() => Scenes.Find<skinner>()?.SetIntialItems(0);
}
