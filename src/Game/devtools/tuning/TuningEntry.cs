namespace Sevens.DevTools;

/// <summary>One row of the <see cref="TuningTable"/>. Every value is a number here: a flag is 0 or 1, a rule its position.</summary>
/// <param name="Read">Null if the scene has nothing that holds the value.</param>
public sealed record TuningEntry(DebuggableAttribute Marker, Func<TuningTargets, float?> Read, Action<TuningTargets, float> Write)
{
    private static readonly int rules = Enum.GetValues<Combine>().Length;

    /// <summary>Keeps the value within the marker's bounds. For an action it runs that.</summary>
    public void Set(TuningTargets targets, float value) => Write(targets, Marker switch
    {
        DebuggableFloat number => Math.Clamp(value, number.minValue, number.maxValue),
        DebuggablePropertyEnum => Math.Clamp(MathF.Round(value), 0, rules - 1),
        _ => value > 0 ? 1 : 0,
    });

    public void Step(TuningTargets targets, int steps) => Set(targets, (Read(targets) ?? 0) + steps * ((Marker as DebuggableFloat)?.delta ?? 1));

    public string Describe(float value) => Marker switch
    {
        DebuggableBool => value > 0 ? "on" : "off",
        DebuggablePropertyEnum => ((Combine)(int)value).ToString(),
        _ => value.ToString("0.###"),
    };
}

/// <summary>The things of a scene whose values are tuned.</summary>
public sealed class TuningTargets
{
    public required SimpleGameManager Match { get; init; }
    public required PhysicsManager Physics { get; init; }
    public GameCamera1? MatchCamera { get; set; }

    /// <summary>Only the kick rig has one.</summary>
    public GameCamera? PlainCamera { get; set; }
}
