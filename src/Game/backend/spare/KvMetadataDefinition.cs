/*
 * Carries one catalogue entry from GetMetadataDefinitions to its callback; the custom data stays
 * JSON text, which a reader has to parse itself.
 */
namespace Sevens.Backend;

/// <summary>A metadata entry of the server's catalogue.</summary>
public sealed class KvMetadataDefinition(string key, string name, List<string> tags, string dataJson)
{
    public readonly string CustomDataJson = dataJson;

    public string Key { get; } = key;
    public string Name { get; } = name;
    public List<string> Tags { get; } = tags;

    public override string ToString() => $"{{{Key}({Name})}}: {CustomDataJson}";
}
