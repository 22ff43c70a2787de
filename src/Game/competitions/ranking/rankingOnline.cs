using System.Globalization;

namespace Sevens.Competitions;

/// <summary>
/// The client of the weekly ranking's web service. Each request is a routine that ends when its reply has been handled.
/// A reply that is missing or makes no sense changes nothing.
/// </summary>
public sealed class rankingOnline : Singleton<rankingOnline>
{
    public const int NoCountry = -1;

    private const string addScoreURL = "/new/addRanking.php?", highscoreURL = "/new/displayRanking.php", lastRankingURL = "/new/displayLastRanking.php";
    private const string remainingTimeURL = "/new/rankingRemainingTime.php", weekNumberURL = "/new/displayLastWeekNumber.php";
    private const string EmptyWeek = "0 results", ReadError = "There was an error getting the high score: ";

    /// <summary>The time left in the week at the last reply; null before the first.</summary>
    public TimeSpan? Remaining { get; private set; }

    /// <summary>0 until the service has told it.</summary>
    public int weekNumber { get; private set; }

    /// <summary>The IDs of last week's first, second and third country. It is shorter if fewer had points, and null while unknown.</summary>
    public int[]? LastWinners { get; private set; }

    private static int CountryCount => ScriptableCountry.All.Count;

    private static WebServiceCall Send(string pathAndQuery) => new(ServiceSettings.Current.rankingAddress, pathAndQuery);

    /// <summary>
    /// Whether a stored week number is this week's; any is, while the service has not told its own. A later one was stored
    /// while the clock was wrong, and must not hold until that week comes.
    /// </summary>
    public bool IsThisWeek(int week) => weekNumber == 0 || week == weekNumber;

    /// <summary>Adds the player's match to his country's week.</summary>
    public void PostResult(MatchResult result) => StartRoutine(PostScores(
        WorldRankingData.Instance.homeID, result.HomeLead > 0 ? 1 : 0, result.HomeLead == 0 ? 1 : 0, result.HomeLead < 0 ? 1 : 0));

    /// <summary>Adds one result to a country's week. A request that is lost is not sent again.</summary>
    public IEnumerator<Wait> PostScores(int countryID, int win, int draw, int loose)
    {
        var call = Send($"{addScoreURL}countryID={countryID}&win={win}&draw={draw}&loose={loose}&hash={WebServiceCall.Md5Sum($"{countryID}")}");
        yield return call.UntilDone;
        call.LogError("There was an error posting the high score: ");
    }

    /// <summary>Fetches this week's table into <see cref="WorldRankingData"/>.</summary>
    public IEnumerator<Wait> GetScores()
    {
        var call = Send(highscoreURL);
        yield return call.UntilDone;
        call.LogError(ReadError);
        parseScores(call.Text);
    }

    public IEnumerator<Wait> GetLastScores()
    {
        var call = Send(lastRankingURL);
        yield return call.UntilDone;
        call.LogError(ReadError);
        parseLastScores(call.Text);
    }

    public IEnumerator<Wait> getRemainingTime()
    {
        var call = Send(remainingTimeURL);
        yield return call.UntilDone;
        parseRemaining(call.Text);
    }

    public IEnumerator<Wait> getWeekNumber()
    {
        var call = Send(weekNumberURL);
        yield return call.UntilDone;
        if (Numbers(call.Text) is [int week])
            weekNumber = week;
    }

    // ---- replies

    public void parseScores(string texto)
    {
        if (ReadTable(texto) is not { } lines)
            return;
        var table = WorldRankingData.Instance;
        table.countryRanking = new int[CountryCount];
        foreach (var (id, points) in lines)
            table.countryRanking[id] = points;
        table.Sort();
    }

    /// <summary>Of equals the earlier line places higher. A country without points never places.</summary>
    public void parseLastScores(string texto) =>
        LastWinners = ReadTable(texto)?.Where(line => line.Points > 0).OrderByDescending(line => line.Points).Select(line => line.ID).Distinct().Take(3).ToArray();

    /// <param name="text">A sign, then days, hours, minutes and seconds. Only "+" means that time is left.</param>
    public void parseRemaining(string text)
    {
        if (text.StartsWith("+ ", StringComparison.Ordinal) && Numbers(text[2..]) is [< 1000 and int days, < 24 and int hours, < 60 and int minutes, < 60 and int seconds])
            Remaining = new TimeSpan(days, hours, minutes, seconds);
    }

    /// <summary>Reads lines of "id wins draws losses". Broken lines and unknown countries are skipped.</summary>
    /// <returns>Null if the reply is no table at all.</returns>
    private static List<(int ID, int Points)>? ReadTable(string text)
    {
        List<(int, int)> lines = [];
        foreach (string line in text.Split('\n'))
        {
            if (Numbers(line) is [int id, int wins, int draws, _] && id < CountryCount)
                lines.Add((id, (int)Math.Min(3L * wins + draws, int.MaxValue)));
        }

        return lines.Count > 0 || text.Trim() == EmptyWeek ? lines : null;
    }

    /// <summary>The words of a line as whole numbers from 0 up; null for a word that is none.</summary>
    private static int?[] Numbers(string line) => [.. line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
        .Select(word => int.TryParse(word, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : (int?)null)];
}
