namespace Sevens.Competitions;

// Single operations that nothing calls, of classes that the game uses.

public sealed partial class ChallengeSingleton
{
    /// <summary>Writes a final result into the slot with this id. Nothing is sent or counted.</summary>
    public void EndChallenge(string country1, string country2, int score1, int score2, string ID)
    {
        ChallengeEnded = true;
        LastIndex = Array.FindLastIndex(challengeData, slot => slot.matchID == ID);
        if (LastIndex < 0)
            return;
        var slot = challengeData[LastIndex];
        slot.country1 = country1;
        slot.country2 = country2;
        slot.score1 = score1;
        slot.score2 = score2;
        slot.status = ParseStatus(KvMatch.Completed, score1, score2, local: false);
    }
}

public sealed partial class TournamentManager
{
    public const int NUM_TOURNAMENTS = 3;

    /// <summary>The file's text; empty when there is none.</summary>
    public string LoadJson() => DataFiles.Read(File.Name) ?? "";
}

public sealed partial class WorldRankingData
{
    /// <returns>Counts from 0; -1 for a country that is not in the table.</returns>
    public int ObtainPlace(int Country) => sortedCountries.IndexOf(Country);
}

public sealed partial class HandleSeasonSelect
{
    public bool IsSeasonOnCourse() => IsOnCourse;
}

public sealed partial class HandleTournamentSelect
{
    public bool IsTournamentOnCourse() => IsOnCourse;
}
