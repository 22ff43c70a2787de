namespace Sevens.Backend;

// Reminders on this machine, and push messages, which are the backend's news.
public sealed partial class TavrelBack
{
    /// <summary>Runs for every push message; chain handlers to it.</summary>
    public Action onMessaggeReceive = () => { };

    /// <summary>The push registration token. Our backend needs none, so it stays null.</summary>
    public string? myFirebaseToken { get; private set; }

    public Reminders Reminders => RoutineHost.Object.Get<Reminders>() ?? RoutineHost.Object.Add<Reminders>();

    public void CancelAllLocalNotifications() => Reminders.CancelAll();

    /// <summary>A failure is only logged.</summary>
    public void ScheduleLocalNotification(TimeSpan delay, string title, string message)
    {
        try
        {
            Reminders.Schedule(delay, title, message);
        }
        catch (ArgumentOutOfRangeException exception)
        {
            BackLogger.Log("OOPS: " + exception.Message);
        }
    }

    public void OnMessageReceived(object? sender, PushMessage? message)
    {
        if (message != null)
            BackLogger.Log("[FIREBASE] - Received a new message from: " + message.From);
        onMessaggeReceive();
    }

    /// <summary>Does nothing: the game asks the backend for news, so no token is needed.</summary>
    public void TryRegisterPushNotificationToken() { }

    /// <summary>Does nothing: the backend itself tells the other player.</summary>
    public void SendPushNotification(PlayerInfoAux? receiverInfo, string title, string text, KvPushNotificationPayloadData? payloadData) { }
}
