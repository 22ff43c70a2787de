namespace Sevens.Backend;

/// <summary>Settings of the game that the server can change.</summary>
public sealed class KvGameConfig(string name, string dataJson)
{
    public readonly string DataJson = dataJson;

    public string Name { get; } = name;

    public override string ToString() => $"{{{Name}}}: {DataJson}";
}
