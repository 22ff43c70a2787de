/*
 * Gives each test its own temporary folder, its own clock and, on request, its own PostgreSQL
 * schema. The open methods build backends on Settings, whose clock reads Now at each call, so
 * moving Now moves time for all of them. Keep records what was opened, and DisposeAsync closes it
 * before the storage goes.
 */
using System.Collections.Concurrent;

namespace Sevens.ServiceTests;

/// <summary>An empty database, a clock that only moves when told, and the backends that a test opens on them.</summary>
public sealed class Bench : IAsyncDisposable
{
    /// <summary>
    /// Read from the content folder once per process; each bench derives its own copy with changed
    /// rates and password rounds.
    /// </summary>
    private static readonly RuleSettings shipped = RuleSettings.FromContent(ServerOptions.FindContent());

    private readonly ConcurrentStack<object> opened = new();
    private readonly string schema = $"test_{Guid.NewGuid():N}";
    private readonly string? postgres;

    /// <param name="onPostgres">Servers use a new schema in SEVENS_TEST_DATABASE, in place of SQLite.</param>
    public Bench(bool onPostgres = false)
    {
        var config = shipped.Config with { Rates = new Rates(0, 0, 0, 0), Limits = shipped.Config.Limits with { PasswordRounds = 1000 } };
        Settings = shipped with { Config = config, Clock = () => Now, Log = Log.Enqueue };
        postgres = onPostgres ? $"{PostgresTheoryAttribute.ConnectionString};Search Path={schema}" : null;
        OnPostgres($"CREATE SCHEMA {schema}");
    }

    /// <summary>A Thursday.</summary>
    public DateTime Now { get; set; } = new(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    public string Folder { get; } = Directory.CreateTempSubdirectory("sevens-service-").FullName;
    public ConcurrentQueue<string> Log { get; } = new();
    public RuleSettings Settings { get; set; }

    /// <summary>
    /// Port 0 lets the system pick a free one, so the address has to be taken from the started
    /// server. Folder and schema stay the same at each read, so two servers of one bench share
    /// their data.
    /// </summary>
    public ServerOptions Options => new() { Listen = new IPEndPoint(IPAddress.Loopback, 0), DataFolder = Folder, ConnectionString = postgres };

    public BackendRules InMemory() => Keep(EmbeddedBackend.OpenInMemory(Settings));

    public BackendRules OnFile() => Keep(EmbeddedBackend.OpenFile(Folder, Settings)!);

    public async Task<BackendServer> Server(ServerOptions? options = null) => Keep(await BackendServer.Start(options ?? Options, Settings));

    public ServerClient ClientOf(ServerAddress address) => Keep(new ServerClient(address));

    public async Task<ServerClient> OverHttp() => ClientOf((await Server()).Address);

    public async ValueTask DisposeAsync()
    {
        // A stack is walked from the newest entry, so a client is closed before the server it
        // talks to. Schema and folder go last, when nothing opened here uses them any more.
        foreach (object it in opened)
        {
            if (it is IAsyncDisposable server)
                await server.DisposeAsync();
            (it as IDisposable)?.Dispose();
        }

        OnPostgres($"DROP SCHEMA {schema} CASCADE");
        Directory.Delete(Folder, recursive: true);
    }

    private T Keep<T>(T it) where T : class
    {
        opened.Push(it);
        return it;
    }

    private void OnPostgres(string statement)
    {
        // Without PostgreSQL the connection is null, which a using declaration accepts, and the
        // statement is skipped.
        using var database = postgres == null ? null : new PostgresDatabase(postgres);
        database?.Write(sql => sql.Execute(statement));
    }
}

/// <summary>Skipped unless SEVENS_TEST_DATABASE holds a PostgreSQL connection string. .ci/run sets it.</summary>
public sealed class PostgresTheoryAttribute : TheoryAttribute
{
    /// <summary>
    /// A null Skip lets the theory run; an empty variable counts as unset.
    /// </summary>
    public PostgresTheoryAttribute() => Skip = string.IsNullOrEmpty(ConnectionString) ? "SEVENS_TEST_DATABASE is not set." : null;

    public static string? ConnectionString => Environment.GetEnvironmentVariable("SEVENS_TEST_DATABASE");
}
