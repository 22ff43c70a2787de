/*
 * Passes notification commands straight to the backend facade after a start line in the log, with
 * no loading overlay and no answer callbacks. The Firebase token is only read here; OnCreated
 * fills it once.
 */
namespace Sevens.DevTools;

// The tabs "Notifications" and "Analytics".
public sealed partial class BackendTester
{
    private static readonly TimeSpan reminderDelay = TimeSpan.FromSeconds(5);

    /// <summary>
    /// Holds what the facade had when the console was created, with null turned into an empty
    /// string. A token that arrives later is not seen here.
    /// </summary>
    private string myFirebaseToken = "";

    private static bool isFirebaseInitialized => Back.isFirebaseInitialized;

    /// <summary>The facade sends nothing.</summary>
    public void SendPushNotification()
    {
        Say("SendPushNotification");
        var receiver = new PlayerInfoAux { notificationToken = ServiceSettings.Current.testPushToken, appInternalVersion = 0 };
        Back.SendPushNotification(receiver, "HOLA", "KEHACÉ?", new KvPushNotificationPayloadData { match_id = "test_match_id" });
    }

    /// <summary>Only says whether there is a token.</summary>
    public void RegisterNotificationToken()
    {
        Say("RegisterNotificationToken");
        BackLogger.Log(isFirebaseInitialized ? "Token: " + (myFirebaseToken != "" ? "present" : "none") : "Firebase not initialized");
    }

    public void ScheduleLocalNotification()
    {
        Say("ScheduleLocalNotification");
        Back.ScheduleLocalNotification(reminderDelay, "Vandel Stars", "Come check this out");
    }

    public void ScheduleAllLocalNotifications() => ScheduleLocalNotification();

    public void CancelAllLocalNotifications()
    {
        Say("CancelAllLocalNotifications");
        Back.CancelAllLocalNotifications();
    }

    /// <summary>The engine logs both errors and goes on.</summary>
    public void OnForceCrashBtn()
    {
        const string warning = "About to force crash...";
        BackLogger.Log(warning);
        // Both log entries are written before the two errors are provoked, so they come first in
        // the log.
        Back.CrashLog(warning);
        Scenes.Load("inexisting");
        ForceCrash.Raise();
    }
}
