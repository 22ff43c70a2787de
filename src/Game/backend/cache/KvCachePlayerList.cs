namespace Sevens.Backend;

/// <summary>The cache's list of players.</summary>
public sealed class KvCachePlayerList : KvSerializable
{
    public List<KvCachePlayer> Players = [];
}
