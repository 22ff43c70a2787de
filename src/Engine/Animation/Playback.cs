namespace Sevens.Engine;

/// <summary>A state that runs, and for how long it has.</summary>
internal struct Playback(AnimatorState state, double time)
{
    public readonly AnimatorState State = state;

    /// <summary>Seconds, whole runs included.</summary>
    public double Time = time;

    public readonly double Progress => State.Length > 0 ? Time / State.RunLength : 0;

    public readonly bool HasRunOut => !State.Loop && Time >= State.RunLength - Clock.Tolerance;

    public static Playback At(AnimatorState state, float progress) => new(state, progress * state.RunLength);
}
