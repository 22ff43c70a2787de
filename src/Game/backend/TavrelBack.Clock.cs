namespace Sevens.Backend;

// The server's clock. Energy, offers and seasons go by it, so that nobody gains by changing the device's clock.
public sealed partial class TavrelBack
{
    private DateTime? serverTimeOnRef;
    private double gameTimeOnRef;

    /// <summary>The server's time as far as it is known, else the device's. In UTC, without a mark that says so.</summary>
    public DateTime GetServerDateTimeNow() =>
        serverTimeOnRef?.AddSeconds(Time.RealNow - gameTimeOnRef) ?? DateTime.SpecifyKind(Time.UtcNow, DateTimeKind.Unspecified);

    /// <summary>The server has just told the time, in milliseconds since 1970; 0 when it knows none.</summary>
    public void MarkReferenceTime(long serverTime_msSinceEpoch)
    {
        serverTimeOnRef = serverTime_msSinceEpoch > 0 ? new DateTime(1970, 1, 1).AddMilliseconds(serverTime_msSinceEpoch) : null;
        gameTimeOnRef = Time.RealNow;
    }
}
