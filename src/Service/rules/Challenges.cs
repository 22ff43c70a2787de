/*
 * Keeps each match as one row of the matches table, whose due_at says when something next has to
 * happen to it: the computer's answer, the time-out or, after the end, the deletion. The public
 * methods call SettleDue before they touch their own data, so the caller sees matches that are up
 * to date. Create adds a row through Insert. Submit and Settle both end it through End, and only
 * the one that gets true from End raises the news counters. View turns a row into the caller's own
 * picture of it, since creator and rival can see different states.
 */
using static Sevens.Service.MatchView;

namespace Sevens.Service;

/// <summary>
/// Asynchronous matches: the creator sends a first half, his rival answers with the second. Also the news counter that tells them of it.
/// There are no timers. Each call first settles what has fallen due for the caller: time-outs, the computer's answers, deletions.
/// </summary>
internal sealed class Challenges(Database database, RuleSettings settings)
{
    private const string MatchType = "CHALLENGE";
    /// <summary>
    /// End adds this to the current time and writes the sum to due_at, so the row comes up in
    /// SettleDue once more, then to be deleted.
    /// </summary>
    private const long KeptAfterEnd = 30 * TimeSpan.MillisecondsPerDay;

    /// <summary>
    /// Lies between expires_at and due_at of a match that a person has to answer. In that span
    /// Submit still takes the second half, though View already shows the rival a time-out.
    /// </summary>
    private const long TimeToFinish = MinutesToFinish * TimeSpan.MillisecondsPerMinute;

    private const string Matches = """
        SELECT m.*, c.user_name AS creator_user_name, c.display_name AS creator_display_name,
            r.user_name AS rival_user_name, r.display_name AS rival_display_name
        FROM matches m JOIN players c ON c.id = m.creator JOIN players r ON r.id = m.rival
        """;

    /// <summary>
    /// Holds open matches too: one leaves the list only when MarkEndSeen sets the flag or the row
    /// is deleted.
    /// </summary>
    private const string SentUnseen = $"{Matches} WHERE m.creator = @player AND m.creator_saw_end = 0 ORDER BY m.created_at, m.id LIMIT @most";

    // Everybody's first challenge before anybody's second: otherwise two strangers with ten each would fill the list.
    private const string ReceivedUnseen = $"""
        {Matches} WHERE m.rival = @player AND m.rival_saw_end = 0
        ORDER BY ROW_NUMBER() OVER (PARTITION BY m.creator ORDER BY m.created_at, m.id), m.created_at, m.id LIMIT @most
        """;

    public News NewsOf(string player)
    {
        // Comes before the reading, so that news raised by the settling is already in the number
        // returned.
        SettleDue(player);
        return new News(database.Read(sql => sql.First<long>("SELECT news FROM players WHERE id = @player", new { player })), settings.Now);
    }

    public MatchView Create(string player, CreateMatchRequest request)
    {
        Refusal.Unless(request.MatchType == MatchType, "There is no such type of match.");
        Refusal.Unless(request.RivalId != player, "A player cannot challenge himself.");
        string state = Refusal.TextOf(request.StateData, settings.Limits.MatchStateBytes, "The match state");
        SettleDue(player);
        return View(player, database.Write(sql =>
        {
            // The lock comes before the search and the count in Insert. Otherwise two calls at
            // once could both miss the same match, or both pass the limit of open challenges.
            Accounts.Lock(sql, player, request.RivalId);
            // A challenge sent twice finds its first match and gets that id back, with no second
            // row and no second news. The hash is compared because state_data is overwritten when
            // the match ends, while first_state_hash stays.
            string id = sql.First<string>("SELECT id FROM matches WHERE creator = @player AND rival = @RivalId AND first_state_hash = @hash",
                new { player, request.RivalId, hash = Secrets.Hash(state) }) ?? Insert(sql, player, request.RivalId, state);
            return Find(sql, player, id);
        }));
    }

    public MatchViews List(string player)
    {
        SettleDue(player);
        var values = new { player, most = settings.Limits.ListedMatches };
        // Sent matches come first, then received ones. The limit holds for each query, so with a
        // limit of 10 up to 20 matches come back.
        return new MatchViews([.. database.Read(sql => sql.All<Row>(SentUnseen, values).Concat(sql.All<Row>(ReceivedUnseen, values))).Select(match => View(player, match))]);
    }

