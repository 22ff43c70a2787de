namespace Sevens.Match;

/// <summary>
/// Tells whoever wants to know what happened: "goal", "pass", "kickOff". Sound, cameras and effects live from it,
/// and the match needs to know none of them. Listeners subscribe in <c>OnEnabled</c> with a method of their own,
/// not a lambda, and leave in <c>OnDisabled</c>.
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

    /// <summary>Hears every event before its listeners do: whoever writes down the course of a match.</summary>
    public static Action<string, EventData>? Witness { get => witness.Value; set => witness.Value = value; }

    /// <param name="listenerId">A name for others to ask with <see cref="CheckActive"/>; usually empty.</param>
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

    /// <summary>Runs all listeners inside the call. They may raise events of their own.</summary>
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

    /// <summary>One of ten records in turn, so that raising an event costs no memory.</summary>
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
