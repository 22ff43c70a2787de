namespace Sevens.Engine;

/// <summary>A state that runs, and for how long it has.</summary>
internal struct Playback(AnimatorState state, double time)
{
    public readonly AnimatorState State = state;

    /// <summary>Seconds, whole runs included.</summary>
    public double Time = time;

    public readonly double Progress => State.Length > 0 ? Time / State.RunLength : 0;

    public readonly bool HasRunOut => !State.Loop && Time >= State.RunLength - Clock.Tolerance;

    /// <summary>Where in its clip it is, at the clip's own speed.</summary>
    public readonly float ClipTime
    {
        get
        {
            double time = Time * State.Speed;
            return (float)(State.Loop && State.Length > 0 ? time % State.Length : Math.Min(time, State.Length));
        }
    }

    public static Playback At(AnimatorState state, float progress) => new(state, progress * state.RunLength);
}
