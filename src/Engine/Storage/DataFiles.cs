namespace Sevens.Engine;

/// <summary>
/// The player's own files. A file is either the old or the new one, whatever happens while it is written,
/// and one that cannot be read is set aside, never overwritten.
/// </summary>
public static class DataFiles
{
    private static readonly GameSlot<DataFolder> folder = new(() => new DataFolder(Game.Current.Platform.DataFolder));

    public static bool Exists(string name) => folder.Value.Exists(name);

    /// <summary>None when it is missing.</summary>
    public static string? Read(string name) => folder.Value.Read(name);

    /// <summary>What <paramref name="understand"/> makes of the file. When it throws, the file is set aside and the one before it is tried.</summary>
    /// <returns>None when there is nothing that can be read.</returns>
    public static T? Load<T>(string name, Func<string, T> understand) where T : class => folder.Value.Load(name, understand);

    /// <summary>Keeps the former file as a backup. When this returns, the new one is on the disk.</summary>
    public static void Replace(string name, string text) => folder.Value.Replace(name, text);

    /// <summary>As <see cref="Load"/>, for a binary file.</summary>
    public static T? LoadBytes<T>(string name, Func<byte[], T> understand) where T : class => folder.Value.LoadBytes(name, understand);

    /// <summary>As <see cref="Replace"/>, for a binary file.</summary>
    public static void ReplaceBytes(string name, byte[] bytes) => folder.Value.ReplaceBytes(name, bytes);

    /// <summary>With its backup.</summary>
    public static void Delete(string name) => folder.Value.Delete(name);
}
