/*
 * Keeps the known players as one JSON list in the preferences, with HublineID telling the entries
 * apart. CachePlayer loads the whole list, replaces or appends one entry and stores all of it
 * again. Lookups parse the stored text on each call, so changing a returned player does not change
 * the cache.
 */
namespace Sevens.Backend;

/// <summary>A <see cref="KvPlayer"/> as stored in the local cache, including credentials.</summary>
public sealed class KvCachePlayer : KvSerializable
{
    /// <summary>
    /// Used without KeyForBackend, so unlike the matches, the players share one list across
    /// backends.
    /// </summary>
    private const string PREFS_KEY_PLAYERS = "players";

    public string Username = "";
    public string HublineID = "";
    public string HublineSecret = "";
    public string DisplayName = "";
    public string FBTokenString = "";
    public string FBID = "";
    public string SteamID = "";
    public string AppleID = "";
    public string firebaseToken = "";

    /// <summary>True if a player has been cached on this machine before.</summary>
    public static bool HasCachedData() => PersistenceUtils.HasKey(PREFS_KEY_PLAYERS);

    public static KvCachePlayerList GetCachedPlayers() => KvCache.Load<KvCachePlayerList>(PREFS_KEY_PLAYERS);

    public static KvCachePlayer? GetCachedPlayer(string playerID) => GetCachedPlayers().Players.Find(player => player.HublineID == playerID);

    public static void CachePlayer(KvPlayer player)
    {
        var list = GetCachedPlayers();
        KvCache.Put(list.Players, player.GetCache(), known => known.HublineID == player.hublineID);
        KvCache.Store(PREFS_KEY_PLAYERS, list);
    }

    public override string ToString() => $"{{{Username}({HublineID})}}";
}
