namespace Sevens.Engine;

/// <summary>Small persistent settings by key, written to disk at the end of the frame.</summary>
public static class Preferences
{
    private static PreferenceStore Store => Game.Current.Preferences.Plain;

    /// <summary>The store for secrets: encrypted, and readable only by the user's account. Never log its values.</summary>
    public static PreferenceStore Protected => Game.Current.Preferences.Protected;

    public static int GetInt(string key, int absent = 0) => Store.GetInt(key, absent);

    public static void SetInt(string key, int value) => Store.SetInt(key, value);

    public static float GetFloat(string key, float absent = 0) => Store.GetFloat(key, absent);

    public static void SetFloat(string key, float value) => Store.SetFloat(key, value);

    public static string GetText(string key, string absent = "") => Store.GetText(key, absent);

    public static void SetText(string key, string value) => Store.SetText(key, value);

    public static IEnumerable<string> Keys => Store.Keys;

    public static bool Has(string key) => Store.Has(key);

    public static void Delete(string key) => Store.Delete(key);

    public static void DeleteAll() => Store.DeleteAll();

    /// <summary>Writes changes now instead of at the end of the frame.</summary>
    public static void Save() => Game.Current.Preferences.WriteChanges();
}
