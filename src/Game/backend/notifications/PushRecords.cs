namespace Sevens.Backend;

/// <summary>A push message. It carries only its sender.</summary>
public sealed record PushMessage(string From);

public sealed class KvPushNotificationPayloadData : KvSerializable
{
    /// <summary>The challenge that the message is about.</summary>
    public string match_id = "";
}
