namespace Sevens.Backend;

/// <summary>The date as the server writes it.</summary>
public sealed class KvGameServerInfoDateData
{
    public string date = "";
    public int timezone_type;
    public int timezone;
}
