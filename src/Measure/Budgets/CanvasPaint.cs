using System.Diagnostics;

namespace Sevens.Measure.Budgets;

/// <summary>The shop, with more on it than any other screen, is turned into triangles for the window.</summary>
public sealed class CanvasPaint : IBudget
{
    private const int Frames = 1000;

    public string Name => "canvas";
    public string Limit => "200";

    /// <summary>The best of ten rounds: the others tell what else the machine was doing.</summary>
    public string Measure()
    {
        Game.Reset();
        ScreenLayout.Build("shop", Canvas.Make("Shop").Object);
        long best = long.MaxValue;
        for (int round = 0; round < 10; round++)
        {
            long begin = Stopwatch.GetTimestamp();
            for (int frame = 0; frame < Frames; frame++)
                Game.Current.Interface.Paint();
            best = Math.Min(best, Stopwatch.GetTimestamp() - begin);
        }

        return FormattableString.Invariant($"{best * 1e6 / Stopwatch.Frequency / Frames:0.0} us");
    }
}