    public MatchView Fetch(string player, GetMatchRequest request)
    {
        SettleDue(player);
        var match = database.Read(sql => Find(sql, player, request.MatchId));
        var view = View(player, match);
        // Tests the state in the view, not in the row. For a rival whose time is up the view says
        // TimedOut while the row is still in progress, and his look at it already counts as having
        // seen the end.
        if (view.State != InProgress)
            database.Write(sql => MarkEndSeen(sql, match, player));
        return view;
    }

    public MatchView Submit(string player, SubmitTurnRequest request)
    {
        int mostBytes = settings.Limits.MatchStateBytes;
        string state = Refusal.TextOf(request.StateData, mostBytes, "The match state");
        // An outcome is kept only from a turn that is marked completed; otherwise null is stored.
        string? outcome = request is { Completed: true, OutcomeData: not null } ? Refusal.TextOf(request.OutcomeData, mostBytes, "The outcome") : null;
        // Past due_at this ends the match as timed out, so the answer below is refused. Between
        // expires_at and due_at nothing is settled yet and the answer still counts.
        SettleDue(player);
        return View(player, database.Write(sql =>
        {
            var match = Find(sql, player, request.MatchId);
            Refusal.Unless(match.Rival == player, "Only the challenged player can submit a turn.");
            // The creator gets news only from the call that ended the match, so an answer sent
            // twice counts once.
            if (End(sql, match, Completed, state, outcome))
                AddNews(sql, match.Creator);

            // Read again: another answer may have ended it first. If that was this very answer, sent twice, it succeeds.
            match = Find(sql, player, request.MatchId);
            Refusal.Unless(match.State == Completed && match.StateData == state, "The match has already ended.");
            MarkEndSeen(sql, match, player);
            return match;
        }));
    }

    /// <returns>The id of the new match.</returns>
    private string Insert(Sql sql, string creator, string rival, string state)
    {
        // Gives 1 for a player without a secret_hash, who is treated as a computer player, 0 for a
        // person, and null when no such row exists.
        long? isComputer = sql.First<long?>("SELECT CASE WHEN secret_hash IS NULL THEN 1 ELSE 0 END FROM players WHERE id = @rival", new { rival });
        Refusal.Unless(isComputer != null, "There is no such player.");
        // Only a new match gets here, so repeating an old challenge works even at the limit. With
        // a limit of 10, the tenth passes with 9 open and the next is refused.
        long open = sql.First<long>("SELECT COUNT(*) FROM matches WHERE creator = @creator AND state = @InProgress", new { creator, InProgress });
        Refusal.Unless(open < settings.Limits.OpenChallenges, $"A player can have {settings.Limits.OpenChallenges} open challenges.");

        string id = settings.NewId();
        long now = settings.Now, expires = now + (long)settings.Config.ChallengeTimeout.TotalMilliseconds;
        // A trial whose result is thrown away: it only shows whether the first half can be read.
        // If not, the match waits for its time-out like one against a person. Settle plays the
        // half that counts.
        bool computerAnswers = isComputer == 1 && ComputerPlayer.PlaySecondHalf(state, settings.Dice) != null;
        // Settle recognises a computer's answer by due_at being below expires_at. With a time-out
        // of 60 minutes and a delay of 8, due_at is 8 minutes from now and the computer answers.
        // With a time-out of 5 minutes, Math.Min makes both equal and the match times out instead.
        // For a person, due_at always lies at expires_at plus TimeToFinish.
        long due = computerAnswers ? Math.Min(now + ComputerPlayer.DrawAnswerDelay(settings.Dice), expires) : expires + TimeToFinish;
        sql.Execute("""
            INSERT INTO matches (id, creator, rival, first_state_hash, state, state_data, created_at, expires_at, due_at)
            VALUES (@id, @creator, @rival, @hash, @InProgress, @state, @now, @expires, @due)
            """, new { id, creator, rival, hash = Secrets.Hash(state), InProgress, state, now, expires, due });
        AddNews(sql, rival);
        return id;
    }

    /// <summary>
    /// Reads the list first, then settles each match in a write of its own, so a failure leaves the
    /// earlier ones settled. Another call may have settled a match in between; the condition in End
    /// then makes this one do nothing.
    /// </summary>
    private void SettleDue(string player)
    {
        var values = new { player, settings.Now };
        var due = database.Read(sql => sql.All<Row>("""
            SELECT * FROM matches WHERE creator = @player AND due_at <= @Now UNION ALL
            SELECT * FROM matches WHERE rival = @player AND due_at <= @Now ORDER BY due_at, id
            """, values));
        foreach (var match in due)
            database.Write(sql => Settle(sql, match));
    }

