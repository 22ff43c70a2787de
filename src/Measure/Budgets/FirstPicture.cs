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
        using var program = new RealProgram();
        return double.Parse(program.RunUntilLogged(Before).Following.Split(' ')[0], CultureInfo.InvariantCulture);
    }
}
