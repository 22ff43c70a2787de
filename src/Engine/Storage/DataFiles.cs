using System.Text;

namespace Sevens.Engine;

/// <summary>
/// The player's own files. A file is either the old or the new one, whatever happens while it is written.
/// A damaged one is set aside; one that cannot be opened is left alone: nothing moves it or writes over it in this run.
/// No disk error is thrown: what cannot be written is kept in memory, and <see cref="Problems"/> says so.
/// </summary>
public static class DataFiles
{
    private static readonly GameSlot<DataFolder> folder = new(() => new DataFolder(Game.Current.Platform.DataFolder, Report));
    private static readonly GameSlot<StorageProblem> problems = new();

    /// <summary>All that has gone wrong so far, for the game to tell the player.</summary>
    public static StorageProblem Problems => problems.Value;

    internal static DataFolder Folder => folder.Value;

    public static bool Exists(string name) => Folder.Exists(name);

    /// <summary>A load found the file or its backup, but could not open it. It may be intact.</summary>
    public static bool IsLeftAlone(string name) => Folder.IsLeftAlone(name);

    /// <summary>Its last change did not reach the disk.</summary>
    public static bool IsUnwritten(string name) => Folder.IsUnwritten(name);

    /// <summary>None when it is missing.</summary>
    public static string? Read(string name) => Load(name, text => text);

    /// <summary>What <paramref name="understand"/> makes of the file. When it throws or gives null, the file is set aside and the backup is tried.</summary>
    /// <returns>None when there is nothing that can be read.</returns>
    public static T? Load<T>(string name, Func<string, T?> understand) where T : class =>
        Folder.Load(name, content => understand(Encoding.UTF8.GetString(content).TrimStart('\uFEFF')));

    /// <inheritdoc cref="Load{T}"/>
    public static T? LoadBytes<T>(string name, Func<byte[], T?> understand) where T : class => Folder.Load(name, understand);

    /// <summary>Keeps the former file as a backup.</summary>
    /// <returns>Whether the new one is on the disk.</returns>
    public static bool Replace(string name, string text) => Folder.Replace(name, Encoding.UTF8.GetBytes(text));

    /// <inheritdoc cref="Replace"/>
    public static bool ReplaceBytes(string name, byte[] content) => Folder.Replace(name, content);

    /// <summary>With its backup.</summary>
    public static void Delete(string name) => Folder.Delete(name);

    /// <summary>Renames the file and its backup, so that the game no longer sees them and a person still can.</summary>
    public static void SetAside(string name) => Folder.SetAside(name);

    internal static void Report(StorageProblem problem) => problems.Value |= problem;
}
