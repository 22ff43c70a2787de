namespace Sevens.Desktop;

/// <summary>The log of this run, on the terminal and in a file beside the player's data; the one before it is kept. Any thread may write.</summary>
internal sealed class LogFile : IDisposable
{
    private readonly Lock gate = new();
    private readonly StreamWriter? file;

    public LogFile(string? folder)
    {
        if (folder == null)
            return;
        string name = Path.Combine(folder, "log.txt");
        try
        {
            if (File.Exists(name))
                File.Move(name, Path.Combine(folder, "log-before.txt"), overwrite: true);
            file = new StreamWriter(name) { AutoFlush = true };
        }
        catch (IOException)
        {
            // A second game runs and has it, or the disk is full: the terminal must do.
        }
    }

    public void Write(string line)
    {
        lock (gate)
        {
            Console.WriteLine(line);
            file?.WriteLine($"{DateTime.UtcNow:HH:mm:ss.fff} {line}");
        }
    }

    public void Dispose() => file?.Dispose();
}
