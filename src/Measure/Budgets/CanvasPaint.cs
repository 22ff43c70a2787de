using System.Diagnostics;

namespace Sevens.Measure.Budgets;

/// <summary>Time to build the UI draw list of the shop, the fullest screen.</summary>
public sealed class CanvasPaint : IBudget
{
    private const int Frames = 1000;

    public string Name => "canvas";
    public string Limit => "200";

    /// <summary>Takes the best of ten rounds, to filter out other load on the machine.</summary>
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
