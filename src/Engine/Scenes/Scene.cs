namespace Sevens.Engine;

/// <summary>A set of objects that are loaded and unloaded together.</summary>
public sealed class Scene
{
    internal Scene(string name) => Name = name;

    public string Name { get; }

    /// <summary>Its root objects.</summary>
    public List<SceneObject> Roots { get; } = [];

    /// <summary>False while it is being built, when none of its hooks have run yet.</summary>
    public bool IsOpen { get; internal set; }

    public override string ToString() => Name;
}
