using System.Text;

namespace Sevens.Engine;

/// <summary>
/// The player's data files. Writes are atomic. A corrupt file is renamed; one that cannot be opened is neither moved nor
/// overwritten in this run. Disk errors never throw: unwritten data stays in memory and <see cref="Problems"/> reports it.
/// </summary>
public static class DataFiles
{
    private static readonly GameSlot<DataFolder> folder = new(() => new DataFolder(Game.Current.Platform.DataFolder, Report));
    private static readonly GameSlot<StorageProblem> problems = new();

    /// <summary>The storage errors so far, for the game to show to the player.</summary>
    public static StorageProblem Problems => problems.Value;

    internal static DataFolder Folder => folder.Value;

    public static bool Exists(string name) => Folder.Exists(name);

    /// <summary>A load found the file or its backup, but could not open it. It may be intact.</summary>
    public static bool IsLeftAlone(string name) => Folder.IsLeftAlone(name);

    /// <summary>True if the file's last change could not be written to disk.</summary>
    public static bool IsUnwritten(string name) => Folder.IsUnwritten(name);

    /// <summary>The file's text; null if it is missing.</summary>
    public static string? Read(string name) => Load(name, text => text);

    /// <summary>
    /// Reads a file and parses it with <paramref name="understand"/>. If that throws or returns null, the file is renamed as
    /// corrupt and the backup is tried.
    /// </summary>
    /// <returns>Null if neither the file nor its backup can be read.</returns>
    public static T? Load<T>(string name, Func<string, T?> understand) where T : class =>
        Folder.Load(name, content => understand(Encoding.UTF8.GetString(content).TrimStart('\uFEFF')));

    /// <inheritdoc cref="Load{T}"/>
    public static T? LoadBytes<T>(string name, Func<byte[], T?> understand) where T : class => Folder.Load(name, understand);

    /// <summary>Writes a file atomically and keeps the previous version as a backup.</summary>
    /// <returns>Whether it was written to disk.</returns>
    public static bool Replace(string name, string text) => Folder.Replace(name, Encoding.UTF8.GetBytes(text));

    /// <inheritdoc cref="Replace"/>
    public static bool ReplaceBytes(string name, byte[] content) => Folder.Replace(name, content);

    /// <summary>Deletes a file and its backup.</summary>
    public static void Delete(string name) => Folder.Delete(name);

    /// <summary>Renames the file and its backup, so that the game ignores them but they can still be recovered by hand.</summary>
    public static void SetAside(string name) => Folder.SetAside(name);

    /// <summary>For files that are not written here, such as a database. Main thread only.</summary>
    public static void Report(StorageProblem problem) => problems.Value |= problem;
}
