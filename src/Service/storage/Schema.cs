/*
 * Brings a database up to the tables that the rules expect. Update compares the highest number in
 * schema_steps with the length of the steps array, then runs and records what is missing, in
 * order. It relies on its caller for the transaction and the schema lock, without which two
 * processes could run the same step at once.
 */
namespace Sevens.Service;

/// <summary>The tables, as numbered steps. Never change a step that has shipped: add one. Times are milliseconds since 1970.</summary>
internal static class Schema
{
    /// <summary>
    /// The place in the array is the step's number: the first entry is step 1. New steps therefore
    /// go at the end, since inserting or removing one would shift the numbers that existing
    /// databases have recorded.
    /// </summary>
    private static readonly string[] steps =
    [
        """
        CREATE TABLE players (
            id TEXT PRIMARY KEY,
            secret_hash TEXT, -- NULL marks a computer player
            user_name TEXT NOT NULL,
            display_name TEXT NOT NULL,
            logged_in_at BIGINT NOT NULL,
            news BIGINT NOT NULL DEFAULT 0);

        CREATE TABLE sessions (
            token_hash TEXT PRIMARY KEY,
            player TEXT NOT NULL REFERENCES players,
            ends_at BIGINT NOT NULL);
        CREATE INDEX sessions_of_player ON sessions (player, ends_at);

        CREATE TABLE cloud (
            player TEXT NOT NULL REFERENCES players,
            name TEXT NOT NULL,
            content TEXT NOT NULL,
            PRIMARY KEY (player, name));

        CREATE TABLE board (
            player TEXT PRIMARY KEY REFERENCES players,
            score BIGINT NOT NULL,
            profile TEXT);
        CREATE INDEX board_order ON board (score DESC, player);

        CREATE TABLE matches (
            id TEXT PRIMARY KEY,
            creator TEXT NOT NULL REFERENCES players,
            rival TEXT NOT NULL REFERENCES players,
            first_state_hash TEXT NOT NULL, -- recognises a create that is sent twice
            state TEXT NOT NULL,
            created_at BIGINT NOT NULL,
            expires_at BIGINT NOT NULL,
            due_at BIGINT NOT NULL, -- while open: the computer's answer or the time-out; once ended: the deletion
            creator_saw_end BIGINT NOT NULL DEFAULT 0,
            rival_saw_end BIGINT NOT NULL DEFAULT 0,
            state_data TEXT NOT NULL,
            outcome_data TEXT);
        CREATE UNIQUE INDEX matches_once ON matches (creator, rival, first_state_hash);
        CREATE INDEX matches_of_creator ON matches (creator, due_at);
        CREATE INDEX matches_of_rival ON matches (rival, due_at);

        CREATE TABLE social_names (
            id TEXT PRIMARY KEY,
            name TEXT NOT NULL,
            lower_name TEXT NOT NULL UNIQUE,
            password_hash TEXT NOT NULL,
            wrong_passwords BIGINT NOT NULL DEFAULT 0,
            blocked_until BIGINT NOT NULL DEFAULT 0,
            player TEXT UNIQUE REFERENCES players);

        CREATE TABLE social_tokens (
            token_hash TEXT PRIMARY KEY,
            social_name TEXT NOT NULL REFERENCES social_names);
        CREATE INDEX tokens_of_name ON social_tokens (social_name);

        CREATE TABLE ranking (
            week BIGINT NOT NULL,
            country BIGINT NOT NULL,
            wins BIGINT NOT NULL,
            draws BIGINT NOT NULL,
            losses BIGINT NOT NULL,
            PRIMARY KEY (week, country));
        """,
    ];

    /// <summary>Runs the steps that the database lacks. The caller holds the schema lock.</summary>
    /// <exception cref="NotSupportedException">A newer version of the game made this database.</exception>
    public static void Update(Sql sql)
    {
        // Runs on every call, so that the query below also works on a brand-new database.
        sql.Execute("CREATE TABLE IF NOT EXISTS schema_steps (step BIGINT PRIMARY KEY)");
        // MAX over an empty table is NULL; COALESCE turns it into 0, which means that no step has
        // run.
        int done = (int)sql.First<long>("SELECT COALESCE(MAX(step), 0) FROM schema_steps");
        // Checked before any step runs, so the tables of a newer version stay as they are.
        if (done > steps.Length)
            throw new NotSupportedException($"The database is from a newer version (schema {done}; this one knows {steps.Length}).");
        // A new database has done = 0 and starts at step 1. When done equals the number of steps,
        // the loop does not run at all.
        for (int step = done + 1; step <= steps.Length; step++)
        {
            sql.Execute(steps[step - 1]);
            // Goes through the same Sql as the step, so in the caller's transaction the tables and
            // their number are kept or rolled back together.
            sql.Execute("INSERT INTO schema_steps (step) VALUES (@step)", new { step });
        }
    }
}
