namespace Sevens.Engine;

/// <summary>A hierarchy of named nodes, sorted parents first.</summary>
public sealed class Skeleton
{
    public required string[] Names { get; init; }

    /// <summary>Parent index of each node; -1 for a root.</summary>
    public required int[] Parents { get; init; }

    /// <summary>The rest pose of each node, relative to its parent.</summary>
    public required Pose[] Rest { get; init; }

    public int IndexOf(string name) => Array.IndexOf(Names, name);

    internal static Skeleton Read(BinaryReader reader) => new() { Names = reader.ReadTexts(), Parents = reader.ReadArray<int>(), Rest = reader.ReadArray<Pose>() };

    internal void Write(BinaryWriter writer)
    {
        writer.WriteTexts(Names);
        writer.WriteArray(Parents);
        writer.WriteArray(Rest);
    }
}
