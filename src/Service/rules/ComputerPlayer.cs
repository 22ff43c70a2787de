namespace Sevens.Service;

/// <summary>A rival whom the service plays, so that the board is never empty. He answers challenges and cannot log in.</summary>
/// <param name="Profile">JSON, in the form that the game posts of its own player.</param>
public sealed record ComputerPlayer(string Id, string UserName, string DisplayName, string Profile)
{
    private static readonly string[] scores = ["scoreChallenger", "scoreChallenged"];

    public static List<ComputerPlayer> ReadAll(string file) =>
    [
        .. JsonNode.Parse(File.ReadAllBytes(file))!["opponents"]!.AsArray()
            .Select(it => new ComputerPlayer((string)it!["hublineID"]!, (string)it["username"]!, (string)it["displayName"]!, it.ToJsonString(Wire.Json))),
    ];

    /// <summary>Adds or updates them. With score 0 they stand below all people.</summary>
    internal static void Store(Sql sql, IReadOnlyList<ComputerPlayer> players)
    {
        sql.Execute("""
            INSERT INTO players (id, user_name, display_name, logged_in_at) VALUES (@Id, @UserName, @DisplayName, 0) ON CONFLICT (id)
            DO UPDATE SET user_name = excluded.user_name, display_name = excluded.display_name
            WHERE players.user_name <> excluded.user_name OR players.display_name <> excluded.display_name
            """, players.OrderBy(player => player.Id, StringComparer.Ordinal));
        sql.Execute("""
            INSERT INTO board (player, score, profile) VALUES (@Id, 0, @Profile) ON CONFLICT (player)
            DO UPDATE SET profile = excluded.profile WHERE board.profile <> excluded.profile
            """, players);
        sql.Execute($"""
            INSERT INTO cloud (player, name, content) VALUES (@Id, '{CloudData.Profile}', @Profile) ON CONFLICT (player, name)
            DO UPDATE SET content = excluded.content WHERE cloud.content <> excluded.content
            """, players);
    }

    /// <summary>2 to 10 minutes, in milliseconds.</summary>
    internal static long DrawAnswerDelay(Random dice) => dice.NextInt64(2 * TimeSpan.MillisecondsPerMinute, 10 * TimeSpan.MillisecondsPerMinute + 1);

    /// <summary>Plays the second half: each side scores 0 to 2 more goals.</summary>
    /// <returns>The final match state; null when the first half's state cannot be read.</returns>
    internal static string? PlaySecondHalf(string state, Random dice)
    {
        try
        {
            if (JsonNode.Parse(state) is not JsonObject match)
                return null;
            foreach (string side in scores)
                match[side] = checked((match[side]?.GetValue<int>() ?? 0) + dice.Next(3));
            return match.ToJsonString(Wire.Json);
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException or FormatException or ArgumentException or OverflowException)
        {
            return null;
        }
    }
}
