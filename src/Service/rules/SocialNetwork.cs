/*
 * Keeps accounts of name and password in social_names and their sign-ins in social_tokens.
 * Register and SignIn both finish in GiveToken, whose token the caller hands back to LogIn, Link
 * or SignOut; the first two turn it into an account through OwnerOf. LogIn starts a session only
 * for a name that Link has tied to a player before, and FriendsOf finds players by the same tie.
 * Steps that must hold together share one Write.
 */
namespace Sevens.Service;

/// <summary>Our own social network: names with passwords, their tokens, and the link between a name and a player. All linked players are friends.</summary>
internal sealed class SocialNetwork(Database database, RuleSettings settings, Accounts accounts)
{
    private const int WrongPasswordsAllowed = 5;
    private const long BlockedFor = TimeSpan.MillisecondsPerMinute;

    public SignedIn Register(RegisterNameRequest request)
    {
        string name = request.Name;
        var limits = settings.Limits;
        Refusal.Unless(name != "" && ShownNames.IsShownWhole(name),
            $"A name has 1 to {ShownNames.MostLetters} visible characters, none of them \"_\", \"<\" or \">\", and no space at either end.");
        Refusal.Unless(request.Password.Length >= limits.ShortestPassword && request.Password.Length <= limits.LongestPassword,
            $"A password has {limits.ShortestPassword} to {limits.LongestPassword} characters.");
        // Hashed before the transaction opens, since the hash is slow and would make other writers
        // wait.
        var row = new { id = settings.NewId(), name, lower = name.ToLowerInvariant(), hash = Secrets.HashPassword(request.Password, limits.PasswordRounds) };
        return database.Write(sql =>
        {
            // "Anna" and "ANNA" both give lower_name "anna", so the second insert adds no row and
            // is refused, even when both arrive at once.
            int added = sql.Execute(
                "INSERT INTO social_names (id, name, lower_name, password_hash) VALUES (@id, @name, @lower, @hash) ON CONFLICT (lower_name) DO NOTHING", row);
            Refusal.Unless(added == 1, "Somebody has this name already.");
            return GiveToken(sql, new SocialName(row.id, name));
        });
    }

    /// <summary>
    /// An unknown name gets a SignedIn that holds null, while a wrong password or a block throws a
    /// Refusal.
    /// </summary>
    public SignedIn SignIn(SignInRequest request)
    {
        var account = database.Read(
            sql => sql.First<Row>("SELECT * FROM social_names WHERE lower_name = @lower", new { lower = request.Name.ToLowerInvariant() }));
        if (account == null)
            return new SignedIn(null);
        // Commits in a transaction of its own, so the count stays when a wrong password throws
        // below.
        CountAttempt(account);
        if (!Secrets.IsPassword(request.Password, account.PasswordHash))
            throw new Refusal(ServiceError.WrongSecret, "The password is wrong.");
        return database.Write(sql =>
        {
            // Also lifts the block that this very attempt has set if it was the fifth.
            sql.Execute("UPDATE social_names SET wrong_passwords = 0, blocked_until = 0 WHERE id = @Id", new { account.Id });
            return GiveToken(sql, account.Names);
        });
    }

    public Done SignOut(SignOutRequest request)
    {
        // Ends this one sign-in; others of the same name stay. An unknown token deletes nothing
        // and still gets Done.
        database.Write(sql => sql.Execute("DELETE FROM social_tokens WHERE token_hash = @hash", new { hash = Secrets.Hash(request.Token) }));
        return new Done();
    }

    public SocialLoggedIn LogIn(SocialLogInRequest request) => database.Write(sql =>
    {
        var account = OwnerOf(sql, request.Token);
        string player = account.Player ?? throw new Refusal(ServiceError.SocialTokenInvalid, "No player is linked to this name.");
        return new SocialLoggedIn(accounts.StartSession(sql, player), account.Names);
    });

