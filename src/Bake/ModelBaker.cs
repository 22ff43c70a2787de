/*
 * Flattens the whole scene of a GLB file with Nodes and turns each node that has a mesh into a
 * part: one merged mesh and one surface per primitive. Mesh groups and surfaces are both made in
 * the order of the primitives, so the same index means the same primitive in each. Vertices and
 * inverse bind matrices are mirrored just as Nodes mirrors the node poses, so these conversions
 * must change together. Baking a surface can also write a texture into the content folder.
 */
using SharpGLTF.Schema2;
using Mesh = Sevens.Engine.Mesh;

namespace Sevens.Bake;

/// <summary>Bakes the nodes, meshes and materials of a GLB file into a <see cref="Model"/>.</summary>
public static class ModelBaker
{
    /// <summary>The size of the bone array in the shaders.</summary>
    private const int MostJoints = 32;

    public static Model Bake(string fileName, ContentFolder content, string path)
    {
        var file = GlbFile.Read(fileName);
        var nodes = new Nodes(file, _ => true);
        // Extras has an entry for each node, empty if it has none, so that it shares its indices
        // with the skeleton.
        return new Model
        {
            Name = Path.GetFileNameWithoutExtension(path),
            Nodes = nodes.Skeleton,
            Extras = nodes.InOrder.Select(node => node.Extras?.ToJsonString() ?? "").ToArray(),
            Parts = nodes.InOrder.Where(node => node.Mesh != null).Select(node => new ModelPart(
                nodes.InOrder.IndexOf(node),
                BakeMesh(node, nodes),
                node.Mesh.Primitives.Select(group => BakeSurface(group.Material, content, path)).ToArray())).ToArray(),
        };
    }

    private static Mesh BakeMesh(Node node, Nodes nodes)
    {
        var vertices = new List<MeshVertex>();
        var indices = new List<int>();
        var groups = new List<MeshGroup>();
        foreach (var primitive in node.Mesh.Primitives)
        {
            // A primitive's indices count from its own first vertex. After a primitive of 100
            // vertices, index 5 of the next one becomes 105, so the count is taken before the new
            // vertices are added.
            int first = vertices.Count;
            groups.Add(new MeshGroup(indices.Count, primitive.IndexAccessor.Count));
            indices.AddRange(primitive.GetIndices().Select(index => first + (int)index));
            vertices.AddRange(BakeVertices(primitive));
        }

        return new Mesh
        {
            Name = node.Mesh.Name,
            Vertices = vertices.ToArray(),
            Indices = indices.ToArray(),
            Groups = groups.ToArray(),
            Joints = BakeJoints(node, nodes),
            Bounds = new Bounds(
                vertices.Select(vertex => vertex.Position).Aggregate(Vector3.Min),
                vertices.Select(vertex => vertex.Position).Aggregate(Vector3.Max)),
        };
    }

    /// <summary>
    /// Positions and normals are required. Without the other attributes a vertex gets UV zero,
    /// opaque white and joint 0.
    /// </summary>
    private static IEnumerable<MeshVertex> BakeVertices(MeshPrimitive primitive)
    {
        var points = primitive.GetVertexAccessor("POSITION").AsVector3Array();
        var normals = primitive.GetVertexAccessor("NORMAL").AsVector3Array();
        var uv = primitive.GetVertexAccessor("TEXCOORD_0")?.AsVector2Array();
        var colors = primitive.GetVertexAccessor("COLOR_0")?.AsVector4Array();
        var joints = primitive.GetVertexAccessor("JOINTS_0")?.AsVector4Array();
        var weights = primitive.GetVertexAccessor("WEIGHTS_0")?.AsVector4Array();
        for (int i = 0; i < points.Count; i++)
        {
            // Missing weights stay 0 and bypass WholeShares, which would turn four zeros into a
            // full weight of 255 on the first joint.
            yield return new MeshVertex
            {
                Position = points[i].Mirrored(),
                Normal = normals[i].Mirrored(),
                Uv = uv?[i] ?? Vector2.Zero,
                Color = Bytes(colors?[i] * 255 ?? new Vector4(255)),
                Joints = Bytes(joints?[i] ?? Vector4.Zero),
                Weights = weights == null ? 0 : Bytes(WholeShares(weights[i])),
            };
        }
    }

    /// <summary>
    /// Quantizes skin weights to bytes. The rounding error goes to the first (largest) weight, because a sum below 255 would
    /// shrink the mesh.
    /// </summary>
    private static Vector4 WholeShares(Vector4 weights)
    {
        var shares = new Vector4(MathF.Round(weights.X * 255), MathF.Round(weights.Y * 255), MathF.Round(weights.Z * 255), MathF.Round(weights.W * 255));
        // Four weights of 0.25 round to 64 each, which makes 256, so the first becomes 63.
        shares.X += 255 - Vector4.Dot(shares, Vector4.One);
        return shares;
    }

    /// <summary>
    /// Packs X into the lowest byte and W into the highest: (1, 2, 0, 0) gives 513. Each component
    /// must round to 0 to 255, or it spills into its neighbour's byte.
    /// </summary>
    private static uint Bytes(Vector4 v) => (uint)MathF.Round(v.X) | (uint)MathF.Round(v.Y) << 8 | (uint)MathF.Round(v.Z) << 16 | (uint)MathF.Round(v.W) << 24;

    private static Joint[] BakeJoints(Node node, Nodes nodes)
    {
        if (node.Skin == null)
            return [];
        if (node.Skin.JointsCount > MostJoints)
            throw new InvalidDataException($"{node.Name} has {node.Skin.JointsCount} joints, but the shaders hold {MostJoints}.");
        // Keeps the skin's own joint order, because the vertices' joint numbers index this array.
        // Each entry then points to a node of the skeleton, or to -1 if the joint lies outside the
        // default scene.
        return Enumerable.Range(0, node.Skin.JointsCount).Select(node.Skin.GetJoint)
            .Select(joint => new Joint(nodes.InOrder.IndexOf(joint.Joint), joint.InverseBindMatrix.Mirrored())).ToArray();
    }

    private static Surface BakeSurface(SharpGLTF.Schema2.Material material, ContentFolder content, string path)
    {
        // The base colour channel is required. Of the emissive colour only red is kept,
        // unconverted, as a strength that is 0 without the channel.
        var channel = material.FindChannel("BaseColor")!.Value;
        var image = channel.Texture?.PrimaryImage;
        return new Surface(
            material.Name,
            OnScreen(channel.Color),
            image == null ? null : content.SavePicture(image.Name, image.Content.Content.ToArray(), path),
            material.FindChannel("Emissive")?.Color.X ?? 0,
            material.Alpha == AlphaMode.MASK,
            material.Alpha == AlphaMode.BLEND,
            material.DoubleSided);
    }

    /// <summary>Converts a linear material colour to sRGB. Our vertex colours and textures are sRGB already.</summary>
    private static Color OnScreen(Vector4 light) => new(OnScreen(light.X), OnScreen(light.Y), OnScreen(light.Z), light.W);

    /// <summary>
    /// The sRGB curve: a straight line near black, then a power. Linear 0.5 becomes about 0.735.
    /// </summary>
    private static float OnScreen(float light) => light <= 0.0031308f ? 12.92f * light : 1.055f * MathF.Pow(light, 1 / 2.4f) - 0.055f;
}
