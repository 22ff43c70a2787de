using System.Collections.Concurrent;
using System.Threading.RateLimiting;

namespace Sevens.Server;

/// <summary>The rates of service.json, counted by this process alone.</summary>
internal sealed class RateLimits(Rates rates) : IDisposable
{
    // When there are more, all are forgotten, and each is accepted again with its next call.
    private const int MostAcceptedSessions = 100_000;

    private readonly ConcurrentDictionary<string, bool> acceptedSessions = new();

    private readonly PartitionedRateLimiter<string>? calls = rates.CallsPerSecond == 0 ? null : PartitionedRateLimiter.Create<string, string>(key =>
        RateLimitPartition.GetTokenBucketLimiter(key, _ => new TokenBucketRateLimiterOptions
        {
            TokenLimit = Math.Max(rates.CallsInABurst, rates.CallsPerSecond),
            TokensPerPeriod = rates.CallsPerSecond,
            ReplenishmentPeriod = TimeSpan.FromSeconds(1),
        }));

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

    /// <summary>A call that needs a session has succeeded with this one.</summary>
    public void Accept(string session)
    {
        if (acceptedSessions.TryAdd(session, true) && acceptedSessions.Count > MostAcceptedSessions)
            acceptedSessions.Clear();
    }

    public void Dispose()
    {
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
