using System.Diagnostics;
using Sevens.App;

namespace Sevens.Measure.Budgets;

/// <summary>CPU time of all frames of the slowest change from the start screen to another screen, with its textures already loaded.</summary>
public sealed class ScreenChange : IBudget
{
    public string Name => "screen change";
    public string Limit => "50";

    public string Measure() => Slowest(visit: 2);

    /// <summary>
    /// Opens every screen that needs no competition or match <paramref name="visit"/> times, and reports the slowest of the last
    /// round.
    /// </summary>
    internal static string Slowest(int visit)
    {
        string[] screens = [.. Enum.GetNames<ScreensUIID>().Where(static name => name is not ("screen_start" or "screen_vs" or "screen_vs_result") && !char.IsDigit(name[^1]))];
        DrawingPlatform.Open("screen_start");
        var times = new List<(double Milliseconds, string Screen)>();
        for (int round = 0; round < visit; round++)
        {
            times.Clear();
            foreach (string screen in screens)
            {
                times.Add((Change(screen), screen));
                Change("screen_start");
            }
        }

        return FormattableString.Invariant($"{times.Max().Milliseconds:0} ms at {times.Max().Screen}");
    }

    private static double Change(string screen)
    {
        var flow = LoadMultipleScenes.Current!;
        flow.CloseAllPoPUp(start: false);
        long begin = Stopwatch.GetTimestamp();
        flow.GoToScreen(screen);
        DrawingPlatform.RunUntil(() => !flow.IsChanging);
        return Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
    }
}

/// <summary>Like <see cref="ScreenChange"/>, but on the first visit, when textures must be loaded.</summary>
public sealed class FirstScreenChange : IBudget
{
    public string Name => "screen change at a first visit";
    public string Limit => "250";

    public string Measure() => ScreenChange.Slowest(visit: 1);
}

/// <summary>Time from starting a quick match until the transition curtain has cleared: its own 3 s plus all frame overruns.</summary>
public sealed class CurtainBeforeMatch : IBudget
{
    public string Name => "curtain before a match";
    public string Limit => "5";

    public string Measure()
    {
        DrawingPlatform.Open("screen_start");
        QuickMatch.Begin();
        double seconds = 0;
        while (transitionVideoManager.Instance.playing)
        {
            long begin = Stopwatch.GetTimestamp();
            Game.AdvanceFrame(DrawingPlatform.FrameSeconds);
            seconds += Math.Max(DrawingPlatform.FrameSeconds, Stopwatch.GetElapsedTime(begin).TotalSeconds);
        }

        return FormattableString.Invariant($"{seconds:0.0} s");
    }
}
