using System.Net;
using Sevens.Server;
using Sevens.Service;

namespace Sevens.Tests;

/// <summary>A real server in the test's process, on 127.0.0.1 with TLS. It outlives <see cref="Game.Reset"/>; its clock only moves when told.</summary>
public sealed class TestServer : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("sevens-server-").FullName;
    private BackendServer? running;
    private int port;

    public TestServer() => Start();

    /// <summary>Begins where a headless game's clock begins.</summary>
    public DateTime Now { get; set; } = new(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    public string Address { get; private set; } = "";

    public string DatabaseFile => Path.Combine(folder, BackendServer.DatabaseFile);

    /// <summary>Makes the running game use this server. Call it after <see cref="Game.Reset"/> and before anything uses the backend.</summary>
    public void Join() => ServiceSettings.Current.serverAddress = Address;

    /// <summary>Again after <see cref="Stop"/>: with the same address and database.</summary>
    public void Start()
    {
        var options = new ServerOptions { Listen = new IPEndPoint(IPAddress.Loopback, port), DataFolder = folder,
            CertificateFile = Certificates.OwnFile(folder) };
        var shipped = options.ReadRuleSettings();
        // No rate limits: a headless game plays minutes in a moment.
        var settings = shipped with { Clock = () => Now,
            Config = shipped.Config with { Rates = new Rates(0, 0, 0, 0), Limits = shipped.Config.Limits with { PasswordRounds = 1000 } } };
        running = Task.Run(() => BackendServer.Start(options, settings)).GetAwaiter().GetResult();
        port = running.EndPoint.Port;
        Address = running.Address.ToString();
    }

    public void Stop()
    {
        if (running is { } server)
            Task.Run(async () => await server.DisposeAsync()).GetAwaiter().GetResult();
        running = null;
    }

    public void Dispose()
    {
        Stop();
        Directory.Delete(folder, recursive: true);
    }
}
