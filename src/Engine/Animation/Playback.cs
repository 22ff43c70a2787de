namespace Sevens.Engine;

/// <summary>A state that runs, and for how long it has.</summary>
internal struct Playback(AnimatorState state, double time)
{
    public readonly AnimatorState State = state;

    /// <summary>Seconds, whole runs included.</summary>
    public double Time = time;

    /// <summary>How much of its property clip was played; what begins at its very start is still to come.</summary>
    public double Played = time - 2 * Clock.Tolerance;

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

    /// <summary>Actions first: what they change is seen in the same frame, and they may well end this state.</summary>
    public void PlayProperties(Animator animator, float weight)
    {
        if (State?.Properties is not { } clip)
            return;
        double from = Played * State.Speed;
        float to = ClipTime;
        bool moves = State.Loop || from < clip.Length - Clock.Tolerance;
        Played = Time;
        clip.RunMoments(animator, from, Time * State.Speed, State.Loop);
        if (moves)
            clip.Apply(animator, to, weight);
    }

    public static Playback At(AnimatorState state, float progress) => new(state, progress * state.RunLength);
}
