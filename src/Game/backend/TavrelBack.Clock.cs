namespace Sevens.Backend;

// The server's clock. Energy, offers and seasons go by it, so that nobody gains by changing the device's clock.
public sealed partial class TavrelBack
{
    private double serverTimeOnRef_msSinceEpoch = -1;
    private double gameCurrentTimeOnRef_msSinceStart;

    /// <summary>The server's time as far as it is known, else the device's. In UTC, with <see cref="DateTimeKind.Unspecified"/>.</summary>
    public DateTime GetServerDateTimeNow() => serverTimeOnRef_msSinceEpoch > 0
        ? GetDateTimeFromMSSinceEpoch(serverTimeOnRef_msSinceEpoch + (GetGameCurrentTime_ms() - gameCurrentTimeOnRef_msSinceStart))
        : DateTime.SpecifyKind(Time.UtcNow, DateTimeKind.Unspecified);

    public DateTime GetDateTimeFromMSSinceEpoch(double timeSinceEpoch_ms) => new DateTime(1970, 1, 1).AddMilliseconds(timeSinceEpoch_ms);

    /// <summary>Real time since the program started, whatever the time scale does.</summary>
    public double GetGameCurrentTime_ms() => Time.RealNow * 1000f;

    /// <summary>The server has just told the time, in milliseconds since 1970. With 0 the device's clock holds.</summary>
    public void MarkReferenceTime(long serverTime_msSinceEpoch)
    {
        serverTimeOnRef_msSinceEpoch = serverTime_msSinceEpoch;
        gameCurrentTimeOnRef_msSinceStart = GetGameCurrentTime_ms();
    }
}
