namespace Sevens.Engine;

/// <summary>A prefab: an object tree outside every scene that is only cloned, such as a footballer or a state set.</summary>
public sealed class Template
{
    /// <param name="build">Adds the root's components and children. No hooks run.</param>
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
