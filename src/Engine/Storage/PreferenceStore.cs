namespace Sevens.Engine;

/// <summary>Whole numbers, numbers and texts by key, in one file that is read when it is first needed.</summary>
public sealed class PreferenceStore
{
    private readonly string file;
    private readonly Func<string, string> encipher;
    private readonly Func<string, string> decipher;
    private Dictionary<string, object>? values;
    private bool changed;

    internal PreferenceStore(string file, Func<string, string> encipher, Func<string, string> decipher) =>
        (this.file, this.encipher, this.decipher) = (file, encipher, decipher);

    private Dictionary<string, object> Values => values ??=
        DataFiles.Load(file, text => JsonRecord.Read<Dictionary<string, object>>(decipher(text), file)) ?? [];

    public int GetInt(string key, int absent = 0) => Get(key, absent);

    public void SetInt(string key, int value) => Set(key, value);

    public float GetFloat(string key, float absent = 0) => Get(key, absent);

    public void SetFloat(string key, float value) => Set(key, value);

    public string GetText(string key, string absent = "") => Get(key, absent);

    public void SetText(string key, string value) => Set(key, value);

    public bool Has(string key) => Values.ContainsKey(key);

    public void Delete(string key) => changed |= Values.Remove(key);

    public void DeleteAll()
    {
        changed |= Values.Count > 0;
        Values.Clear();
    }

    internal void WriteChanges()
    {
        if (!changed)
            return;
        try
        {
            DataFiles.Replace(file, encipher(JsonRecord.Write(Values)));
            changed = false;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Once($"{file} cannot be written, so changed settings will be lost: {exception.Message}");
        }
    }

    private T Get<T>(string key, T absent) => Values.TryGetValue(key, out object? value) && value is T it ? it : absent;

    private void Set(string key, object value)
    {
        if (Values.TryGetValue(key, out object? before) && before.Equals(value))
            return;
        Values[key] = value;
        changed = true;
    }
}
