namespace Sevens.Backend;

/// <summary>A value that the cloud keeps for a player.</summary>
public sealed record KvPlayerData(string Key, string JsonValue);
