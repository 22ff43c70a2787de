namespace Sevens.Match;

// Types without behaviour that no scene uses.

public sealed class GameEventManager;

public sealed class TeamManagement : Component;

/// <summary>A game mode's display name and text key.</summary>
public sealed class Modo
{
    public string nombre = "";
    public string key = "";
}

/// <summary>A list of texts, stored as JSON.</summary>
public sealed class MatchParse : KvSerializable
{
    public string[] array = [];
}
