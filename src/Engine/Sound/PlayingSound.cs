namespace Sevens.Engine;

/// <summary>The playback state of one clip. The audio mixer follows this state; the game never waits for the mixer.</summary>
internal sealed class PlayingSound(long number, SoundSource source, SoundClip clip, bool isMain)
{
    /// <summary>Seconds of rounding error allowed when testing for the end of the clip.</summary>
    private const double Tolerance = 1e-4;

    private double position;

    public long Number => number;
    public SoundClip Clip => clip;

    /// <summary>Only what <see cref="SoundSource.Play"/> started can loop.</summary>
    public bool Loops => isMain && source.Loop;

    public float Scale { get; set; } = 1;
    public float Volume => Scale * source.Volume * source.Presence;
    public float Pitch => Math.Max(0, source.Pitch);
    public float Pan => source.Pan;

    public bool IsOver { get; private set; }

    /// <summary>True if it was stopped early, so the mixer must not play the rest.</summary>
    public bool WasStopped { get; private set; }

    public bool ComesFrom(SoundSource other) => source == other;

    public void Stop()
    {
        if (!IsOver)
            IsOver = WasStopped = true;
    }

    public void Advance(double realSeconds)
    {
        position += realSeconds * Pitch;
        if (position < clip.Length - Tolerance)
            return;
        if (Loops)
            position %= clip.Length;
        else
            IsOver = true;
    }
}
