namespace Sevens.Server;

/// <summary>tools/server: runs the backend for people on different machines, until Ctrl+C or SIGTERM.</summary>
internal static class Program
{
    // The rules block their thread while the database works, and the pool would grow too slowly for a burst of calls.
    private const int ReadyThreads = 64;

    private static async Task<int> Main(string[] args)
    {
        try
        {
            if (ServerOptions.Read(args) is not { } options)
                return 0;
            ThreadPool.SetMinThreads(ReadyThreads, ReadyThreads);
            await using var server = await BackendServer.Start(options, options.ReadRuleSettings() with { Log = Log });
            Log($"Listening on {server.EndPoint}, with {(options.ConnectionString == null ? "SQLite in " + options.DataFolder : "PostgreSQL")}.");
            Console.WriteLine(IPAddress.IsLoopback(options.Listen.Address)
                ? "Only this machine can join; --listen 0.0.0.0:PORT lets others in. Join with:"
                : "Pass this line on. Friends outside your network need your public address in it, and the port forwarded:");
            Console.WriteLine($"./play --server \"{server.Address}\""); // the Windows command line knows no single quotes
            await server.WaitForShutdown();
            Log("Stopped.");
            return 0;
        }
        catch (Exception fault) when (fault is FormatException or CannotServeException or IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(fault.Message);
            return 1;
        }
    }

    private static void Log(string line) => Console.WriteLine($"{DateTime.UtcNow:yyyy-MM-dd HH:mm:ss} {line}");
}
