using System.Diagnostics;
using Sevens.App;
using Sevens.Match;

namespace Sevens.Measure.Budgets;

/// <summary>Speed and allocations of a headless computer-against-computer match, with AI, animation and physics, on one core.</summary>
public sealed class MatchSpeed : IBudget
{
    private const int Steps = 1500;

    /// <summary>Long enough that the half does not end during the measurement.</summary>
    private const float SecondsOfAHalf = 2000;

    public string Name => "match without a window";
    public string Limit => "340 times game time, 1000 bytes a step";

    /// <summary>Takes the best of several rounds, to filter out other load on the machine.</summary>
    public string Measure()
    {
        Game.Reset();
        Football.Register();
        Chance.Seed(1);
        QuickMatch.ChooseTeams();
        var load = Scenes.Load(SoccerIngame.Name);
        while (!load.Done)
            Game.AdvanceStep();
        SimpleGameManager.Instance.timeMultiplier = SimpleGameManager.REAL_TOTAL_TIME / SecondsOfAHalf;

        long best = long.MaxValue, bytes = 0;
        for (int round = 0; round < 20; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread(), begin = Stopwatch.GetTimestamp();
            for (int i = 0; i < Steps; i++)
                Game.AdvanceStep();
            best = Math.Min(best, Stopwatch.GetTimestamp() - begin);
            bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / Steps;
        }

        return FormattableString.Invariant($"{Steps * (double)Time.Step * Stopwatch.Frequency / best:0} times game time, {bytes} bytes a step");
    }
}
