using System.Text.Json;

namespace Sevens.Engine;

/// <summary>
/// A cut-out figure loaded from a ".figure" file and its atlas texture: a hierarchy of parts, and animations that rotate and move
/// them. Positions are pixels from the upper left corner, as in the file.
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

    /// <summary>Animation names, in file order.</summary>
    public IReadOnlyCollection<string> Animations => animations.Keys;

    public static FigureShape Load(ResourceFile file) => new(file);

    internal Texture Picture { get; }

    /// <summary>In drawing order, back to front.</summary>
    internal FigurePart[] Parts { get; }

    /// <summary>Part indices, sorted parents first.</summary>
    internal int[] Order { get; }

    internal FigureAnimation? Animation(string name) => animations.GetValueOrDefault(name);

    /// <summary>Loads a skin: an atlas texture with the same layout.</summary>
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

/// <param name="Parent">Index of the parent part; -1 for none.</param>
/// <param name="Joint">The pivot of its rotation.</param>
/// <param name="At">Its upper left corner in the rest pose.</param>
/// <param name="Box">Its rectangle in the atlas.</param>
/// <param name="Slot">Of the parts that share a slot, such as open and closed eyes, an animation shows one.</param>
internal sealed record FigurePart(int Parent, Vector2 Joint, Vector2 At, Rect Box, string? Slot);
