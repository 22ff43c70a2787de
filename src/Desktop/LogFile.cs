using System.Text;

namespace Sevens.Desktop;

/// <summary>
/// The log of this run, in a file in the data folder; the one of the run before is kept.
/// Only errors reach the terminal too. Any thread may write, and a disk error never ends the game.
/// </summary>
internal sealed class LogFile : IDisposable
{
    public const string Name = "log.txt";

    private readonly Lock gate = new();
    private readonly FileStream? file;

    public LogFile(string? folder)
    {
        if (folder == null)
            return;
        string name = Path.Combine(folder, Name);
        try
        {
            if (File.Exists(name))
                File.Move(name, Path.Combine(folder, "log-before.txt"), overwrite: true);
            file = new FileStream(name, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Print($"There will be no log file: {exception.Message}");
        }
    }

    /// <summary>A line that the player must see, though it is no error.</summary>
    public void Announce(string line)
    {
        Print(line);
        Write(line);
    }

    public void Write(string line)
    {
        lock (gate)
        {
            if (line.StartsWith(Log.ErrorPrefix, StringComparison.Ordinal))
                Print(line);
            try
            {
                file?.Write(Encoding.UTF8.GetBytes($"{DateTime.UtcNow:HH:mm:ss.fff} {line}\n"));
            }
            catch (IOException)
            {
                // The disk is probably full. The player is told when a save fails.
            }
        }
    }

    public void Dispose() => file?.Dispose();

    private static void Print(string line)
    {
        try
        {
            Console.Error.WriteLine(line);
        }
        catch (IOException)
        {
            // The terminal has been closed. The game still saves before it ends.
        }
    }
}
