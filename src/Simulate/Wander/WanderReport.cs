namespace Sevens.Simulate;

/// <summary>What one wandering run saw. It is printed as one line of JSON.</summary>
public sealed class WanderReport
{
    public ulong Seed { get; init; }
    public int Presses { get; set; }

    /// <summary>Menu screens and other scenes.</summary>
    public SortedSet<string> Screens { get; } = new(StringComparer.Ordinal);

    public SortedSet<string> PopUps { get; } = new(StringComparer.Ordinal);

    /// <summary>Matches played to the end, by mode.</summary>
    public SortedDictionary<string, int> Matches { get; } = new(StringComparer.Ordinal);

    public int Restarts { get; set; }

    /// <summary>Each different fault once, with the press and the place at which it first came.</summary>
    public List<string> Faults { get; } = [];
}
