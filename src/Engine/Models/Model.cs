namespace Sevens.Engine;

/// <summary>
/// A baked 3D model: a tree of named nodes, their meshes and material descriptions. Already converted to our left-handed
/// coordinates.
/// </summary>
public sealed class Model
{
    public required string Name { get; init; }
    public required Skeleton Nodes { get; init; }
    public required ModelPart[] Parts { get; init; }

    /// <summary>Custom JSON per node from the art scripts, such as which vertices form the back of a net; usually empty.</summary>
    public string[] Extras { get; init; } = [];

    public static Model Load(ResourceFile file)
    {
        using var reader = BakedFile.Open(file);
        var nodes = Skeleton.Read(reader);
        string[] extras = reader.ReadTexts();
        var parts = new ModelPart[reader.ReadInt32()];
        for (int i = 0; i < parts.Length; i++)
            parts[i] = new ModelPart(reader.ReadInt32(), Mesh.Read(reader), ReadSurfaces(reader));
        return new Model { Name = file.Path[(file.Path.LastIndexOf('/') + 1)..], Nodes = nodes, Parts = parts, Extras = extras };
    }

    public void Save(Stream to)
    {
        using var writer = BakedFile.Create(to);
        Nodes.Write(writer);
        writer.WriteTexts(Extras);
        writer.Write(Parts.Length);
        foreach (var part in Parts)
        {
            writer.Write(part.Node);
            part.Mesh.Write(writer);
            WriteSurfaces(writer, part.Surfaces);
        }
    }

    private static Surface[] ReadSurfaces(BinaryReader reader)
    {
        var surfaces = new Surface[reader.ReadInt32()];
        for (int i = 0; i < surfaces.Length; i++)
        {
            string name = reader.ReadString(), color = reader.ReadString(), picture = reader.ReadString();
            surfaces[i] = new Surface(name, Color.Parse(color), picture == "" ? null : picture,
                reader.ReadSingle(), reader.ReadBoolean(), reader.ReadBoolean(), reader.ReadBoolean());
        }

        return surfaces;
    }

    private static void WriteSurfaces(BinaryWriter writer, Surface[] surfaces)
    {
        writer.Write(surfaces.Length);
        foreach (var surface in surfaces)
        {
            writer.Write(surface.Name);
            writer.Write(surface.Color.ToHex());
            writer.Write(surface.Picture ?? "");
            writer.Write(surface.Glow);
            writer.Write(surface.IsCutOut);
            writer.Write(surface.IsSeeThrough);
            writer.Write(surface.HasBothSides);
        }
    }
}

/// <summary>A mesh on a node. Surface i belongs to group i of the mesh.</summary>
public sealed record ModelPart(int Node, Mesh Mesh, Surface[] Surfaces);

/// <summary>A material as stored in a model file; <see cref="Material.From"/> converts it.</summary>
/// <param name="Picture">Resource path of its texture, if any.</param>
/// <param name="Glow">Emission: how much of its colour is unaffected by shadow.</param>
/// <param name="IsCutOut">Its texture is alpha-tested.</param>
/// <param name="IsSeeThrough">Its texture is alpha-blended.</param>
public sealed record Surface(string Name, Color Color, string? Picture, float Glow, bool IsCutOut, bool IsSeeThrough, bool HasBothSides);
