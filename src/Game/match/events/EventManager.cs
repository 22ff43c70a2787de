namespace Sevens.Match;

/// <summary>
/// The global event bus ("goal", "pass", "kickOff"), which decouples the match from sound, cameras and effects.
/// Subscribe in <c>OnEnabled</c> with a method, not a lambda, and unsubscribe in <c>OnDisabled</c>.
/// </summary>
public sealed class EventManager
{
    public const int maxFields = 10;

    private static readonly GameSlot<EventManager?> eventManager = new();
    private static readonly GameSlot<Dictionary<string, bool>> activeListeners = new(() => []);

    private static readonly GameSlot<Action<string, EventData>?> witness = new();

    private readonly Dictionary<string, EventDataConstruct> eventDictionary = [];
    private readonly EventData[] eventData = new EventData[maxFields];
    private int counter;

    private EventManager()
    {
        for (int i = 0; i < maxFields; i++)
            eventData[i] = new EventData();
    }

    public static EventManager Instance => eventManager.Value ??= new EventManager();

    /// <summary>Hook that sees every event before its listeners, for recording a match in simulations and tests.</summary>
    public static Action<string, EventData>? Witness { get => witness.Value; set => witness.Value = value; }

    /// <param name="listenerId">Optional id for <see cref="CheckActive"/>; usually empty.</param>
    public static void StartListening(string eventName, Action<EventData> callback, string listenerId = "")
    {
        if (listenerId != "")
            activeListeners.Value[listenerId] = true;
        var events = Instance.eventDictionary;
        if (!events.TryGetValue(eventName, out var listeners))
            events[eventName] = listeners = new EventDataConstruct();
        listeners.Add(callback);
    }

    public static void StopListening(string eventName, Action<EventData> callback, string listenerId = "")
    {
        if (listenerId != "")
            activeListeners.Value[listenerId] = false;
        if (eventManager.Value != null && eventManager.Value.eventDictionary.TryGetValue(eventName, out var listeners))
            listeners.Remove(callback);
    }

    /// <summary>Calls all listeners synchronously. They may raise further events.</summary>
    public static void TriggerEvent(
        string eventName, GamePlayer? gamePlayer = null, int intData = 0, Vector3 vector3Data = default, float floatData = 0, Human? human = null)
        => TriggerEvent(eventName, Instance.GetEventData(gamePlayer, intData, vector3Data, floatData: floatData, human: human));

    /// <param name="data">From <see cref="GetEventData"/>.</param>
    public static void TriggerEvent(string eventName, EventData data)
    {
        witness.Value?.Invoke(eventName, data);
        if (Instance.eventDictionary.TryGetValue(eventName, out var listeners))
            listeners.Invoke(eventName, data);
    }

    /// <summary>Whether the listener with that id is subscribed now.</summary>
    public static bool CheckActive(string listenerId) => activeListeners.Value.GetValueOrDefault(listenerId);

    /// <summary>Fills the next of ten pooled records, so that raising an event does not allocate.</summary>
    public EventData GetEventData(
        GamePlayer? gamePlayer = null, int intData = 0, Vector3 vector3Data = default, Transform? transform = null, string stringData = "", float floatData = 0, Human? human = null)
    {
        counter = (counter + 1) % maxFields;
        var data = eventData[counter];
        data.gamePlayer = gamePlayer;
        data.intData = intData;
        data.vector3Data = vector3Data;
        data.transform = transform;
        data.stringData = stringData;
        data.floatData = floatData;
        data.human = human;
        return data;
    }
}
