namespace Sevens.App;

/// <summary>Settings and flags that are on the disk as soon as they are set.</summary>
public sealed class PrefsContainer : Singleton<PrefsContainer>
{
    public int GetInt(string key, int absent) => Preferences.GetInt(key, absent);

    public string GetString(string key, string absent) => Preferences.GetText(key, absent);

    public void SetInt(string key, int value)
    {
        Preferences.SetInt(key, value);
        Preferences.Save();
    }

    public void SetString(string key, string value)
    {
        Preferences.SetText(key, value);
        Preferences.Save();
    }
}
