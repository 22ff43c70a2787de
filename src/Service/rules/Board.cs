namespace Sevens.Service;

/// <summary>The leaderboard that serves as the list of rivals. The game posts the hour as its score, so whoever played last stands first.</summary>
internal sealed class Board(Database database, RuleSettings settings)
{
    private const string Name = "CHALLENGE";
    private const string Entries = "SELECT p.id, p.user_name, p.display_name, b.score, b.profile FROM board b JOIN players p ON p.id = b.player";

    public Done Add(string player, AddScoreRequest request)
    {
        CheckName(request.Board);
        string? profile = request.Data == null ? null : Refusal.TextOf(request.Data, settings.Limits.ProfileBytes, "The profile");
        database.Write(sql => sql.Execute("""
            INSERT INTO board (player, score, profile) VALUES (@player, @Score, @profile)
            ON CONFLICT (player) DO UPDATE SET score = excluded.score, profile = excluded.profile
            """, new { player, request.Score, profile }));
        return new Done();
    }

    /// <summary>The game draws a page without knowing how long the board is, so pages wrap round its end.</summary>
    public BoardEntries Page(GetScorePageRequest request)
    {
        CheckName(request.Board);
        Refusal.Unless(request.Page >= 1, "Pages count from 1.");
        int size = settings.Config.PageSize;
        return Convert(database.Read(sql =>
        {
            long count = sql.First<long>("SELECT COUNT(*) FROM board");
            long start = (request.Page - 1L) * size % Math.Max(count, 1);
            var rows = Range(sql, start, size);
            return rows.Count < size ? rows.Concat(Range(sql, 0, size)).DistinctBy(row => row.Id).Take(size) : rows;
        }));
    }

    public BoardEntries OfPlayers(GetScoresOfPlayersRequest request)
    {
        CheckName(request.Board);
        Refusal.Unless(request.PlayerIds.Count <= settings.Limits.IdsPerCall, $"One call can ask for {settings.Limits.IdsPerCall} players.");
        return Convert(database.Read(sql => sql.AllIn<Row>($"{Entries} WHERE b.player IN (@list) ORDER BY b.score DESC, b.player", request.PlayerIds)));
    }

    // The inner query skips rows in the index alone, without reading their profiles.
    private static List<Row> Range(Sql sql, long start, int size) => sql.All<Row>(
        $"{Entries} WHERE b.player IN (SELECT player FROM board ORDER BY score DESC, player LIMIT @size OFFSET @start) ORDER BY b.score DESC, b.player",
            new { start, size });

    private static BoardEntries Convert(IEnumerable<Row> rows) => new([.. rows.Select(row => new BoardEntry(row.Names, (int)row.Score, row.Profile))]);

    private static void CheckName(string board) => Refusal.Unless(board == Name, "There is no such leaderboard.");

    private sealed class Row : PlayerRow
    {
        public long Score { get; init; }
        public string? Profile { get; init; }
    }
}
