namespace Sevens.Engine;

/// <summary>Instantiates models in a scene: one object with a renderer per mesh. Bone objects are created on demand by the animator.</summary>
public static class ModelPlacing
{
    /// <param name="parent">Takes the place of the model's root. Its animator, or an ancestor's, drives the joints.</param>
    /// <param name="like">Supplies the lighting settings; colours and textures come from the model.</param>
    public static void AddTo(this Model model, SceneObject parent, Material like)
    {
        var made = new SceneObject?[model.Nodes.Names.Length];
        var animator = parent.GetAbove<Animator>();
        foreach (var part in model.Parts)
        {
            MakeNode(model, part.Node, parent, made).Add<MeshRenderer>(renderer =>
            {
                renderer.Mesh = part.Mesh;
                renderer.Animator = part.Mesh.Joints.Length > 0 ? animator : null;
                renderer.Materials = Array.ConvertAll(part.Surfaces, surface => Material.From(surface, like));
                for (int i = 0; i < part.Surfaces.Length; i++)
                {
                    if (renderer.SharedMaterials[i]!.Picture is { } picture && GoesBeyond(part.Mesh, part.Mesh.Groups[i]))
                        picture.Repeats = true;
                }
            });
        }
    }

    // UVs outside 0 to 1 mean that the texture must tile, as on the goal net.
    private static bool GoesBeyond(Mesh mesh, MeshGroup group)
    {
        foreach (int index in mesh.Indices.AsSpan(group.Start, group.Count))
        {
            var uv = mesh.Vertices[index].Uv;
            if (MathF.Max(uv.X, uv.Y) > 1.01f || MathF.Min(uv.X, uv.Y) < -0.01f)
                return true;
        }

        return false;
    }

    private static SceneObject MakeNode(Model model, int node, SceneObject root, SceneObject?[] made)
    {
        if (made[node] is { } known)
            return known;
        var nodes = model.Nodes;
        bool isRoot = nodes.Parents[node] < 0;
        if (isRoot && !Array.Exists(model.Parts, part => part.Node == node))
            return made[node] = root;
        var rest = nodes.Rest[node];
        return made[node] = new SceneObject(nodes.Names[node], isRoot ? root : MakeNode(model, nodes.Parents[node], root, made))
        {
            Transform = { LocalPosition = rest.Position, LocalRotation = rest.Rotation, LocalScale = rest.Scale },
        };
    }
}
