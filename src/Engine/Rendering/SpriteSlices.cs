/*
 * Finds a picture's display settings by its file name without extension, among the keys of its
 * folder's JSON list. The first request for a folder parses the whole list, and later ones are
 * answered from memory.
 */
using System.Collections.Concurrent;
using System.Text.Json;

namespace Sevens.Engine;

/// <summary>A sprite's nine-slice settings, from the "slices.json" in its folder.</summary>
internal sealed record SpriteSlices(Vector2 Size, Vector4 Borders, float Margin)
{
    /// <summary>
    /// Keyed by folder and never emptied, so a list edited while the program runs is not read
    /// again.
    /// </summary>
    private static readonly ConcurrentDictionary<string, Dictionary<string, SpriteSlices>> folders = new();

    public static SpriteSlices? Of(ResourceFile picture)
    {
        string folder = Path.GetDirectoryName(picture.FileName)!;
        return folders.GetOrAdd(folder, Read).GetValueOrDefault(Path.GetFileNameWithoutExtension(picture.FileName));
    }

    private static Dictionary<string, SpriteSlices> Read(string folder)
    {
        string name = Path.Combine(folder, "slices.json");
        // The empty result is cached too, so a folder without a list is checked on disk once.
        if (!File.Exists(name))
            return [];
        using var list = JsonDocument.Parse(File.ReadAllText(name));
        // ToDictionary runs at once, before the document that the elements point into is disposed.
        // An entry lacking a property throws, which fails the lookup for every picture in the
        // folder.
        return list.RootElement.EnumerateObject().ToDictionary(entry => entry.Name, entry => FromEntry(entry.Value));
    }

    private static SpriteSlices FromEntry(JsonElement entry)
    {
        var size = entry.GetProperty("size");
        var borders = entry.GetProperty("borders");
        return new SpriteSlices(new Vector2(Number(size, 0), Number(size, 1)),
            new Vector4(Number(borders, 0), Number(borders, 1), Number(borders, 2), Number(borders, 3)),
            entry.GetProperty("margin").GetSingle());
    }

    private static float Number(JsonElement list, int i) => list[i].GetSingle();
}
