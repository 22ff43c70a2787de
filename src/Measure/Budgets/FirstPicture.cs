using System.Diagnostics;
using System.Globalization;

namespace Sevens.Measure.Budgets;

/// <summary>Time from process start to the first frame, read from the game's log file.</summary>
public sealed class FirstPicture : IBudget
{
    private const string Before = "first picture after ";

    public string Name => "first picture";
    public string Limit => "1";

    /// <summary>The best of three starts.</summary>
    public string Measure() => FormattableString.Invariant($"{Enumerable.Range(0, 3).Min(_ => Start()):0.00} s");

    private static double Start()
    {
        string folder = Directory.CreateTempSubdirectory("sevens").FullName;
        string program = Path.Combine(AppContext.BaseDirectory, "Sevens.dll");
        using var game = Process.Start("dotnet", [program, "--off-screen", "--size", "1280x720", "--data", Path.Combine(folder, "data")]);
        try
        {
            string log = Path.Combine(folder, "data", "log.txt");
            while (!game.WaitForExit(TimeSpan.FromMilliseconds(50)))
            {
                if (File.Exists(log) && File.ReadAllText(log).Split(Before) is [_, var rest, ..])
                    return double.Parse(rest.Split(' ')[0], CultureInfo.InvariantCulture);
            }

            throw new InvalidOperationException("The game ended before its first picture.");
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
            Directory.Delete(folder, recursive: true);
        }
    }
}
