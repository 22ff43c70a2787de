namespace Sevens.Backend;

/// <summary>Lists that are kept among the protected preferences.</summary>
internal static class KvCache
{
    /// <summary>An empty one when there is none. It can always be asked of the server again, so a broken one is forgotten.</summary>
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

    /// <summary>In the place of the one that it succeeds, else at the end.</summary>
    public static void Put<T>(List<T> list, T entry, Predicate<T> isSame)
    {
        int index = list.FindIndex(isSame);
        if (index >= 0)
            list[index] = entry;
        else
            list.Add(entry);
    }
}
