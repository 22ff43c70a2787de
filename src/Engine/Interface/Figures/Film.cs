namespace Sevens.Engine;

/// <summary>
/// The playback clock of a fixed-length sequence, such as a start-up logo. Other components on its object draw it; the clock also
/// runs headless.
/// </summary>
public sealed class Film : Component
{
    private double now;

    public float Length { get; set; }

    /// <summary>Uses unscaled time, so it keeps playing while the game is paused.</summary>
    public bool RealTime { get; set; } = true;

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds since its start.</summary>
    public float Now => (float)now;

    /// <summary>Raised when playback reaches the end, where it stays until rewound.</summary>
    public event Action<Film>? Ended;

    /// <summary>Resumes playback, or restarts it if it has ended.</summary>
    public void Play()
    {
        if (now >= Length)
            Rewind();
        IsPlaying = true;
    }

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
