namespace Sevens.Backend;

/// <summary>The cache's list of challenge matches.</summary>
public sealed class KvCacheMatchList : KvSerializable
{
    public List<KvCacheMatch> Matches = [];
}
