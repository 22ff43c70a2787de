namespace Sevens.App;

/// <summary>Preferences that are written to disk as soon as they are set.</summary>
public sealed class PrefsContainer : Singleton<PrefsContainer>
{
    public int GetInt(string key, int absent) => PersistenceUtils.GetInt(key, absent);

    /// <summary>A stored number that is no member of the enum counts as absent.</summary>
    public T GetChoice<T>(string key, T absent) where T : struct, Enum =>
        Enum.ToObject(typeof(T), GetInt(key, Convert.ToInt32(absent))) is T stored && Enum.IsDefined(stored) ? stored : absent;

    public float GetFloat(string key, float absent) => PersistenceUtils.GetFloat(key, absent);

    public string GetString(string key, string absent) => PersistenceUtils.GetString(key, absent);

    public void SetInt(string key, int value)
    {
        PersistenceUtils.SetInt(key, value);
        PersistenceUtils.Save();
    }

    public void SetFloat(string key, float value)
    {
        PersistenceUtils.SetFloat(key, value);
        PersistenceUtils.Save();
    }

    public void SetString(string key, string value)
    {
        PersistenceUtils.SetString(key, value);
        PersistenceUtils.Save();
    }
}
