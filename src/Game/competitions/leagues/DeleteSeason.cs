namespace Sevens.Competitions;

/// <summary>Debug button: deletes a season's file. The season in memory stays.</summary>
public sealed class DeleteSeason : Component
{
    public int seasonNumber;

    public void onClick() => CompetitionFile.OfLeague(seasonNumber).Delete();
}
