using System.Diagnostics;
using Sevens.Desktop;
using Sevens.Match;

namespace Sevens.Measure.Budgets;

/// <summary>CPU time of rendering a match frame (15 people, crowd, shadows, score): the 99th percentile over a whole match.</summary>
public sealed class DrawnFrame : IBudget
{
    public string Name => "drawn frame";
    public string Limit => "4";

    public string Measure() => FormattableString.Invariant($"{MatchPictures.Frames.Select(frame => frame.Milliseconds).Order().ElementAt(MatchPictures.Frames.Count * 99 / 100):0.00} ms");
}

/// <summary>Median bytes allocated while rendering a match frame.</summary>
public sealed class DrawnFrameGarbage : IBudget
{
    public string Name => "drawn frame garbage";
    public string Limit => "300";

    public string Measure() => FormattableString.Invariant($"{MatchPictures.Frames.Select(frame => frame.Bytes).Order().ElementAt(MatchPictures.Frames.Count / 2)} B");
}

internal static class MatchPictures
{
    private static readonly Vector2 size = new(1280, 720);

    /// <summary>Every frame of one computer match at 60 frames a second, from the intro to the last whistle.</summary>
    public static List<(double Milliseconds, long Bytes)> Frames => field ??= Draw();

    private static List<(double, long)> Draw()
    {
        Game.Reset(new HeadlessPlatform { ScreenSize = size });
        Football.Register();
        App.QuickMatch.ChooseTeams();
        var load = Scenes.Load(SoccerIngame.Name);
        DrawingPlatform.RunUntil(() => load.Done);

        var drawer = new FrameDrawer(SilentGraphics.Make());
        var frames = new List<(double, long)>();
        while (SimpleGameManager.Instance.CurrentState is not GameManagerState_End)
        {
            Game.AdvanceFrame(DrawingPlatform.FrameSeconds);
            long allocated = GC.GetAllocatedBytesForCurrentThread(), begin = Stopwatch.GetTimestamp();
            drawer.Draw(size);
            frames.Add((Stopwatch.GetElapsedTime(begin).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - allocated));
        }

        return frames;
    }
}
