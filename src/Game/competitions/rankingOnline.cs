namespace Sevens.Competitions;

/// <summary>Talks to the service that keeps the world ranking. This edition has none, so results are not sent.</summary>
public sealed class rankingOnline : Singleton<rankingOnline>
{
    public IEnumerator<Wait> PostScores(int countryID, int win, int draw, int loose)
    {
        yield break;
    }
}
