using System.Diagnostics;

namespace Sevens.Measure;

/// <summary>Starts the game as its own process, off screen, on a temporary data folder that lasts from one start to the next.</summary>
internal sealed class RealProgram : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("sevens").FullName;

    /// <summary>Runs the game until its log file holds the text, then kills it.</summary>
    /// <returns>The seconds since its start, and what follows the text in the log.</returns>
    public (double Seconds, string Following) RunUntilLogged(string text)
    {
        string data = Path.Combine(folder, "data"), log = Path.Combine(data, "log.txt");
        if (File.Exists(log))
            File.Delete(log);
        var clock = Stopwatch.StartNew();
        using var game = Process.Start("dotnet", [Path.Combine(AppContext.BaseDirectory, "Sevens.dll"), "--off-screen", "--size", "1280x720", "--data", data]);
        try
        {
            while (!game.WaitForExit(TimeSpan.FromMilliseconds(20)))
            {
                if (File.Exists(log) && File.ReadAllText(log).Split(text) is [_, var following, ..])
                    return (clock.Elapsed.TotalSeconds, following);
            }

            throw new InvalidOperationException($"The game ended before it logged \"{text}\".");
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
        }
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
