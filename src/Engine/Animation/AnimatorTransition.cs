namespace Sevens.Engine;

/// <summary>A way from one state to another that opens by itself.</summary>
public sealed class AnimatorTransition
{
    /// <summary>
    /// Parameters that must agree, such as "State=15", "IddleAmounts>8 &amp; !Injured" or the name of a trigger, which is used up.
    /// Without it the way is always open.
    /// </summary>
    public string? If { get; init; }

    public required string To { get; init; }

    /// <summary>Of a way from any state: only from those with this tag.</summary>
    public string? Tag { get; init; }

    /// <summary>Opens only when the state has ended.</summary>
    public bool AtEnd { get; init; }

    /// <summary>Opens after so many runs of the state: 2.5 is the middle of the third.</summary>
    public float After { get; init; }

    /// <summary>Share of the length of the state that is left.</summary>
    public float Fade { get; init; }

    internal ParameterTest[] Tests { get; set; } = [];

    /// <summary>None: the loop that was current before.</summary>
    internal AnimatorState? Target { get; set; }

    internal bool WaitsForTime => AtEnd || After > 0;

    /// <summary>Seconds after which a state lets go.</summary>
    internal double OpensAt(AnimatorState from) => Math.Max(AtEnd ? from.EndTime : 0, After * from.RunLength);
}
