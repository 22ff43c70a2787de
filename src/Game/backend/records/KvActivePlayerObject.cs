namespace Sevens.Backend;

/// <summary>A recently active player, with score and profile JSON.</summary>
public sealed class KvActivePlayerObject(string hublineID, string userName, string displayName, int score, string dataJson)
{
    public string HublineID = hublineID;
    public string UserName = userName;
    public string DisplayName = displayName;
    public int Score = score;
    public string DataJson = dataJson;

    public override string ToString() => $"{{{HublineID}({UserName}, {Score}, {DataJson})}}";
}
