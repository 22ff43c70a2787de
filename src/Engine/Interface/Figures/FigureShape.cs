using System.Text.Json;

namespace Sevens.Engine;

/// <summary>
/// A flat figure in pieces, from a ".figure" file with its picture beside it: parts that hang on each other by joints,
/// and animations that turn and push them. Places are pixels from the upper left corner, as the file has them.
/// </summary>
public sealed class FigureShape
{
    private readonly string folder;
    private readonly Dictionary<string, FigureAnimation> animations = [];

    private FigureShape(ResourceFile file)
    {
        folder = file.Path[..(file.Path.LastIndexOf('/') + 1)];
        using var document = JsonDocument.Parse(file.ReadText());
        var root = document.RootElement;
        Size = Pair(root.GetProperty("size"));
        FramesPerSecond = root.GetProperty("frames a second").GetSingle();
        Picture = TextureOf(Path.GetFileNameWithoutExtension(root.GetProperty("atlas").GetString()!));
        var parts = root.GetProperty("parts").EnumerateArray().ToArray();
        string[] names = [.. parts.Select(part => part.GetProperty("name").GetString()!)];
        Parts = [.. parts.Select(part => ReadPart(part, names))];
        Order = ParentsFirst(Parts);
        foreach (var animation in root.GetProperty("animations").EnumerateObject())
            animations[animation.Name] = new FigureAnimation(animation.Value, names);
    }

    public Vector2 Size { get; }
    public float FramesPerSecond { get; }

    /// <summary>In the order of the file.</summary>
    public IReadOnlyCollection<string> Animations => animations.Keys;

    public static FigureShape Load(ResourceFile file) => new(file);

    internal Texture Picture { get; }

    /// <summary>From the back to the front.</summary>
    internal FigurePart[] Parts { get; }

    /// <summary>Numbers of the parts, each after the one that it hangs on.</summary>
    internal int[] Order { get; }

    internal FigureAnimation? Animation(string name) => animations.GetValueOrDefault(name);

    /// <summary>Another picture with the same parts at the same places.</summary>
    internal Texture TextureOf(string skin) => Resources.Need<Texture>(folder + skin);

    private static FigurePart ReadPart(JsonElement part, string[] names)
    {
        var box = part.GetProperty("box");
        return new FigurePart(
            Array.IndexOf(names, part.GetProperty("parent").GetString()),
            Pair(part.GetProperty("joint")),
            Pair(part.GetProperty("at")),
            new Rect(box[0].GetSingle(), box[1].GetSingle(), box[2].GetSingle(), box[3].GetSingle()),
            part.TryGetProperty("slot", out var slot) ? slot.GetString() : null);
    }

    private static int[] ParentsFirst(FigurePart[] parts)
    {
        int Depth(int part) => part < 0 ? 0 : 1 + Depth(parts[part].Parent);
        return [.. Enumerable.Range(0, parts.Length).OrderBy(Depth)];
    }

    private static Vector2 Pair(JsonElement list) => new(list[0].GetSingle(), list[1].GetSingle());
}

/// <param name="Parent">Number of the part that it hangs on; -1 for none.</param>
/// <param name="Joint">The point around which it turns.</param>
/// <param name="At">Its upper left corner while nothing moves.</param>
/// <param name="Box">Where it lies in the picture.</param>
/// <param name="Slot">Of the parts that share a slot, such as open and closed eyes, an animation shows one.</param>
internal sealed record FigurePart(int Parent, Vector2 Joint, Vector2 At, Rect Box, string? Slot);
