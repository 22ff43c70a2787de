namespace Sevens.Backend;

// What people do in the game. This edition has no service that collects it: it ends in the log.
public sealed partial class TavrelBack
{
    /// <param name="eventName">One of <see cref="KvAnalytics"/>.</param>
    public void AnalyticsLogEvent(string eventName, params KvEventParameter[] parameters) =>
        Log.Info($"[ANALYTICS] {eventName} {string.Join(", ", parameters.AsEnumerable())}".TrimEnd());

    /// <param name="screenClass">"MainMenu", "Ingame" or "Tutorial".</param>
    public void AnalyticsSetCurrentScreen(string screenName, string screenClass)
    {
        if (screenName != "")
            Log.Info($"[ANALYTICS] Screen {screenName} ({screenClass})");
    }
}
