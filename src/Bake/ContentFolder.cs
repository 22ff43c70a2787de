namespace Sevens.Bake;

/// <summary>The output folder. A file whose content would not change is not rewritten.</summary>
public sealed class ContentFolder(string folder)
{
    /// <summary>Textures that already exist in the game, by file name and resource path; they are not written again.</summary>
    public Dictionary<string, string> KnownPictures { get; } = [];

    public void Save(string path, Action<Stream> write)
    {
        var made = new MemoryStream();
        write(made);
        Save(path, made.ToArray());
    }

    /// <summary>Writes a model's texture beside it, unless it is known, and returns its resource path.</summary>
    public string SavePicture(string name, byte[] bytes, string model)
    {
        if (KnownPictures.TryGetValue(name, out string? known))
            return known;
        string path = Path.Combine(Path.GetDirectoryName(model)!, name).Replace('\\', '/');
        Save(path, bytes);
        return Path.ChangeExtension(path, null);
    }

    private void Save(string path, byte[] bytes)
    {
        string file = Path.Combine(folder, path);
        if (File.Exists(file) && File.ReadAllBytes(file).AsSpan().SequenceEqual(bytes))
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
        Console.WriteLine($"{path}: {bytes.Length / 1024} KB");
    }
}
