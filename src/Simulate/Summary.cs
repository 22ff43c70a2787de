/*
 * Collects match reports and condenses them into a text of averages. Reports go in through Add and
 * nothing is cached, so each figure is computed from the whole list when it is read. ToString
 * builds the text from Mean, with Share and Ratio on top of it for percentages. At least one
 * report must be added before Mean or anything built on it is used, because Average throws on an
 * empty list.
 */
namespace Sevens.Simulate;

/// <summary>Averages over many matches, for judging a change to "content/Match/tuning.json".</summary>
public sealed class Summary
{
    private readonly List<Report> matches = [];

    /// <summary>Seeds of the matches that got stuck or had a fault.</summary>
    public IEnumerable<ulong> Broken => matches.Where(match => match.Stuck || match.Faults.Count > 0).Select(match => match.Seed);

    public void Add(Report match) => matches.Add(match);

    public double Mean(Func<Report, double> figure) => matches.Average(figure);

    /// <summary>
    /// Dividing two means over the same matches equals dividing the totals: 1 of 1 and 1 of 3 give
    /// 2 of 4, 50 %, not the 67 % that averaging the shares would give.
    /// </summary>
    public double SoloRunShare => Ratio(Mean(match => match.SoloRuns), Mean(match => match.KickOffs));

    /// <summary>A percentile of the goal distances, in metres.</summary>
    public double GoalDistance(double share)
    {
        // Goals of all matches are pooled, so a match with many goals weighs more.
        var distances = matches.SelectMany(match => match.GoalDistances).Order().ToList();
        // The index is rounded down, without interpolation: with 5 distances, 0.9 gives 3.6 and
        // picks the fourth shortest. The share must lie between 0 and 1.
        return distances.Count == 0 ? 0 : distances[(int)(share * (distances.Count - 1))];
    }

    public override string ToString()
    {
        double home = Share(match => match.Home > match.Away), away = Share(match => match.Home < match.Away);
        double passes = Mean(match => match.Passes), shots = Mean(match => match.Shots), onTarget = Mean(match => match.ShotsOnTarget);
        // People() brings its own line break or is empty, so the duels line follows without a gap.
        return $"""
            matches   {matches.Count}: home wins {home:P0}, away {away:P0}; home {Ratio(home, home + away):P0} of the decided
            goals     {Mean(match => match.Home + match.Away):F2}, none in {Share(match => match.Home + match.Away == 0):P0}, at most {matches.Max(match => match.Home + match.Away)}
            passes    {passes:F1}, {Ratio(Mean(match => match.PassesArrived), passes):P0} arrive
            shots     {shots:F1}, {Ratio(onTarget, shots):P0} on target, {Ratio(Mean(match => match.Saves), onTarget):P0} of these saved
            scorers   from {GoalDistance(0.1):F0} to {GoalDistance(0.9):F0} m (middle 80 %), {SoloRunShare:P0} of kick-offs are solo runs, {Mean(match => match.KeeperOwnGoals):F2} own goals of goalkeepers
            {People()}duels     {Mean(match => match.Tackles):F1} tackles, {Mean(match => match.Fouls):F2} fouls, {Mean(match => match.Penalties):F2} penalties
            restarts  {Mean(match => match.Corners):F1} corners, {Mean(match => match.ThrowIns):F1} throw-ins, {Mean(match => match.GoalKicks):F1} goal kicks
            cost      {Ratio(Mean(match => match.GameSeconds), Mean(match => match.CpuSeconds)):F0} game seconds a second, {Mean(match => match.BytesPerStep):F0} bytes a step
            broken    {(Broken.Any() ? "seeds " + string.Join(", ", Broken) : "none")}
            """;
    }

    private string People()
    {
        double passes = Mean(match => match.AimedPasses), pressed = Mean(match => match.PressedPasses), changes = Mean(match => match.Changes);
        if (passes + changes == 0)
            return "";
        return $"person    {Ratio(Mean(match => match.AimedPassesArrived), passes):P0} of {passes:F1} passes reach the man meant, {Ratio(Mean(match => match.PressedPassesArrived), pressed):P0} of the pressed ones; "
            + $"{Ratio(Mean(match => match.ChangesToBest), changes):P0} of {changes:F1} changes give the best placed man\n";
    }

    /// <summary>
    /// Counts 1 or 0 per match, so 3 of 4 matches give 0.75.
    /// </summary>
    private double Share(Predicate<Report> holds) => Mean(match => holds(match) ? 1 : 0);

    /// <summary>
    /// Without the zero case, 0 / 0 would print as NaN; a printed 0 % can therefore also mean that
    /// nothing was counted.
    /// </summary>
    private static double Ratio(double some, double all) => all == 0 ? 0 : some / all;
}
