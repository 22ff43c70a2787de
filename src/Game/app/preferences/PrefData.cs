namespace Sevens.App;

/// <summary>Preferences to put aside in a file.</summary>
public sealed class PrefData
{
    public Dictionary<string, int> integers = [];
    public Dictionary<string, string> strings = [];
    public Dictionary<string, float> floats = [];
}
