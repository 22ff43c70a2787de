using System.Data.Common;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Https;
using Microsoft.Extensions.Hosting;

namespace Sevens.Server;

/// <summary>A running server: the rules behind Kestrel. Tests start one in their own process, with port 0 and a clock of their own.</summary>
public sealed class BackendServer : IAsyncDisposable
{
    /// <summary>Not the game's "backend.db": a server never shares a player's database, even in his folder.</summary>
    public const string DatabaseFile = "server.db";

    private readonly BackendRules rules;
    private readonly RateLimits limits;
    private readonly WebApplication host;
    private readonly X509Certificate2? certificate;
    private ListenOptions listening = null!;

    private BackendServer(ServerOptions options, RuleSettings settings)
    {
        string? certificateFile = options.CertificateFile ?? (IPAddress.IsLoopback(options.Listen.Address) ? null : Certificates.OwnFile(options.DataFolder));
        HttpsConnectionAdapterOptions? tls = null;
        if (certificateFile != null)
        {
            (certificate, var chain) = Certificates.Load(certificateFile);
            tls = new HttpsConnectionAdapterOptions { ServerCertificate = certificate, ServerCertificateChain = chain };
        }

        rules = OpenRules(options, settings);
        limits = new RateLimits(settings.Config.Rates);

        // An empty builder reads no configuration and logs nothing, so no environment variable can open a second port or log a header.
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = Wire.LargestRequest;
            kestrel.Listen(options.Listen, listen =>
            {
                listening = listen;
                listen.Protocols = HttpProtocols.Http1; // HTTP/2 carries 100 requests at once on each connection, and the game does not use it
                if (options.Proxy == null)
                    listen.Use(limits.Connect);
                if (tls != null)
                    listen.UseHttps(tls);
            });
        });
        host = builder.Build();
        if (options.Proxy != null)
            host.UseForwardedHeaders(TrustOnly(options.Proxy));
        host.Run(new RequestHandler(rules, limits, settings.Log).Handle);
    }

    /// <summary>With the port that the system chose, if 0 was asked for.</summary>
    public IPEndPoint EndPoint => listening.IPEndPoint!;

    /// <summary>What players give to "--server".</summary>
    public ServerAddress Address
    {
        get
        {
            var point = new IPEndPoint(Reachable(EndPoint.Address), EndPoint.Port);
            if (certificate == null)
                return new ServerAddress($"http://{point}", null);
            string? pin = Certificates.FingerprintToPin(certificate);
            string? name = pin == null ? Certificates.NameToCall(certificate, point.Address) : null;
            return new ServerAddress($"https://{(name == null ? point : $"{name}:{point.Port}")}", pin);
        }
    }

    /// <exception cref="CannotServeException">The database, the certificate or the port cannot be used.</exception>
    public static async Task<BackendServer> Start(ServerOptions options, RuleSettings settings)
    {
        BackendServer? server = null;
        try
        {
            server = new BackendServer(options, settings);
            await server.host.StartAsync();
            return server;
        }
        catch (Exception fault)
            when (fault is IOException or UnauthorizedAccessException or SocketException or DbException or NotSupportedException or InvalidOperationException)
        {
            if (server != null)
                await server.DisposeAsync();
            throw new CannotServeException($"The server cannot start: {fault.Message}");
        }
    }

    /// <summary>Until SIGTERM or Ctrl+C. Calls that are under way by then end first.</summary>
    public Task WaitForShutdown() => host.WaitForShutdownAsync();

    public async ValueTask DisposeAsync()
    {
        await host.StopAsync();
        await host.DisposeAsync();
        limits.Dispose();
        rules.Dispose();
        certificate?.Dispose();
    }

    // Unlike the game, a server does not set a damaged database aside: its host must decide what becomes of everybody's accounts.
    private static BackendRules OpenRules(ServerOptions options, RuleSettings settings)
    {
        Database database = options.ConnectionString != null
            ? new PostgresDatabase(options.ConnectionString)
            : new SqliteDatabase(Path.Combine(Directory.CreateDirectory(options.DataFolder).FullName, DatabaseFile));
        try
        {
            return new BackendRules(database, settings);
        }
        catch
        {
            database.Dispose();
            throw;
        }
    }

    private static ForwardedHeadersOptions TrustOnly(IPAddress proxy)
    {
        var forwarding = new ForwardedHeadersOptions { ForwardedHeaders = ForwardedHeaders.XForwardedFor };
        forwarding.KnownIPNetworks.Clear(); // as they come, both lists trust all of loopback
        forwarding.KnownProxies.Clear();
        forwarding.KnownProxies.Add(proxy);
        return forwarding;
    }

    // Nobody can connect to "any address": name this machine's address in its network, best one with a gateway.
    private static IPAddress Reachable(IPAddress listened) => !listened.Equals(IPAddress.Any) && !listened.Equals(IPAddress.IPv6Any) ? listened
        : NetworkInterface.GetAllNetworkInterfaces()
            .Where(card => card.OperationalStatus != OperationalStatus.Down)
            .Select(card => card.GetIPProperties())
            .OrderByDescending(card => card.GatewayAddresses.Count)
            .SelectMany(card => card.UnicastAddresses, (_, unicast) => unicast.Address)
            .FirstOrDefault(address => address.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(address), IPAddress.Loopback);
}
