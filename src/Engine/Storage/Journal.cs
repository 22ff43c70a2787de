using System.Text;

namespace Sevens.Engine;

/// <summary>
/// A text file in the data folder to which dated lines are added; without a data folder it is in memory.
/// When it would pass 1 MB, its older half is dropped. A line that cannot be written is lost without an error.
/// </summary>
public sealed class Journal(string name)
{
    public const int LargestSize = 1_000_000;

    private const int LongestLine = 4000;

    private readonly string? path = Game.Current.Platform.DataFolder is { } folder ? Path.Combine(folder, name) : null;
    private readonly MemoryStream memory = new();

    public string[] Lines => (path == null ? Encoding.UTF8.GetString(memory.ToArray()) : File.Exists(path) ? File.ReadAllText(path) : "")
        .Split('\n', StringSplitOptions.RemoveEmptyEntries);

    public void Add(string text)
    {
        string shortened = text[..Math.Min(text.Length, LongestLine)].ReplaceLineEndings(" | ");
        byte[] line = Encoding.UTF8.GetBytes($"{Time.UtcNow:yyyy-MM-dd HH:mm:ss} {shortened}\n");
        try
        {
            using var file = path == null ? null : File.Open(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.Read);
            Append((Stream?)file ?? memory, line);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Once($"{name} cannot be written: {exception.Message}");
        }
    }

    private static void Append(Stream stream, byte[] line)
    {
        if (stream.Length + line.Length > LargestSize)
        {
            byte[] newest = new byte[LargestSize / 2];
            stream.Seek(-newest.Length, SeekOrigin.End);
            stream.ReadExactly(newest);
            stream.SetLength(0);
            stream.Write(newest.AsSpan(Array.IndexOf(newest, (byte)'\n') + 1));
        }

        stream.Seek(0, SeekOrigin.End);
        stream.Write(line);
    }
}
