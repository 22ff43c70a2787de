namespace Sevens.Engine;

/// <summary>A tree of objects that lives outside every scene and is only copied, such as a footballer or a state set.</summary>
public sealed class Template
{
    /// <param name="build">Furnishes the root; no hook runs.</param>
    public Template(string name, Action<SceneObject> build)
    {
        Root = Game.Current.Scenes.BuildAsleep(() =>
        {
            var root = new SceneObject(name);
            build(root);
            return root;
        });
    }

    public SceneObject Root { get; }

    public SceneObject Clone(SceneObject? parent = null) => Root.Clone(parent);
}
