using System.Globalization;
using System.Web;

namespace Sevens.Service;

/// <summary>
/// The two plain-text web services: the weekly world ranking of countries, and the guest profile.
/// The session stands in for their signature, so "hash" is ignored.
/// </summary>
internal sealed class WebServices(Database database, RuleSettings settings)
{
    // Letters. Half a megabyte of "&" would take seconds to read.
    private const int LongestCall = 1000;

    private const long Week = 7 * TimeSpan.MillisecondsPerDay;

    // 1970 began on a Thursday, and ranking weeks begin on Monday, 00:00 UTC.
    private const long MondayToThursday = 3 * TimeSpan.MillisecondsPerDay;

    // Made-up matches of each country in a whole week. Few enough that one keen player can take his country to the top.
    private const int FewestMatches = 8;
    private const int MostMatches = 24;

    public WebServiceText Answer(CallWebServiceRequest request)
    {
        Refusal.Unless(request.PathAndQuery.Length <= LongestCall, "The call is too long.");
        string[] parts = request.PathAndQuery.Split('?', 2);
        var (week, intoWeek) = Math.DivRem(settings.Now + MondayToThursday, Week);
        return new WebServiceText(parts[0].Split('/')[^1] switch
        {
            "addRanking.php" => AddResult(week, parts.ElementAtOrDefault(1) ?? ""),
            "displayRanking.php" => Table(week, intoWeek),
            "displayLastRanking.php" => Table(week - 1, Week),
            "rankingRemainingTime.php" => Remaining(TimeSpan.FromMilliseconds(Week - intoWeek)),
            "displayLastWeekNumber.php" => week.ToString(CultureInfo.InvariantCulture),
            // Every player is the same guest there, and the game uses none of his values, so none is kept.
            "adduser.php" or "addcoins.php" or "adddt.php" or "displayusers.php" or "displayuser.php" => "0 Guest 0 0 0 0",
            _ => throw new Refusal(ServiceError.InvalidRequest, "There is no such web service."),
        });
    }

    private string AddResult(long week, string query)
    {
        var values = HttpUtility.ParseQueryString(query);
        long Number(string name) => int.TryParse(values[name], NumberStyles.None, CultureInfo.InvariantCulture, out int number)
            ? number
            : throw new Refusal(ServiceError.InvalidRequest, $"\"{name}\" must be a whole number, 0 or more.");

        var result = new { week, country = Number("countryID"), wins = Number("win"), draws = Number("draw"), losses = Number("loose") };
        Refusal.Unless(settings.Config.CountryIds.Contains((int)result.country), "There is no such country.");
        Refusal.Unless(result.wins + result.draws + result.losses == 1, "A post holds the result of one match.");
        database.Write(sql => sql.Execute("""
            INSERT INTO ranking (week, country, wins, draws, losses) VALUES (@week, @country, @wins, @draws, @losses) ON CONFLICT (week, country)
            DO UPDATE SET wins = ranking.wins + excluded.wins, draws = ranking.draws + excluded.draws, losses = ranking.losses + excluded.losses
            """, result));
        return "OK";
    }

    /// <returns>A line "id wins draws losses" for each country that has results.</returns>
    private string Table(long week, long intoWeek)
    {
        var posted = database.Read(sql => sql.All<Tally>("SELECT * FROM ranking WHERE week = @week", new { week })).ToDictionary(tally => tally.Country);
        var lines = new List<string>();
        foreach (int country in settings.Config.CountryIds)
        {
            var tally = posted.GetValueOrDefault(country) ?? new Tally();
            AddMadeUpResults(tally, week, country, intoWeek);
            if (tally.Wins + tally.Draws + tally.Losses > 0)
                lines.Add($"{country} {tally.Wins} {tally.Draws} {tally.Losses}");
        }

        return lines.Count == 0 ? "0 results" : string.Join('\n', lines);
    }

    // Each made-up match has a fixed moment in the week and a fixed result, so the table only ever grows, alike in every process.
    private static void AddMadeUpResults(Tally tally, long week, int country, long intoWeek)
    {
        ulong state = (ulong)(week << 16) + (ulong)country;
        long matches = FewestMatches + Draw(ref state, MostMatches - FewestMatches + 1);
        for (int i = 0; i < matches; i++)
        {
            long moment = Draw(ref state, Week), result = Draw(ref state, 5);
            if (moment >= intoWeek)
                continue;
            if (result < 2)
                tally.Wins++;
            else if (result == 2)
                tally.Draws++;
            else
                tally.Losses++;
        }
    }

    // SplitMix64: unlike System.Random, it gives the same numbers in every version of .NET.
    private static long Draw(ref ulong state, long below)
    {
        ulong bits = state += 0x9E3779B97F4A7C15;
        bits = (bits ^ (bits >> 30)) * 0xBF58476D1CE4E5B9;
        bits = (bits ^ (bits >> 27)) * 0x94D049BB133111EB;
        return (long)((bits ^ (bits >> 31)) % (ulong)below);
    }

    private static string Remaining(TimeSpan left) => $"+ {left.Days} {left.Hours} {left.Minutes} {left.Seconds}";

    private sealed class Tally
    {
        public long Country { get; init; }
        public long Wins { get; set; }
        public long Draws { get; set; }
        public long Losses { get; set; }
    }
}
