namespace Sevens.Backend;

/// <summary>The one way to services outside: accounts, analytics, adverts, purchases, the server's clock.</summary>
public static class TavrelBack
{
    public static void AnalyticsLogEvent(string eventName) => Log.Info("[ANALYTICS] " + eventName);
}
