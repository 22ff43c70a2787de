using System.Text;

namespace Sevens.Engine;

/// <summary>A key-value store of ints, floats and strings in one file, which is loaded on first use.</summary>
public sealed class PreferenceStore
{
    private readonly string file;
    private readonly Func<string, string> encipher;
    private readonly Func<string, string> decipher;
    private Dictionary<string, object>? values;
    private bool changed;
    private bool isUnwritten;
    private bool wasEmptied;

    internal PreferenceStore(string file, Func<string, string> encipher, Func<string, string> decipher)
    {
        this.file = file;
        this.encipher = encipher;
        this.decipher = decipher;
    }

    private Dictionary<string, object> Values => values ??= DataFiles.Load(file, Parse) ?? [];

    public int GetInt(string key, int absent = 0) => Get(key, absent);

    public void SetInt(string key, int value) => Set(key, value);

    public float GetFloat(string key, float absent = 0) => Get(key, absent);

    public void SetFloat(string key, float value) => Set(key, value);

    public string GetText(string key, string absent = "") => Get(key, absent);

    public void SetText(string key, string value) => Set(key, value);

    public IEnumerable<string> Keys => Values.Keys;

    public bool Has(string key) => Values.ContainsKey(key);

    public void Delete(string key) => changed |= Values.Remove(key);

    /// <summary>Deletes all values; the next write also deletes the backup.</summary>
    public void DeleteAll()
    {
        Values.Clear();
        changed = wasEmptied = true;
    }

    /// <param name="retry">Also writes what could not be written before. Not for every frame, since a failing disk may be slow.</param>
    internal void WriteChanges(bool retry = false)
    {
        if (!changed && !(retry && isUnwritten))
            return;
        bool isWritten = DataFiles.Folder.Replace(file, Encoding.UTF8.GetBytes(encipher(JsonRecord.Write(Values))), keepBackup: !wasEmptied);
        changed = false;
        isUnwritten = !isWritten;
        wasEmptied &= !isWritten;
    }

    // A value of another kind, such as null, counts as absent.
    private Dictionary<string, object>? Parse(string text) =>
        JsonRecord.Read<Dictionary<string, object>>(decipher(text), file)?.Where(entry => entry.Value is int or float or string).ToDictionary();

    private T Get<T>(string key, T absent) => Values.TryGetValue(key, out object? value) && value is T it ? it : absent;

    private void Set(string key, object value)
    {
        if (Values.TryGetValue(key, out object? before) && before.Equals(value))
            return;
        Values[key] = value;
        changed = true;
    }
}
