/*
 * Pairs keys with objects by their positions in two lists; an unknown key, a missing value or a
 * dead object gives null.
 */
namespace Sevens.Menus;

/// <summary>A scene object for each key.</summary>
public sealed class VTextContainer : Component
{
    public List<string> _keys = ["HOME", "AWAY"];
    public List<SceneObject?> _values = [];

    public SceneObject? Get(string key) => _values.ElementAtOrDefault(_keys.IndexOf(key)) is { IsAlive: true } found ? found : null;
}
