namespace Sevens.Backend;

/// <summary>A named remote configuration from the server, as JSON.</summary>
public sealed class KvGameConfig(string name, string dataJson)
{
    public readonly string DataJson = dataJson;

    public string Name { get; } = name;

    public override string ToString() => $"{{{Name}}}: {DataJson}";
}