    private void Settle(Sql sql, Row match)
    {
        // An ended match is never opened again, so its due_at can only mean deletion, even if the
        // row was read a moment ago.
        if (match.State != InProgress)
        {
            sql.Execute("DELETE FROM matches WHERE id = @Id", new { match.Id });
        }
        else if (match.DueAt < match.ExpiresAt && ComputerPlayer.PlaySecondHalf(match.StateData, settings.Dice) is { } result)
        {
            // The computer's final state also serves as the outcome.
            if (End(sql, match, Completed, result, result))
                AddNews(sql, match.Creator);
        }
        else if (End(sql, match, TimedOut, match.StateData, null))
        {
            // Neither player caused a time-out, so both get news; an answer is news to the creator
            // alone.
            AddNews(sql, match.Creator, match.Rival);
        }
    }

    /// <returns>False when it had ended already. Of any number of callers and processes exactly one gets true.</returns>
    private bool End(Sql sql, Row match, string state, string stateData, string? outcome) => sql.Execute(
        "UPDATE matches SET state = @state, state_data = @stateData, outcome_data = @outcome, due_at = @deletion WHERE id = @Id AND state = @InProgress",
        new { match.Id, InProgress, state, stateData, outcome, deletion = settings.Now + KeptAfterEnd }) == 1;

    /// <summary>
    /// Anyone but the creator is taken for the rival, so the row must come from Find, which returns
    /// only matches of this player.
    /// </summary>
    private static void MarkEndSeen(Sql sql, Row match, string player) =>
        sql.Execute(player == match.Creator
            ? "UPDATE matches SET creator_saw_end = 1 WHERE id = @Id"
            : "UPDATE matches SET rival_saw_end = 1 WHERE id = @Id", new { match.Id });

    // In the order of Accounts.Lock, against deadlocks.
    private static void AddNews(Sql sql, params string[] players)
    {
        foreach (string player in players.Order(StringComparer.Ordinal))
            sql.Execute("UPDATE players SET news = news + 1 WHERE id = @player", new { player });
    }

    // Somebody else's match gets the same answer as one that does not exist.
    private static Row Find(Sql sql, string player, string id) =>
        sql.First<Row>($"{Matches} WHERE m.id = @id AND (m.creator = @player OR m.rival = @player)", new { id, player })
        ?? throw new Refusal(ServiceError.InvalidRequest, "There is no such match.");

    // Once his time is up the rival can only finish a half that he is playing, so for him the match is over. The creator waits for that half.
    private MatchView View(string player, Row row)
    {
        string state = row.State == InProgress && player == row.Rival && row.ExpiresAt <= settings.Now ? TimedOut : row.State;
        bool isOpen = state == InProgress;
        return new MatchView(
            row.Id, state, isOpen ? 1 : 2,
            new PlayerName(row.Creator, row.CreatorUserName, row.CreatorDisplayName), new PlayerName(row.Rival, row.RivalUserName, row.RivalDisplayName),
            isOpen ? new OpenTurn(row.Rival, (int)((row.ExpiresAt - settings.Now) / 1000), DateOf(row.ExpiresAt)) : null,
            row.StateData, row.OutcomeData, DateOf(row.CreatedAt));
    }

    /// <summary>
    /// The reverse of RuleSettings.Now, in UTC: 1500 becomes 1.5 seconds after the start of 1970.
    /// </summary>
    private static DateTime DateOf(long milliseconds) => DateTime.UnixEpoch.AddTicks(milliseconds * TimeSpan.TicksPerMillisecond);

    /// <summary>
    /// The user and display names are filled only by queries built on Matches. Rows read by
    /// SettleDue leave them empty, so they must not be passed to View.
    /// </summary>
    private sealed class Row
    {
        public string Id { get; init; } = "";
        public string State { get; init; } = "";
        public string StateData { get; init; } = "";
        public string? OutcomeData { get; init; }
        public long CreatedAt { get; init; }
        public long ExpiresAt { get; init; }
        public long DueAt { get; init; }
        public string Creator { get; init; } = "";
        public string CreatorUserName { get; init; } = "";
        public string CreatorDisplayName { get; init; } = "";
        public string Rival { get; init; } = "";
        public string RivalUserName { get; init; } = "";
        public string RivalDisplayName { get; init; } = "";
    }
}
