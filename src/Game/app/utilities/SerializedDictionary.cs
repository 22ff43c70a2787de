namespace Sevens.App;

/// <summary>A map that is stored as two lists: entry i of one belongs to entry i of the other.</summary>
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

    /// <summary>Lists of different lengths belong to nothing: both are emptied.</summary>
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
