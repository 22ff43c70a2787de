/*
 * Measures how many calls a second the server answers, and how fast, by starting it as separate
 * processes and playing against them over the network. Measure prepares a temporary folder and a
 * database, starts the servers, waits for their addresses, fills the score board and then hands
 * over to Load. Load runs the Callers side by side on one shared clock and merges their times into
 * the result. Servers, schema and folder are removed in a finally block, so a failed run cleans up
 * as well.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;
using Sevens.Server;
using Sevens.Service;

namespace Sevens.Measure.Budgets;

/// <summary>
/// A server process on 127.0.0.1 under load, with TLS and without rate limits.
/// With SEVENS_TEST_DATABASE: two processes on that PostgreSQL, in a schema that is dropped afterwards.
/// </summary>
public sealed class ServerLoad : IBudget
{
    /// <summary>
    /// A caller waits for each answer before its next call, so at most 32 calls are under way at
    /// once.
    /// </summary>
    private const int Callers = 32;
    private const int PlayersOnBoard = 30_000;

    /// <summary>
    /// Calls begun during the warm-up put load on the server but are not timed.
    /// </summary>
    private static readonly TimeSpan warmUp = TimeSpan.FromSeconds(2), length = TimeSpan.FromSeconds(10);

    public string Name => "server";
    public string Limit => "1000 calls a second, 99 % within 150 ms, no error";

    public string Measure()
    {
        // The schema name is new for each run and holds only letters, digits and an underscore, so
        // the SQL below can use it unquoted.
        string folder = Directory.CreateTempSubdirectory("sevens").FullName, schema = $"load_{Guid.NewGuid():N}";
        // Null selects SQLite. Otherwise the search path sends unqualified table names to the
        // schema of this run, here and in the servers, which get the same string.
        string? postgres = Environment.GetEnvironmentVariable("SEVENS_TEST_DATABASE") is { Length: > 0 } given ? $"{given};Search Path={schema}" : null;
        using Database database = postgres == null ? new SqliteDatabase(Path.Combine(folder, BackendServer.DatabaseFile)) : new PostgresDatabase(postgres);
        var servers = new List<Process>();
        try
        {
            // PostgreSQL does not create a schema just because the search path names it.
            if (postgres != null)
                database.Write(sql => sql.Execute($"CREATE SCHEMA {schema}"));
            WriteConfigWithoutRates(folder);
            for (int i = postgres == null ? 1 : 2; i > 0; i--)
                servers.Add(StartServer(folder, postgres));
            // Blocks until each server has printed its address, so no caller connects too early.
            var addresses = servers.ConvertAll(ReadAddress);
            FillBoard(database);
            if (postgres != null) // autovacuum would do this within a minute; until then index-only scans of the board do not work
                database.Read(sql => sql.Execute("VACUUM ANALYZE board, players"));
            return $"{Load(addresses).GetAwaiter().GetResult()} on {(postgres == null ? "SQLite" : "PostgreSQL")}";
        }
        finally
        {
            // The order matters: the servers must have ended before their schema and folder go,
            // and the schema is dropped while the database is still open.
            foreach (var server in servers)
            {
                server.Kill();
                server.WaitForExit();
            }

            if (postgres != null)
                database.Write(sql => sql.Execute($"DROP SCHEMA IF EXISTS {schema} CASCADE"));
            // Closes the database before the folder with the SQLite file is deleted. The using
            // statement disposes it once more on leaving, so Dispose must bear a second call.
            database.Dispose();
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void WriteConfigWithoutRates(string folder)
    {
        // Replaces only the rates and keeps the other settings. The copy goes to the folder that
        // the servers get as --data.
        var config = JsonNode.Parse(File.ReadAllText(Path.Combine(ServerOptions.FindContent(), "Service", "service.json")))!;
        config["rates"] = JsonNode.Parse(Wire.Write(new Rates(0, 0, 0, 0)));
        File.WriteAllText(Path.Combine(folder, "service.json"), config.ToJsonString());
    }

    private static Process StartServer(string folder, string? postgres)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Sevens.Server.dll");
        // Port 0 lets the system pick a free port, so two servers can run side by side;
        // ReadAddress finds out which one it was.
        var start = new ProcessStartInfo("dotnet", [program, "--listen", "127.0.0.1:0", "--data", folder, "--certificate", Certificates.OwnFile(folder)]);
        start.RedirectStandardOutput = true;
        start.Environment["SEVENS_DATABASE"] = postgres;
        return Process.Start(start)!;
    }

    private static ServerAddress ReadAddress(Process server)
    {
        while (server.StandardOutput.ReadLine() is { } line)
        {
            // A line such as ./play --server "ADDRESS" splits at its quotes into three parts, the
            // middle one being the address. Other lines are skipped.
            if (line.Split('"') is not ["./play --server ", var address, _])
                continue;
            _ = server.StandardOutput.ReadToEndAsync(); // drain its output: a full pipe would block the server
            return ServerAddress.Parse(address);
        }

        throw new InvalidOperationException("The server ended before it printed its address.");
    }

    /// <summary>
    /// The number n also serves as login time, from which the score is taken: player 5001 gets 5001
    /// % 5000 = 1. So 30,000 players share 5000 scores, six on each. Text runs once, so these rows
    /// have the same profile.
    /// </summary>
    private static void FillBoard(Database database) => database.Write(sql => sql.Execute("""
        WITH RECURSIVE numbers (n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM numbers WHERE n < @PlayersOnBoard)
        INSERT INTO players (id, secret_hash, user_name, display_name, logged_in_at) SELECT 'load' || n, 'none', 'Player_' || n, 'Player', n FROM numbers;
        INSERT INTO board (player, score, profile) SELECT id, logged_in_at % 5000, @profile FROM players WHERE secret_hash = 'none';
        """, new { PlayersOnBoard, profile = Text(700) }));

    private static async Task<string> Load(List<ServerAddress> servers)
    {
        // Deals the callers out in turn, 16 to each of two servers. Their accounts exist before
        // the clock starts.
        var callers = await Task.WhenAll(Enumerable.Range(0, Callers).Select(i => Caller.Join(servers[i % servers.Count])));
        var clock = Stopwatch.StartNew();
        await Task.WhenAll(callers.Select(caller => Task.Run(() => caller.Play(clock))));
        var times = callers.SelectMany(caller => caller.Milliseconds).Order().ToList();
        // With 12,000 timed calls in 10 s this gives 1200 calls a second, and the sorted time at
        // index 11,880 as the 99 % figure.
        return FormattableString.Invariant(
            $"{times.Count / length.TotalSeconds:0} calls a second, 99 % within {times[times.Count * 99 / 100]:0} ms, {callers.Sum(caller => caller.Errors)} errors");
    }

    // Random, so that no database compresses it and no save equals the last.
    private static string Text(int letters) => Random.Shared.GetHexString(letters);

    /// <summary>Two accounts on one connection: the first challenges, the second answers.</summary>
    private sealed class Caller(ServerClient client, LoggedIn own, LoggedIn rival)
    {
        public List<double> Milliseconds { get; } = [];
        /// <summary>
        /// Counts failed calls of the whole run, warm-up included, unlike Milliseconds.
        /// </summary>
        public int Errors { get; private set; }

        public static async Task<Caller> Join(ServerAddress server)
        {
            var client = new ServerClient(server);
            return new Caller(client, await NewAccount(), await NewAccount());

            async Task<LoggedIn> NewAccount() => ((CreatedPlayer)(await client.Send(new CreatePlayerRequest("Caller", "Caller"), null)).Answer!).LoggedIn;
        }

        /// <summary>Sends rounds of 20 calls, in the mix that real players produce.</summary>
        public async Task Play(Stopwatch clock)
        {
            // Checked only between rounds, so the last round runs past the end and keeps up the
            // load until the timed span is over.
            while (clock.Elapsed < warmUp + length)
            {
                for (int i = 0; i < 2; i++)
                {
                    for (int j = 0; j < 6; j++)
                        await Call(new GetNewsRequest(), own);
                    await Call(new SetPlayerDataRequest("Progress", Text(8192)), own);
                    await Call(new SetPlayerDataRequest("Customization", Text(1024)), own);
                }

                await Call(new GetScorePageRequest("CHALLENGE", Random.Shared.Next(1, 1499)), own);
                var match = await Call(new CreateMatchRequest("CHALLENGE", rival.PlayerId, Text(1200)), own) as MatchView;
                await Call(new GetPlayerMatchesRequest(), own);
                string result = Text(1200);
                await Call(new SubmitTurnRequest(match?.Id ?? "", result, Completed: true, result), rival);
            }

            client.Dispose();

            async Task<object?> Call(IRequest request, LoggedIn caller)
            {
                var began = clock.Elapsed;
                var reply = await client.Send(request, caller.Session);
                // The start decides: a call begun at 11.9 s and answered at 12.3 s counts with its
                // full 400 ms, so slow calls at the end are not lost.
                if (began >= warmUp && began < warmUp + length)
                    Milliseconds.Add((clock.Elapsed - began).TotalMilliseconds);
                Errors += reply.Error == null ? 0 : 1;
                return reply.Answer;
            }
        }
    }
}