    /// <summary>
    /// Update lets the name leave another player, and Replace lets the player give up his former
    /// name. If both ties exist, both flags are needed, and the refusal about the name comes first.
    /// Both refusals report the present tie.
    /// </summary>
    public SocialName Link(string player, LinkRequest request) => database.Write(sql =>
    {
        // Lock the name, then read it again: on PostgreSQL another link may have changed it or ended the token meanwhile.
        Accounts.Lock(sql, player);
        sql.Execute("UPDATE social_names SET name = name WHERE id = @Id", new { OwnerOf(sql, request.Token).Id });
        var account = OwnerOf(sql, request.Token);
        // A repeated link succeeds without either flag and ends no sign-in.
        if (account.Player == player)
            return account.Names;

        var former = sql.First<Row>("SELECT * FROM social_names WHERE player = @player", new { player });
        if (account.Player != null && request.Update != true)
            throw new Refusal(ServiceError.NameLinkedToAnother, "This name is linked to another player.", new JsonObject { ["HublineID"] = account.Player });
        if (former != null && request.Replace != true)
            throw new Refusal(ServiceError.PlayerAlreadyLinked, "The player is linked to another name.",
                new JsonObject { ["FacebookID"] = former.Id, ["FacebookName"] = former.Name });

        // A machine that stayed signed in with one of the two names would start as a different player, and save its own captain over him.
        if (account.Player != null || former != null)
        {
            sql.Execute("DELETE FROM social_tokens WHERE social_name IN (@Id, @formerId) AND token_hash <> @hash",
                new { account.Id, formerId = former?.Id ?? "", hash = Secrets.Hash(request.Token) });
        }

        // The former name must let go first: player is UNIQUE, so setting it on a second row would
        // fail.
        sql.Execute("UPDATE social_names SET player = NULL WHERE player = @player", new { player });
        sql.Execute("UPDATE social_names SET player = @player WHERE id = @Id", new { player, account.Id });
        return account.Names;
    });

    /// <summary>The other linked players who logged in last. A player who is not linked himself has none.</summary>
    public Friends FriendsOf(string player)
    {
        // Names without a player drop out in the join, and EXISTS empties the result for a player
        // who is not linked. The id settles equal log-in times, so the cut at LIMIT is definite.
        var rows = database.Read(sql => sql.All<FriendRow>("""
            SELECT p.id, p.user_name, p.display_name, s.id AS social_id, s.name AS social_name FROM social_names s JOIN players p ON p.id = s.player
            WHERE p.id <> @player AND EXISTS (SELECT 1 FROM social_names own WHERE own.player = @player)
            ORDER BY p.logged_in_at DESC, p.id LIMIT @most
            """, new { player, most = settings.Limits.Friends }));
        return new Friends([.. rows.Select(row => new Friend(row.Names, new SocialName(row.SocialId, row.SocialName)))]);
    }

    // Counted before the slow password check, so that guesses sent in parallel are limited too. The right password resets the count.
    private void CountAttempt(Row account)
    {
        long now = settings.Now;
        // Both expressions read the count from before the update. With 4 stored, 4 + 1 reaches 5:
        // blocked_until becomes now + 60000 and the count 5 % 5 = 0, so counting starts afresh
        // after the block. With 1 stored, only the count moves, to 2. During a block WHERE matches
        // no row, and the result 0 leads to the refusal.
        int counted = database.Write(sql => sql.Execute("""
            UPDATE social_names SET
                blocked_until = CASE WHEN wrong_passwords + 1 >= @WrongPasswordsAllowed THEN @end ELSE blocked_until END,
                wrong_passwords = (wrong_passwords + 1) % @WrongPasswordsAllowed
            WHERE id = @Id AND blocked_until <= @now
            """, new { account.Id, WrongPasswordsAllowed, now, end = now + BlockedFor }));
        if (counted == 0)
            throw new Refusal(ServiceError.Blocked, "Too many wrong passwords. Try again in a minute.");
    }

    /// <summary>
    /// Uses the caller's transaction, so Register keeps the name and its first token together or
    /// neither. The table gets only the hash; the token itself goes out in the answer.
    /// </summary>
    private static SignedIn GiveToken(Sql sql, SocialName account)
    {
        string token = Secrets.New();
        sql.Execute("INSERT INTO social_tokens (token_hash, social_name) VALUES (@hash, @Id)", new { hash = Secrets.Hash(token), account.Id });
        return new SignedIn(new SocialAccess(token, account));
    }

    /// <summary>
    /// A token counts as long as its row exists, for the table holds no end time.
    /// </summary>
    private static Row OwnerOf(Sql sql, string token) =>
        sql.First<Row>(
            "SELECT s.* FROM social_tokens t JOIN social_names s ON s.id = t.social_name WHERE t.token_hash = @hash", new { hash = Secrets.Hash(token) })
        ?? throw new Refusal(ServiceError.SocialTokenInvalid, "This sign-in has ended. Sign in again.");

    private sealed class Row
    {
        public string Id { get; init; } = "";
        public string Name { get; init; } = "";
        public string PasswordHash { get; init; } = "";
        /// <summary>
        /// Null while no player is linked, which LogIn refuses.
        /// </summary>
        public string? Player { get; init; }

        public SocialName Names => new(Id, Name);
    }

    private sealed class FriendRow : PlayerRow
    {
        public string SocialId { get; init; } = "";
        public string SocialName { get; init; } = "";
    }
}
