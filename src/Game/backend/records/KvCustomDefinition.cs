namespace Sevens.Backend;

/// <summary>A custom entry of the server's catalogue, with game-specific JSON.</summary>
public sealed class KvCustomDefinition(string key, string name, List<string> tags, string dataJson)
{
    public readonly string DataJson = dataJson;

    public string Key { get; } = key;
    public string Name { get; } = name;
    public List<string> Tags { get; } = tags;

    public override string ToString() => $"{{{Key}({Name})}}: {DataJson}";
}
