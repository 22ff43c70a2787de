namespace Sevens.DevTools;

/// <summary>The console's test record under the cloud key "Customization".</summary>
public sealed class PlayerData_Customization : KvSerializable
{
    public float timeElapsed;
    public string playerName = "";
}

/// <summary>The console's test record under the cloud key "Progress".</summary>
public sealed class PlayerData_Progress : KvSerializable
{
    public int level, sc, hc;
}

/// <summary>What the console sends when it checks in as an active player.</summary>
public sealed class ActivePlayerData : KvSerializable
{
    public int country;
}
