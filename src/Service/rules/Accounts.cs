/*
 * Creates players, checks their secrets, opens sessions and turns a session token back into a
 * player id. Creation and log-in both end in StartSession, and PlayerOf later resolves the token
 * that it handed out. The tables hold only hashes of secrets and tokens, so each look-up hashes
 * the given text first.
 */
namespace Sevens.Service;

/// <summary>Players, their secrets and their sessions.</summary>
internal sealed class Accounts(Database database, RuleSettings settings)
{
    /// <summary>
    /// In milliseconds: 2,592,000,000, more than an int holds. PlayerOf does not extend it, so a
    /// session in daily use ends too.
    /// </summary>
    private const long SessionLife = 30 * TimeSpan.MillisecondsPerDay;

    public CreatedPlayer Create(CreatePlayerRequest request)
    {
        CheckNames(request.UserName, request.DisplayName);
        string id = settings.NewId(), secret = Secrets.New();
        // The player and the first session are written in one transaction, so a failure leaves no
        // player whose secret nobody was told. StartSession overwrites the 0 in logged_in_at.
        return database.Write(sql =>
        {
            sql.Execute("INSERT INTO players (id, secret_hash, user_name, display_name, logged_in_at) VALUES (@id, @hash, @UserName, @DisplayName, 0)",
                new { id, hash = Secrets.Hash(secret), request.UserName, request.DisplayName });
            return new CreatedPlayer(secret, StartSession(sql, id));
        });
    }

    // One answer for an unknown id and a wrong secret, so that nobody can probe for ids.
    public LoggedIn LogIn(LogInRequest request)
    {
        // Without a matching row the refusal comes before the write below, so a failed log-in
        // changes nothing.
        string player = database.Read(sql => sql.First<string>(
            "SELECT id FROM players WHERE id = @PlayerId AND secret_hash = @hash", new { request.PlayerId, hash = Secrets.Hash(request.Secret) }))
            ?? throw new Refusal(ServiceError.WrongSecret, "The player id or the secret is wrong.");
        return database.Write(sql => StartSession(sql, player));
    }

    /// <summary>The player's other sessions go on: he may play on two machines.</summary>
    public LoggedIn StartSession(Sql sql, string player)
    {
        string token = Secrets.New();
        long now = settings.Now;
        long news = sql.First<long>("UPDATE players SET logged_in_at = @now WHERE id = @player RETURNING news", new { player, now });
        // A session whose end equals now is over, both here and in PlayerOf, which wants ends_at >
        // Now. Change the two comparisons together.
        sql.Execute("DELETE FROM sessions WHERE player = @player AND ends_at <= @now", new { player, now });
        sql.Execute("INSERT INTO sessions (token_hash, player, ends_at) VALUES (@hash, @player, @end)",
            new { hash = Secrets.Hash(token), player, end = now + SessionLife });
        return new LoggedIn(player, token, news);
    }

    public string PlayerOf(string? session) =>
        database.Read(sql => sql.First<string>(
            "SELECT player FROM sessions WHERE token_hash = @hash AND ends_at > @Now", new { hash = Secrets.Hash(session ?? ""), settings.Now }))
        ?? throw new Refusal(ServiceError.NoSession, "The session is missing or has ended. Log in again.");

    /// <summary>
    /// The row must exist: the id comes from PlayerOf, not from the request.
    /// </summary>
    public PlayerDetails Details(string player) =>
        new(database.Read(sql => sql.First<PlayerRow>("SELECT id, user_name, display_name FROM players WHERE id = @player", new { player }))!.Names);

    public PlayerDetails Rename(string player, SetPlayerDetailsRequest request)
    {
        CheckNames(request.UserName, request.DisplayName);
        database.Write(sql => sql.Execute(
            "UPDATE players SET user_name = @UserName, display_name = @DisplayName WHERE id = @player", new { player, request.UserName, request.DisplayName }));
        return new PlayerDetails(new PlayerName(player, request.UserName, request.DisplayName));
    }

    /// <summary>
    /// Locks the players' rows until the transaction ends, for a check and a write that belong together.
    /// Always in the order of their ids, or two transactions on PostgreSQL could deadlock.
    /// </summary>
    public static void Lock(Sql sql, params string[] players)
    {
        // Setting news to itself changes no value but takes the row's write lock. Calls with "b",
        // "a" and with "a", "b" both lock "a" first, so neither waits for the other in a circle.
        foreach (string player in players.Order(StringComparer.Ordinal))
            sql.Execute("UPDATE players SET news = news WHERE id = @player", new { player });
    }

    private void CheckNames(string userName, string displayName)
    {
        // Length counts UTF-16 units, so most emoji count as two or more. A name of exactly the
        // limit passes.
        Refusal.Unless(userName.Length <= settings.Limits.UserNameLength, $"The user name is longer than {settings.Limits.UserNameLength} characters.");
        Refusal.Unless(displayName.Length <= settings.Limits.NameLength, $"The display name is longer than {settings.Limits.NameLength} characters.");
    }
}

/// <summary>The public columns of the table "players".</summary>
internal class PlayerRow
{
    public string Id { get; init; } = "";
    public string UserName { get; init; } = "";
    public string DisplayName { get; init; } = "";

    public PlayerName Names => new(Id, UserName, DisplayName);
}
