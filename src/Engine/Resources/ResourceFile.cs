namespace Sevens.Engine;

/// <summary>A file in the content folder, or in-memory data such as a download.</summary>
/// <param name="Path">The resource path, without extension.</param>
/// <param name="FileName">The file's path on disk.</param>
public sealed record ResourceFile(string Path, string FileName)
{
    public string Ending => System.IO.Path.GetExtension(FileName);

    public byte[]? Data { get; init; }

    public Stream Open() => Data == null ? File.OpenRead(FileName) : new MemoryStream(Data);

    public byte[] ReadBytes() => Data ?? File.ReadAllBytes(FileName);

    public string ReadText() => File.ReadAllText(FileName);
}
