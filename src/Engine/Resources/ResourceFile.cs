namespace Sevens.Engine;

/// <summary>A file under the content folder, or one that came from elsewhere and is only in memory.</summary>
/// <param name="Path">As the game asks for it, without ending.</param>
/// <param name="FileName">Where it lies on the disk.</param>
public sealed record ResourceFile(string Path, string FileName)
{
    public string Ending => System.IO.Path.GetExtension(FileName);

    public byte[]? Data { get; init; }

    public Stream Open() => Data == null ? File.OpenRead(FileName) : new MemoryStream(Data);

    public byte[] ReadBytes() => Data ?? File.ReadAllBytes(FileName);

    public string ReadText() => File.ReadAllText(FileName);
}
