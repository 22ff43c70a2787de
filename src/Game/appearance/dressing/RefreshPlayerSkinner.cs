namespace Sevens.Appearance;

/// <summary>Puts what the captain really wears back on the footballer of a menu, after he has tried something on.</summary>
public sealed class RefreshPlayerSkinner : Component
{
    public void OnClick() => Scenes.Find<skinner>()?.SetIntialItems(0);
}
