namespace Sevens.Backend;

/// <summary>A definition from the server's catalogue, with data of our own.</summary>
public sealed class KvCustomDefinition(string key, string name, List<string> tags, string dataJson)
{
    public readonly string DataJson = dataJson;

    public string Key { get; } = key;
    public string Name { get; } = name;
    public List<string> Tags { get; } = tags;

    public override string ToString() => $"{{{Key}({Name})}}: {DataJson}";
}
