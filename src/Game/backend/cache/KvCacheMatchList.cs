namespace Sevens.Backend;

/// <summary>Challenge matches as they are stored.</summary>
public sealed class KvCacheMatchList : KvSerializable
{
    public List<KvCacheMatch> Matches = [];
}
