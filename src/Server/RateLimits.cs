using System.Collections.Concurrent;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Connections;

namespace Sevens.Server;

/// <summary>The rates of service.json, counted by this process alone.</summary>
internal sealed class RateLimits(Rates rates) : IDisposable
{
    // When there are more, all are forgotten, and each is accepted again with its next call.
    private const int MostAcceptedSessions = 100_000;

    // Of one address, which many players can share. Each may hold 3 MB: an answer that nobody reads.
    private const int MostConnections = 100;

    private readonly ConcurrentDictionary<string, bool> acceptedSessions = new();

    private readonly PartitionedRateLimiter<string>? calls = rates.CallsPerSecond == 0 ? null : PartitionedRateLimiter.Create<string, string>(key =>
        RateLimitPartition.GetTokenBucketLimiter(key, _ => new TokenBucketRateLimiterOptions
        {
            TokenLimit = Math.Max(rates.CallsInABurst, rates.CallsPerSecond),
            TokensPerPeriod = rates.CallsPerSecond,
            ReplenishmentPeriod = TimeSpan.FromSeconds(1),
        }));

    private readonly PartitionedRateLimiter<string> connections = PartitionedRateLimiter.Create<string, string>(key =>
        RateLimitPartition.GetConcurrencyLimiter(key, _ => new ConcurrencyLimiterOptions { PermitLimit = MostConnections }));

    private readonly PartitionedRateLimiter<string>? accounts = InWindow(rates.AccountsPerHour, TimeSpan.FromHours(1));
    private readonly PartitionedRateLimiter<string>? logIns = InWindow(rates.LogInsPerMinute, TimeSpan.FromMinutes(1));

    /// <summary>
    /// Counts the call against its session if the rules have accepted that before, else against its address.
    /// Otherwise a caller could make up a new token, and so get a new allowance, for each call.
    /// </summary>
    /// <param name="operation">Null for the health check and for unknown requests.</param>
    public bool Allows(Operation? operation, string? session, string address)
    {
        var ofAddress = operation?.Request == typeof(CreatePlayerRequest) ? accounts : operation is { IsLogIn: true } ? logIns : null;
        string caller = session != null && acceptedSessions.ContainsKey(session) ? "session " + session : "address " + address;
        return Take(calls, caller) && Take(ofAddress, address);
    }

    /// <summary>Closes a connection at once when its address has too many.</summary>
    public ConnectionDelegate Connect(ConnectionDelegate next) => async connection =>
    {
        using var lease = connections.AttemptAcquire(NetworkOf((connection.RemoteEndPoint as IPEndPoint)?.Address));
        if (lease.IsAcquired)
            await next(connection);
    };

    /// <summary>The address, or with IPv6 the network: one line has 2^64 addresses there.</summary>
    public static string NetworkOf(IPAddress? address) => address?.GetAddressBytes() is { Length: 16 } bytes && !address.IsIPv4MappedToIPv6
        ? Convert.ToHexString(bytes, 0, 8)
        : $"{address}";

    /// <summary>A call that needs a session has succeeded with this one.</summary>
    public void Accept(string session)
    {
        if (acceptedSessions.TryAdd(session, true) && acceptedSessions.Count > MostAcceptedSessions)
            acceptedSessions.Clear();
    }

    public void Dispose()
    {
        connections.Dispose();
        calls?.Dispose();
        accounts?.Dispose();
        logIns?.Dispose();
    }

    private static bool Take(PartitionedRateLimiter<string>? limiter, string key)
    {
        using var lease = limiter?.AttemptAcquire(key);
        return lease?.IsAcquired ?? true;
    }

    private static PartitionedRateLimiter<string>? InWindow(int most, TimeSpan window) => most == 0 ? null :
        PartitionedRateLimiter.Create<string, string>(key =>
            RateLimitPartition.GetFixedWindowLimiter(key, _ => new FixedWindowRateLimiterOptions { PermitLimit = most, Window = window }));
}
