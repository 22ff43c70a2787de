namespace Sevens.Appearance;

/// <summary>
/// All pieces of one kind that a footballer may wear on one bone, such as his haircuts. Each is made when it is first worn and from then on only
/// hidden and shown: whatever he took off can come back, and however often he is dressed, nothing piles up.
/// </summary>
/// <param name="name">Of the object that they hang on.</param>
/// <param name="kind">How the names of its pieces begin.</param>
internal sealed class PieceHook(Animator body, string bone, string name, Model pieces, string kind)
{
    private readonly ModelPart[] parts = Array.FindAll(pieces.Parts, part => pieces.Nodes.Names[part.Node].StartsWith(kind + "_", StringComparison.Ordinal));
    private readonly Dictionary<int, MeshRenderer> made = [];
    private SceneObject? place;

    public int Count => parts.Length;

    /// <returns>Null for a number without a piece.</returns>
    public string? NameOf(int number) => number >= 0 && number < parts.Length ? pieces.Nodes.Names[parts[number].Node] : null;

    public void Clear()
    {
        foreach (var piece in made.Values)
            piece.Object.Active = false;
    }

    /// <summary>Puts a piece on beside the others. A number without a piece puts on nothing: looks of other players may come from a newer game.</summary>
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

    // Hats have colours of their own.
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
            (renderer.Mesh, renderer.Animator) = HangingHair.Is(part.Mesh) ? (HangingHair.Soften(part.Mesh), body) : (part.Mesh, null);
            renderer.Materials = Array.ConvertAll(part.Surfaces, surface => Material.From(surface, Material.Person));
        });
    }
}
