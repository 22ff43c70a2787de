namespace Sevens.Engine;

/// <summary>Puts models into scenes: an object for each node, a renderer for each mesh.</summary>
public static class ModelPlacing
{
    /// <param name="like">How its surfaces take light; their colours and pictures come from the model.</param>
    /// <param name="joints">Nodes without a mesh that become objects too, with all they hang on; none given: all of them.</param>
    /// <returns>The objects by number of their node; empty places for nodes that got none.</returns>
    public static SceneObject?[] AddTo(this Model model, SceneObject parent, Material like, IReadOnlyCollection<string>? joints = null)
    {
        var nodes = model.Nodes;
        var made = new SceneObject?[nodes.Names.Length];
        for (int i = 0; i < made.Length; i++)
        {
            if (joints == null || joints.Contains(nodes.Names[i]) || Array.Exists(model.Parts, part => part.Node == i))
                MakeNode(nodes, i, parent, made);
        }

        foreach (var part in model.Parts)
        {
            made[part.Node]!.Add<MeshRenderer>(renderer =>
            {
                renderer.Mesh = part.Mesh;
                renderer.Animator = part.Mesh.Joints.Length > 0 ? parent.GetAbove<Animator>() : null;
                renderer.Materials = Array.ConvertAll(part.Surfaces, surface => Material.From(surface, like));
            });
        }

        return made;
    }

    private static SceneObject MakeNode(Skeleton nodes, int node, SceneObject root, SceneObject?[] made)
    {
        if (made[node] is { } known)
            return known;
        var parent = nodes.Parents[node] < 0 ? root : MakeNode(nodes, nodes.Parents[node], root, made);
        var rest = nodes.Rest[node];
        return made[node] = new SceneObject(nodes.Names[node], parent)
        {
            Transform = { LocalPosition = rest.Position, LocalRotation = rest.Rotation, LocalScale = rest.Scale },
        };
    }
}
