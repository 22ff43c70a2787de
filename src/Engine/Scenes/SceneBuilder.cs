namespace Sevens.Engine;

/// <summary>Passed to the function that builds a scene. The objects' hooks run after that function returns.</summary>
public sealed class SceneBuilder
{
    internal SceneBuilder(Scene scene) => Scene = scene;

    public Scene Scene { get; }

    /// <summary>A new object without a parent.</summary>
    public SceneObject Add(string name, Vector3 at = default) => new(name) { Transform = { LocalPosition = at } };

    public SceneObject Add<T>(string name, Action<T>? setUp = null) where T : Component, new()
    {
        var made = new SceneObject(name);
        made.Add(setUp);
        return made;
    }
}
