using System.Diagnostics;
using Sevens.Desktop;
using Sevens.Match;

namespace Sevens.Measure.Budgets;

/// <summary>All that the processor does for a picture of a match, up to the driver of the graphics card: 15 people, the crowd, shadows, the score.</summary>
public sealed class DrawnFrame : IBudget
{
    public string Name => "drawn frame";
    public string Limit => "4";

    public string Measure() => FormattableString.Invariant($"{MatchPictures.Draw(200).Best:0.00} ms");
}

/// <summary>What such a picture leaves for the garbage collector.</summary>
public sealed class DrawnFrameGarbage : IBudget
{
    public string Name => "drawn frame garbage";
    public string Limit => "300";

    public string Measure() => FormattableString.Invariant($"{MatchPictures.Draw(200).Garbage} B");
}

internal static class MatchPictures
{
    private const float SecondsBeforeKickOff = 12;
    private static readonly Vector2 size = new(1280, 720);

    /// <returns>Milliseconds of the quickest picture, and bytes for each.</returns>
    public static (double Best, long Garbage) Draw(int count)
    {
        Game.Reset(new HeadlessPlatform { ScreenSize = size });
        Football.Register();
        Scenes.Load(SoccerIngame.Name);
        for (float time = 0; time < SecondsBeforeKickOff; time += Time.Step)
            Game.AdvanceStep();

        var drawer = new FrameDrawer(SilentGraphics.Make());
        long best = long.MaxValue, garbage = 0;
        for (int i = -count; i < count; i++)
        {
            Game.AdvanceStep();
            long allocated = GC.GetAllocatedBytesForCurrentThread(), begin = Stopwatch.GetTimestamp();
            drawer.Draw(size);
            best = Math.Min(best, Stopwatch.GetTimestamp() - begin);
            if (i >= 0) // the first half warms everything up
                garbage += GC.GetAllocatedBytesForCurrentThread() - allocated;
        }

        return (best * 1000.0 / Stopwatch.Frequency, garbage / count);
    }
}
