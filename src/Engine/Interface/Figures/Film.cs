namespace Sevens.Engine;

/// <summary>
/// A scene that runs by itself for a fixed time, such as a logo at the start. It is drawn by what lies on its object;
/// the film keeps the time, also when nobody watches.
/// </summary>
public sealed class Film : Component
{
    private double now;

    public float Length { get; set; }

    /// <summary>Goes on while the game stands still.</summary>
    public bool RealTime { get; set; } = true;

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds since its start.</summary>
    public float Now => (float)now;

    /// <summary>It has run to its end, where it stays until somebody rewinds it.</summary>
    public event Action<Film>? Ended;

    /// <summary>From where it stands; at its end from the start.</summary>
    public void Play()
    {
        if (now >= Length)
            Rewind();
        IsPlaying = true;
    }

    public void Pause() => IsPlaying = false;

    public void Rewind() => now = 0;

    protected override void OnFrame()
    {
        if (!IsPlaying)
            return;
        now += RealTime ? Time.RealDelta : Time.Delta;
        if (now < Length)
            return;
        now = Length;
        IsPlaying = false;
        Ended?.Invoke(this);
    }
}
