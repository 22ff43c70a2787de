namespace Sevens.Engine;

/// <summary>A set of objects that comes and goes together.</summary>
public sealed class Scene
{
    internal Scene(string name) => Name = name;

    public string Name { get; }

    /// <summary>Its objects without a parent.</summary>
    public List<SceneObject> Roots { get; } = [];

    /// <summary>False while it is being built: nothing in it has come to life yet.</summary>
    public bool IsOpen { get; internal set; }

    public override string ToString() => Name;
}
