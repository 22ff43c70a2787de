namespace Sevens.Competitions;

/// <summary>The week's table of countries, and for whom the player plays.</summary>
public sealed class WorldRankingData : Singleton<WorldRankingData>
{
    public int homeID;
}
