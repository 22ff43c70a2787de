using System.Diagnostics;

namespace Sevens.Measure.Budgets;

/// <summary>From the start of the program until the menu takes input, for a player who has played before.</summary>
public sealed class MenuStart : IBudget
{
    private const string Ready = "== OnScreenReady ==";

    public string Name => "menu start";

    public string Limit => "3";

    /// <summary>The best of three starts, after a first run that makes the account.</summary>
    public string Measure()
    {
        string folder = Directory.CreateTempSubdirectory("sevens").FullName;
        try
        {
            string data = Path.Combine(folder, "data");
            Start(data);
            return FormattableString.Invariant($"{Enumerable.Range(0, 3).Min(_ => Start(data)):0.00} s");
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static double Start(string data)
    {
        string log = Path.Combine(data, "log.txt");
        if (File.Exists(log))
            File.Delete(log);

        var clock = Stopwatch.StartNew();
        using var game = Process.Start("dotnet", [Path.Combine(AppContext.BaseDirectory, "Sevens.dll"), "--off-screen", "--size", "1280x720", "--data", data]);
        try
        {
            while (!game.WaitForExit(TimeSpan.FromMilliseconds(20)))
            {
                if (File.Exists(log) && File.ReadAllText(log).Contains(Ready))
                    return clock.Elapsed.TotalSeconds;
            }

            throw new InvalidOperationException("The game ended before its menu was ready.");
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
        }
    }
}
