namespace Sevens.Match;

/// <summary>The payload of an event. Instances are pooled, so a listener must copy what it needs after its call.</summary>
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
