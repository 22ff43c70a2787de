namespace Sevens.Connection;

/// <summary>What this device keeps to log in again. Each backend has its own id and secret.</summary>
internal static class StoredAccount
{
    public const string PPREFS_HBL_ID = "HublineId";
    public const string PPREFS_HBL_SECRET = "HublineSecret";
    public const string PPREFS_APPLEID = "apple_id";
    public const string PPREFS_APPLEUSERNAME = "apple_username";

    private const string LastPlayerKey = "LastPlayerId";
    private const string ReplacingKey = "ReplacingCaptain";

    public static string Id => Get(PPREFS_HBL_ID);
    public static string Secret => Get(PPREFS_HBL_SECRET);

    /// <summary>The captain's name on the backend that was used last; empty for a new player.</summary>
    public static string LastName => KvCachePlayer.GetCachedPlayer(PersistenceUtils.GetString(LastPlayerKey)) is { HublineID: not "" } player ? player.DisplayName : "";

    /// <summary>
    /// Set while another captain's save is being written over this one. A start that finds it set cannot tell whose save it has,
    /// so it must not use the stored ids.
    /// </summary>
    public static bool IsReplacingCaptain
    {
        get => PersistenceUtils.GetBool(ReplacingKey);
        set => PrefsContainer.Instance.SetInt(ReplacingKey, value ? 1 : 0);
    }

    public static void Store(string id, string secret)
    {
        Set(PPREFS_HBL_ID, id);
        Set(PPREFS_HBL_SECRET, secret);
    }

    /// <summary>Notes who is logged in, so that a backend that is new to him can give him the same name.</summary>
    /// <returns>Whether another account was logged in before.</returns>
    public static bool RememberCurrentPlayer()
    {
        var player = TavrelBack.Instance.CurrentPlayer!;
        bool isAnother = PersistenceUtils.GetString(LastPlayerKey) != player.hublineID;
        TavrelBack.Instance.CachePlayer(player);
        PrefsContainer.Instance.SetString(LastPlayerKey, player.hublineID);
        return isAnother;
    }

    public static string Get(string key) => PersistenceUtils.GetString(TavrelBack.Instance.KeyForBackend(key));

    public static void Set(string key, string value) => PrefsContainer.Instance.SetString(TavrelBack.Instance.KeyForBackend(key), value);
}
