namespace Sevens.App;

/// <summary>Persistent settings and flags by key. Keys that hold credentials are stored in the encrypted preferences automatically.</summary>
public static class PersistenceUtils
{
    // The id is no secret, but it must lie in the same file as its secret: if only one of two files could be written, the pair would be lost.
    private static readonly string[] secrets = ["HublineId", "HublineSecret", "apple_id", "players", "matches", OwnSocialLibrary.TokenKey];

    public static void DeleteAll()
    {
        Preferences.DeleteAll();
        Preferences.Protected.DeleteAll();
    }

    public static void DeleteKey(string key)
    {
        Preferences.Delete(key);
        Preferences.Protected.Delete(key);
    }

    /// <summary>
    /// Deletes the key's variants for all backends (see <see cref="TavrelBack.KeyForBackend"/>), apart from
    /// <paramref name="except"/>.
    /// </summary>
    public static void DeleteForEveryBackend(string key, string? except = null)
    {
        foreach (string stored in Preferences.Keys.Concat(Preferences.Protected.Keys).Where(stored => WithoutBackend(stored) == key && stored != except).ToList())
            DeleteKey(stored);
    }

    public static bool HasKey(string key) => Preferences.Has(key) || Preferences.Protected.Has(key);

    public static int GetInt(string key, int absent = 0) => Preferences.GetInt(key, absent);

    public static float GetFloat(string key, float absent = 0) => Preferences.GetFloat(key, absent);

    public static string GetString(string key, string absent = "") =>
        IsSecret(key) ? Preferences.Protected.GetText(key, absent) : Preferences.GetText(key, absent);

    public static bool GetBool(string key, bool absent = false) => Preferences.GetInt(key, absent ? 1 : 0) != 0;

    public static void SetInt(string key, int value) => Preferences.SetInt(key, value);

    public static void SetFloat(string key, float value) => Preferences.SetFloat(key, value);

    public static void SetString(string key, string value)
    {
        if (IsSecret(key))
            Preferences.Protected.SetText(key, value);
        else
            Preferences.SetText(key, value);
    }

    public static void SetBool(string key, bool value) => Preferences.SetInt(key, value ? 1 : 0);

    /// <summary>Writes changes now instead of at the end of the frame.</summary>
    public static void Save() => Preferences.Save();

    private static bool IsSecret(string key) => secrets.Contains(WithoutBackend(key));

    private static string WithoutBackend(string key) => key.IndexOf('@') is >= 0 and var at ? key[..at] : key;
}
