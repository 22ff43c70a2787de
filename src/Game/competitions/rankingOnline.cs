namespace Sevens.Competitions;

/// <summary>Talks to the service that keeps the world ranking.</summary>
public sealed class rankingOnline : Singleton<rankingOnline>
{
    public IEnumerator<Wait> PostScores(int countryID, int win, int draw, int loose)
    {
        yield break;
    }
}
