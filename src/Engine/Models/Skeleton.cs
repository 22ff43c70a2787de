namespace Sevens.Engine;

/// <summary>Named nodes that hang on each other; parents come before their children.</summary>
public sealed class Skeleton
{
    public required string[] Names { get; init; }

    /// <summary>Number of the parent, -1 for none.</summary>
    public required int[] Parents { get; init; }

    /// <summary>How each node lies in its parent when nothing moves it.</summary>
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
