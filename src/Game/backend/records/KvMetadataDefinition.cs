namespace Sevens.Backend;

/// <summary>What the server's catalogue says about other things in it.</summary>
public sealed class KvMetadataDefinition(string key, string name, List<string> tags, string dataJson)
{
    public readonly string CustomDataJson = dataJson;

    public string Key { get; } = key;
    public string Name { get; } = name;
    public List<string> Tags { get; } = tags;

    public override string ToString() => $"{{{Key}({Name})}}: {CustomDataJson}";
}
