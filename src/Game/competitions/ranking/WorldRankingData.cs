namespace Sevens.Competitions;

/// <summary>The week's table of countries as last received, and the two countries of the ranking match.</summary>
public sealed partial class WorldRankingData : Singleton<WorldRankingData>
{
    /// <summary>Points by country ID; null until a table has been received.</summary>
    public int[]? countryRanking;

    public int homeID;
    public int awayID;

    /// <summary>Country IDs, the best first.</summary>
    public List<int> sortedCountries = [];

    /// <summary>Of countries with equal points the lower ID comes first.</summary>
    public void Sort()
    {
        if (countryRanking is { } points)
            sortedCountries = [.. Enumerable.Range(0, points.Length).OrderByDescending(id => points[id])];
    }
}
