namespace Sevens.Backend;

/// <summary>One key and JSON value of a player's cloud storage.</summary>
public sealed record KvPlayerData(string Key, string JsonValue);
