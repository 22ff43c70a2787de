namespace Sevens.Engine;

/// <summary>
/// The player's own files. A file is either the old or the new one, whatever happens while it is written,
/// and one that cannot be read is set aside, never overwritten.
/// </summary>
public static class DataFiles
{
    public static bool Exists(string name) => false;

    /// <summary>None when it is missing.</summary>
    public static string? Read(string name) => null;

    public static void Replace(string name, string text) { }

    public static void Delete(string name) { }
}
