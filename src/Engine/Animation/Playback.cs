namespace Sevens.Engine;

/// <summary>A playing state and its elapsed time.</summary>
internal struct Playback(AnimatorState state, double time)
{
    public readonly AnimatorState State = state;

    /// <summary>Seconds since the state began, across loops.</summary>
    public double Time = time;

    /// <summary>Seconds of the property clip already played. Starts just before <c>Time</c>, so that events at the very start still fire.</summary>
    public double Played = time - 2 * Clock.Tolerance;

    public readonly double Progress => State.Length > 0 ? Time / State.RunLength : 0;

    public readonly bool HasRunOut => !State.Loop && Time >= State.RunLength - Clock.Tolerance;

    /// <summary>Position in the clip in seconds, wrapped for a loop and clamped otherwise.</summary>
    public readonly float ClipTime
    {
        get
        {
            double time = Time * State.Speed;
            return (float)(State.Loop && State.Length > 0 ? time % State.Length : Math.Min(time, State.Length));
        }
    }

    /// <summary>
    /// Fires the clip's events, then applies its tracks. Events go first so that their changes show in the same frame; they may
    /// also end this state.
    /// </summary>
    public void PlayProperties(Animator animator, float weight)
    {
        if (State?.Properties is not { } clip)
            return;
        double from = Played * State.Speed;
        float to = ClipTime;
        bool moves = State.Loop || from < clip.Length - Clock.Tolerance;
        Played = Time;
        clip.FireEvents(animator, from, Time * State.Speed, State.Loop);
        if (moves)
            clip.Apply(animator, to, weight);
    }

    public static Playback At(AnimatorState state, float progress) => new(state, progress * state.RunLength);
}
