namespace Sevens.Match;

/// <summary>
/// What an event tells. Records are reused: a listener copies what it needs longer than its call.
/// </summary>
public sealed class EventData
{
    public Human? human;
    public GamePlayer? gamePlayer;
    public Transform? transform;
    public int intData;
    public Vector3 vector3Data;
    public string? stringData;
    public float floatData;
}
