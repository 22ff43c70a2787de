using System.Diagnostics;
using Sevens.App;

namespace Sevens.Measure.Budgets;

/// <summary>The processor's time for all frames of a change from the start screen to another one, whose pictures have been read before.</summary>
public sealed class ScreenChange : IBudget
{
    public string Name => "screen change";
    public string Limit => "50";

    public string Measure() => Slowest(visit: 2);

    /// <summary>Visits every screen that opens without a competition or a match behind it, so many times.</summary>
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

/// <summary>The same at a screen's first visit, when its pictures must be read.</summary>
public sealed class FirstScreenChange : IBudget
{
    public string Name => "screen change at a first visit";
    public string Limit => "250";

    public string Measure() => ScreenChange.Slowest(visit: 1);
}

/// <summary>From the press that starts a quick match until the curtain has cleared: its own 3 s, and every frame that takes longer than it should.</summary>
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
