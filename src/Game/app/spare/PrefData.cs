namespace Sevens.App;

/// <summary>A snapshot of preferences, as <see cref="PrefLoaderSaver"/> stores it.</summary>
public sealed class PrefData
{
    public Dictionary<string, int> integers = [];
    public Dictionary<string, string> strings = [];
    public Dictionary<string, float> floats = [];
}
