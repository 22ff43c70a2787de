namespace Sevens.Competitions;

/// <summary>Challenges between two players who do not play at the same time.</summary>
public static class ChallengeSingleton
{
    /// <summary>Without a service to play against each other, nobody waits for the result.</summary>
    public static void EndChallenge(string country1, string country2, int score1, int score2, string ID) { }
}
