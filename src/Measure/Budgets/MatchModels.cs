/*
 * Loads six models and the footballer's clip set five times, each time after a game reset, and
 * reports the shortest time.
 */
using System.Diagnostics;

namespace Sevens.Measure.Budgets;

/// <summary>Time to load all models of a match.</summary>
public sealed class MatchModels : IBudget
{
    private static readonly string[] models = ["footballer_match", "head_parts_match", "stadium", "goal", "ball", "crowd"];

    public string Name => "match models";
    public string Limit => "50";

    /// <summary>The best of five rounds.</summary>
    public string Measure() => FormattableString.Invariant($"{Enumerable.Range(0, 5).Min(_ => Load())} ms");

    private static long Load()
    {
        // Comes before the watch starts, so the reset itself is not timed.
        Game.Reset();
        var watch = Stopwatch.StartNew();
        foreach (string model in models)
            Resources.Need<Model>("Models/" + model);
        Resources.Need<ClipSet>("Models/footballer");
        // Fractions are cut off: 49.9 ms counts as 49.
        return watch.ElapsedMilliseconds;
    }
}
