namespace Sevens.Engine;

/// <summary>Values by key, in one file.</summary>
public sealed class PreferenceStore
{
    public int GetInt(string key, int absent = 0) => absent;

    public void SetInt(string key, int value) { }

    public float GetFloat(string key, float absent = 0) => absent;

    public void SetFloat(string key, float value) { }

    public string GetText(string key, string absent = "") => absent;

    public void SetText(string key, string value) { }

    public bool Has(string key) => false;

    public void Delete(string key) { }

    public void DeleteAll() { }
}

internal sealed class PreferenceFiles(IPlatform platform)
{
    public PreferenceStore Plain { get; } = new();
    public PreferenceStore Protected { get; } = new();

    public void WriteChanges() => _ = platform;
}
