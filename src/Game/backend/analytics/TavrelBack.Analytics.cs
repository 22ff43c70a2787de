namespace Sevens.Backend;

// Analytics events and crash breadcrumbs. What comes before analytics is ready waits in memory.
public sealed partial class TavrelBack
{
    /// <summary>A scene that runs without Init never gets ready; later events are dropped there.</summary>
    private const int MostQueuedEvents = 1000;

    private readonly List<AnalyticsEventData> analyticsQueuedEvents = [];
    private Func<KvEventParameter[]>? getCommonEventParametersFunction;
    private string queuedScreenName = "", queuedScreenClass = "", firebaseAnalyticsUserIdToSetOnInitialize = "";

    /// <summary>Null before Init: no file is written then.</summary>
    public Journals? Journals { get; private set; }

    /// <summary>Analytics is ready.</summary>
    public bool isFirebaseInitialized { get; private set; }

    /// <summary>A step of Init, which does not wait for it.</summary>
    public void StartAnalytics() => Background.After(0, () =>
    {
        if (isFirebaseInitialized)
            return;
        var journal = OpenJournals().Analytics;
        isFirebaseInitialized = true;
        if (firebaseAnalyticsUserIdToSetOnInitialize != "")
            AnalyticsSetUserId(firebaseAnalyticsUserIdToSetOnInitialize);
        AnalyticsLogQueuedEvents();
        journal.Add("signed in anonymously");
        BackLogger.Log("[FIREBASE] User signed in successfully: anonymous (local)");
    });

    /// <param name="eventName">One of <see cref="KvAnalytics"/>.</param>
    public void AnalyticsLogEvent(string eventName, params KvEventParameter[] ptEventParms)
    {
        if (!isFirebaseInitialized)
        {
            BackLogger.Log("[ANALYTICS] Event not logged. Firebase not initialized yet. Queuing event.");
            AnalyticsQueueEvent(eventName, ptEventParms);
            return;
        }

        var parameters = ptEventParms.Concat(getCommonEventParametersFunction?.Invoke() ?? []).Select(ConvertToFirebaseEventParameter);
        Journals!.Analytics.Add($"event {eventName} {string.Join(", ", parameters)}".TrimEnd());
    }

    public void AnalyticsSetUserId(string analyticsUserId)
    {
        if (!isFirebaseInitialized)
        {
            BackLogger.Log("[ANALYTICS] Set user id - Firebase not initialized yet.");
            firebaseAnalyticsUserIdToSetOnInitialize = analyticsUserId;
            return;
        }

        Journals!.Analytics.Add("user " + analyticsUserId);
        Journals.Crashes.Add("user " + analyticsUserId);
    }

    /// <param name="screenClass">"MainMenu", "Ingame" or "Tutorial".</param>
    public void AnalyticsSetCurrentScreen(string? screenName, string screenClass)
    {
        if (!isFirebaseInitialized)
        {
            BackLogger.Log("[ANALYTICS] SetCurrentScreen not applied - Firebase not initialized yet. Queuing screen.");
            queuedScreenName = screenName ?? "";
            queuedScreenClass = screenClass;
        }
        else if (!string.IsNullOrEmpty(screenName))
        {
            Journals!.Analytics.Add($"screen {screenName} ({screenClass})");
        }
    }

    /// <summary>The getter is asked whenever an event is sent; its parameters follow the event's own.</summary>
    public void AnalyticsSetCommonEventParametersGetterFunction(Func<KvEventParameter[]> getter) => getCommonEventParametersFunction = getter;

    /// <summary>A breadcrumb for the crash journal: what the program was about to do. No secrets.</summary>
    public void CrashLog(string message)
    {
        Log.Info("[CRASHLOG] " + message);
        Journals?.Crashes.Add(message);
    }

    private void AnalyticsQueueEvent(string eventName, KvEventParameter[] ptEventParms)
    {
        if (analyticsQueuedEvents.Count < MostQueuedEvents)
            analyticsQueuedEvents.Add(new AnalyticsEventData(eventName, ptEventParms));
    }

    private void AnalyticsLogQueuedEvents()
    {
        AnalyticsSetCurrentScreen(queuedScreenName, queuedScreenClass);
        foreach (var waiting in analyticsQueuedEvents)
            AnalyticsLogEvent(waiting.eventName, waiting.ptEventParms);
        analyticsQueuedEvents.Clear();
    }

    private static string ConvertToFirebaseEventParameter(KvEventParameter parameter) =>
        parameter.IsDouble ? $"{parameter.Name} = {parameter.DoubleValue}"
        : parameter.IsLong ? $"{parameter.Name} = {parameter.LongValue}"
        : parameter.IsInt ? $"{parameter.Name} = {parameter.IntValue}"
        : $"{parameter.Name} = {parameter.StringValue}";

    private Journals OpenJournals()
    {
        Journals ??= new Journals();
        Log.ErrorListener = Journals.Crashes.Add;
        return Journals;
    }

    private void ReportAttribution(string report) => Journals?.Analytics.Add("attribution " + report);

    private sealed record AnalyticsEventData(string eventName, KvEventParameter[] ptEventParms);
}
