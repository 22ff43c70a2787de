namespace Sevens.Match;

/// <summary>
/// The listeners of one event, in subscription order. The array is copied on write, so a change during dispatch applies
/// from the next dispatch.
/// </summary>
public sealed class EventDataConstruct
{
    private Action<EventData>[] callbacks = [];

    public void Add(Action<EventData> callback) => callbacks = [.. callbacks, callback];

    public void Remove(Action<EventData> callback)
    {
        int place = Array.IndexOf(callbacks, callback);
        if (place >= 0)
            callbacks = [.. callbacks[..place], .. callbacks[(place + 1)..]];
    }

    public void Invoke(string eventName, EventData data)
    {
        foreach (var callback in callbacks)
        {
            if (callback.Target is IMortal { IsAlive: false })
                continue;
            try
            {
                callback(data);
            }
            catch (Exception exception)
            {
                Log.Error($"A listener of \"{eventName}\" failed: {exception}");
            }
        }
    }
}
