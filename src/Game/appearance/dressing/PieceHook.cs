namespace Sevens.Appearance;

/// <summary>
/// The attachments of one kind on one bone, such as haircuts or hats. Each is created when first worn and then only shown or
/// hidden, so repeated dressing creates no new objects.
/// </summary>
/// <param name="name">Name of the container object under the bone.</param>
/// <param name="kind">Name prefix of this kind's meshes in the model.</param>
internal sealed class PieceHook(Animator body, string bone, string name, Model pieces, string kind)
{
    private readonly ModelPart[] parts = Array.FindAll(pieces.Parts, part => pieces.Nodes.Names[part.Node].StartsWith(kind + "_", StringComparison.Ordinal));
    private readonly Dictionary<int, MeshRenderer> made = [];
    private SceneObject? place;

    public int Count => parts.Length;

    /// <summary>Metres that the highest shown piece reaches above the bone; at least 0.</summary>
    public float Top
    {
        get
        {
            float top = 0;
            foreach (var (number, piece) in made)
            {
                if (piece.Object.Active)
                    top = MathF.Max(top, parts[number].Mesh.Bounds.Max.Y);
            }

            return top;
        }
    }

    /// <returns>Null for a number without a piece.</returns>
    public string? NameOf(int number) => number >= 0 && number < parts.Length ? pieces.Nodes.Names[parts[number].Node] : null;

    public void Clear()
    {
        foreach (var piece in made.Values)
            piece.Object.Active = false;
    }

    /// <summary>
    /// Shows a piece in addition to the others. An unknown number is ignored, because another player's look may come from a newer
    /// version.
    /// </summary>
    public void Add(int number, Color skin, Color hair)
    {
        if (number < 0 || number >= parts.Length)
            return;
        if (!made.TryGetValue(number, out var piece))
            made[number] = piece = Make(parts[number]);
        Tint(piece, skin, hair);
        piece.Object.Active = true;
        ShaderUtils.ChangeShaderIfNeeded(piece.Object);
    }

    public void Tint(Color skin, Color hair)
    {
        foreach (var piece in made.Values)
            Tint(piece, skin, hair);
    }

    // Only the "Skin" and "Hair" materials are tinted; hats keep their own colours.
    private static void Tint(MeshRenderer piece, Color skin, Color hair)
    {
        foreach (var material in piece.Materials)
        {
            if (material!.Name is "Skin" or "Hair")
                material.Color = material.Name == "Skin" ? skin : hair;
        }
    }

    private MeshRenderer Make(ModelPart part)
    {
        place ??= new SceneObject(name, body.Bone(bone));
        return new SceneObject(pieces.Nodes.Names[part.Node], place).Add<MeshRenderer>(renderer =>
        {
            bool hangs = HangingHair.Is(part.Mesh);
            renderer.Mesh = hangs ? HangingHair.Soften(part.Mesh) : part.Mesh;
            renderer.Animator = hangs ? body : null;
            renderer.Materials = Array.ConvertAll(part.Surfaces, surface => Material.From(surface, Material.Person));
        });
    }
}
