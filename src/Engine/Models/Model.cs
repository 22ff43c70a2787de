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

    public static Model Load(ResourceFile file) => throw new NotImplementedException();
}

/// <summary>A mesh on a node.</summary>
public sealed record ModelPart(int Node, Mesh Mesh, Surface[] Surfaces);

/// <summary>What the workshop says of a material; <see cref="Material"/> is made from it.</summary>
/// <param name="Picture">Path of a resource, if it has one.</param>
/// <param name="Glow">How much of its colour no shadow can take.</param>
/// <param name="IsCutOut">Its picture has holes.</param>
/// <param name="IsSeeThrough">Its picture is partly transparent.</param>
public sealed record Surface(string Name, Color Color, string? Picture, float Glow, bool IsCutOut, bool IsSeeThrough, bool HasBothSides);
