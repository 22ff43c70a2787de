/*
 * Keeps one row in the cloud table for each player and key. Own and OfOthers fetch many rows in
 * one query, and InOrder puts them in the order asked for. Set checks the key and, if the request
 * names the progress it builds on, compares that first; then Store writes in the same transaction.
 * Store can also be called from another rule's transaction and applies the limits on size and
 * number of keys itself.
 */
namespace Sevens.Service;

/// <summary>Named texts of each player: his save, his public profile, his purchases. They come back character for character.</summary>
internal sealed class CloudData(Database database, RuleSettings settings)
{
    /// <summary>The only key that other players can read.</summary>
    public const string Profile = "Customization";

    private const string Progress = "Progress";

    public CloudValues Own(string player, GetPlayerDataRequest request)
    {
        CheckCount(request.Keys);
        var rows = database.Read(
            sql => sql.AllIn<Row>("SELECT player, name, content FROM cloud WHERE player = @player AND name IN (@list)", request.Keys, new { player }));
        return InOrder(rows, request.Keys, row => row.Name);
    }

    public CloudValues OfOthers(string key, IReadOnlyList<string> players)
    {
        Refusal.Unless(key == Profile, $"Of other players only \"{Profile}\" can be read.");
        CheckCount(players);
        var rows = database.Read(
            sql => sql.AllIn<Row>("SELECT player, name, content FROM cloud WHERE name = @key AND player IN (@list)", players, new { key }));
        return InOrder(rows, players, row => row.Player);
    }

    public Done Set(string player, SetPlayerDataRequest request)
    {
        Refusal.Unless(request.Key.Length > 0 && request.Key.Length <= settings.Limits.NameLength, $"A key has 1 to {settings.Limits.NameLength} characters.");
        database.Write(sql =>
        {
            // The check looks at the stored progress whichever key is being written. A request
            // without BuildsOn skips it.
            if (request.BuildsOn is { } known)
                CheckProgress(sql, player, known);
            Store(sql, player, request.Key, request.Value);
        });
        return new Done();
    }

    public void Store(Sql sql, string player, string key, JsonNode value)
    {
        int mostBytes = key == Profile ? settings.Limits.ProfileBytes : settings.Limits.CloudValueBytes;
        var row = new { player, key, text = Refusal.TextOf(value, mostBytes, "The value") };
        // An existing key is overwritten without lock or count, so a player who has reached the
        // limit can still save to the keys he has.
        if (sql.Execute("UPDATE cloud SET content = @text WHERE player = @player AND name = @key", row) == 1)
            return;
        // Locked before the count, so that two new keys arriving together cannot both take the
        // last place.
        Accounts.Lock(sql, player);
        long otherKeys = sql.First<long>("SELECT COUNT(*) FROM cloud WHERE player = @player AND name <> @key", row);
        Refusal.Unless(otherKeys < settings.Limits.CloudKeys, $"A player can have {settings.Limits.CloudKeys} keys.");
        // Another call may have added this same key after the update above found nothing; the
        // conflict clause then overwrites its text instead of failing.
        sql.Execute(
            "INSERT INTO cloud (player, name, content) VALUES (@player, @key, @text) ON CONFLICT (player, name) DO UPDATE SET content = excluded.content", row);
    }

    private static void CheckProgress(Sql sql, string player, IReadOnlyList<string> known)
    {
        // Of two machines that build on the same progress, the second has to wait here, then reads
        // the first one's text and is refused unless it knows that text.
        Accounts.Lock(sql, player);
        string? stored = sql.First<string>("SELECT content FROM cloud WHERE player = @player AND name = @Progress", new { player, Progress });
        // A player without stored progress passes. Otherwise one matching hash among the known
        // ones is enough.
        Refusal.Unless(stored == null || known.Contains(SetPlayerDataRequest.HashOf(stored)), "Another machine has saved newer progress.");
    }

    private void CheckCount(IReadOnlyList<string> asked) =>
        Refusal.Unless(asked.Count <= settings.Limits.IdsPerCall, $"One call can ask for {settings.Limits.IdsPerCall} values.");

    /// <summary>
    /// The join follows the order of the keys asked for. A key asked for twice comes back once, and
    /// one without a row is left out.
    /// </summary>
    private static CloudValues InOrder(List<Row> rows, IReadOnlyList<string> asked, Func<Row, string> keyOf) =>
        new([.. asked.Distinct().Join(rows, key => key, keyOf, (_, row) => new CloudValue(row.Player, row.Name, row.Content))]);

    private sealed class Row
    {
        public string Player { get; init; } = "";
        public string Name { get; init; } = "";
        public string Content { get; init; } = "";
    }
}
