namespace Sevens.Engine;

/// <summary>An automatic transition between two animator states.</summary>
public sealed class AnimatorTransition
{
    /// <summary>
    /// Condition on parameters, such as "State=15", "IddleAmounts>8 &amp; !Injured" or the name of a trigger, which is consumed.
    /// Null is always true.
    /// </summary>
    public string? If { get; init; }

    public required string To { get; init; }

    /// <summary>For any-state transitions: applies only to states with this tag.</summary>
    public string? Tag { get; init; }

    /// <summary>Fires only after the state has ended.</summary>
    public bool AtEnd { get; init; }

    /// <summary>Exit time in play-throughs of the state: 2.5 is the middle of the third loop.</summary>
    public float After { get; init; }

    /// <summary>Cross-fade duration as a fraction of the outgoing state's length.</summary>
    public float Fade { get; init; }

    internal ParameterTest[] Tests { get; set; } = [];

    /// <summary>Null means the last looping state.</summary>
    internal AnimatorState? Target { get; set; }

    internal bool WaitsForTime => AtEnd || After > 0;

    /// <summary>Seconds into the state at which this transition may fire.</summary>
    internal double ExitTime(AnimatorState from) => Math.Max(AtEnd ? from.EndTime : 0, After * from.RunLength);
}
