namespace Sevens.Backend;

/// <summary>Says only that something has changed, and who says so.</summary>
public sealed record PushMessage(string From);

public sealed class KvPushNotificationPayloadData : KvSerializable
{
    /// <summary>The challenge that the message is about.</summary>
    public string match_id = "";
}
