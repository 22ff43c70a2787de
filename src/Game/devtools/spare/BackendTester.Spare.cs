namespace Sevens.DevTools;

// Operations of the backend console to which no button leads.
public sealed partial class BackendTester
{
    public KvMatch? GetPTMatchFromList(string matchId) => matchesListElementMap.GetValueOrDefault(matchId)?.Match;

    public void MarkMatchAsInvalid(KvMatch? match) => match?.FlagOutdated();

    // These two are for a push service. Our backend has none: its news go to the facade, which logs them itself.
    public void OnTokenReceived(object? sender, string token)
    {
        BackLogger.Log("[FIREBASE] - Received Registration Token");
        myFirebaseToken = token;
    }

    public void OnMessageReceived(object? sender, PushMessage? message)
    {
        if (message != null)
            BackLogger.Log("[FIREBASE] - Received a new message from: " + message.From);
    }
}
