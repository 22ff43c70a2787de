namespace Sevens.Backend;

/// <summary>Players as they are stored.</summary>
public sealed class KvCachePlayerList : KvSerializable
{
    public List<KvCachePlayer> Players = [];
}
