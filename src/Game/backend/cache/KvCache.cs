namespace Sevens.Backend;

/// <summary>Helpers for the local caches of players and matches, which are stored as JSON in the encrypted preferences.</summary>
internal static class KvCache
{
    /// <summary>Loads a cached list. A missing or corrupt one gives an empty list, since the server can supply it again.</summary>
    public static T Load<T>(string key) where T : KvSerializable, new()
    {
        var list = new T();
        try
        {
            list.FromJsonOverwrite(PersistenceUtils.GetString(key));
        }
        catch (FormatException exception)
        {
            Log.Error($"The remembered \"{key}\" cannot be read and are forgotten: {exception.Message}");
        }

        return list;
    }

    public static void Store(string key, KvSerializable list) => PrefsContainer.Instance.SetString(key, list.ToJson());

    /// <summary>Replaces the matching entry, or appends if there is none.</summary>
    public static void Put<T>(List<T> list, T entry, Predicate<T> isSame)
    {
        int index = list.FindIndex(isSame);
        if (index >= 0)
            list[index] = entry;
        else
            list.Add(entry);
    }
}
