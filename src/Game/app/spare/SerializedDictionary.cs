namespace Sevens.App;

/// <summary>A dictionary serialized as two parallel lists of keys and values.</summary>
public sealed class SerializedDictionary<TKey, TValue>
{
    public List<TKey> keys = [];
    public List<TValue> values = [];

    public int Count => keys.Count;

    public void Set(TKey key, TValue value)
    {
        int index = keys.IndexOf(key);
        if (index >= 0)
        {
            values[index] = value;
            return;
        }

        keys.Add(key);
        values.Add(value);
    }

    public TValue? Get(TKey key) => TryGetValue(key, out var value) ? value : default;

    /// <summary>Looks up a key. If the lists differ in length, the data is corrupt and both are cleared.</summary>
    public bool TryGetValue(TKey key, out TValue? value)
    {
        if (keys.Count != values.Count)
        {
            keys.Clear();
            values.Clear();
        }

        int index = keys.IndexOf(key);
        value = index >= 0 ? values[index] : default;
        return index >= 0;
    }

    public void Remove(TKey key)
    {
        int index = keys.IndexOf(key);
        if (index < 0)
            return;
        keys.RemoveAt(index);
        values.RemoveAt(index);
    }
}
