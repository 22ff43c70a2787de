namespace Sevens.Desktop;

/// <summary>
/// A lock file that keeps a second instance of the game out of a data folder. The system releases it when the process ends, even
/// by a crash.
/// </summary>
internal static class FolderLock
{
    /// <returns>Null if the lock file cannot be made: the game then runs without it.</returns>
    /// <exception cref="CannotStartException">Another game holds the folder.</exception>
    public static IDisposable? Take(string? folder)
    {
        if (folder == null)
            return null;
        try
        {
            Directory.CreateDirectory(folder);
            return HeldFile.Retry(() => new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException exception) when (HeldFile.IsCause(exception))
        {
            throw new CannotStartException($"Sevens is already running with the data in {folder}. To play a second game beside it, give that one a player of its own: --profile NAME");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
