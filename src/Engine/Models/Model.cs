namespace Sevens.Engine;

/// <summary>
/// A thing as the workshop made it: a tree of named nodes, meshes that hang on them, and what their surfaces are like.
/// Baked for our left-handed world, ready to be uploaded.
/// </summary>
public sealed class Model
{
    public required string Name { get; init; }
    public required Skeleton Nodes { get; init; }
    public required ModelPart[] Parts { get; init; }

    /// <summary>Node by node, free JSON from the workshop, such as which vertices of the net are its back; mostly empty.</summary>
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

/// <summary>What the workshop says of a material; <see cref="Material"/> is made from it.</summary>
/// <param name="Picture">Path of a resource, if it has one.</param>
/// <param name="Glow">How much of its colour no shadow can take.</param>
/// <param name="IsCutOut">Its picture has holes.</param>
/// <param name="IsSeeThrough">Its picture is partly transparent.</param>
public sealed record Surface(string Name, Color Color, string? Picture, float Glow, bool IsCutOut, bool IsSeeThrough, bool HasBothSides);
