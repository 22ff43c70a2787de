using System.Threading.RateLimiting;

namespace Sevens.Server;

/// <summary>The rates of service.json, counted by this process alone.</summary>
internal sealed class RateLimits(Rates rates) : IDisposable
{
    private readonly PartitionedRateLimiter<string>? calls = rates.CallsPerSecond == 0 ? null : PartitionedRateLimiter.Create<string, string>(key =>
        RateLimitPartition.GetTokenBucketLimiter(key, _ => new TokenBucketRateLimiterOptions
        {
            TokenLimit = Math.Max(rates.CallsInABurst, rates.CallsPerSecond),
            TokensPerPeriod = rates.CallsPerSecond,
            ReplenishmentPeriod = TimeSpan.FromSeconds(1),
        }));

    private readonly PartitionedRateLimiter<string>? accounts = InWindow(rates.AccountsPerHour, TimeSpan.FromHours(1));
    private readonly PartitionedRateLimiter<string>? logIns = InWindow(rates.LogInsPerMinute, TimeSpan.FromMinutes(1));

    /// <summary>Counts the call. One without a session counts against its address as if that were a session.</summary>
    /// <param name="operation">Null for the health check and for unknown requests.</param>
    public bool Allows(Operation? operation, string? session, string address)
    {
        var ofAddress = operation?.Request == typeof(CreatePlayerRequest) ? accounts
            : operation?.Request.IsAssignableTo(typeof(ILogInRequest)) == true ? logIns
            : null;
        return Take(calls, session == null ? "address " + address : "session " + session) && Take(ofAddress, address);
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
