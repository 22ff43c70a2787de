namespace Sevens.Engine;

/// <summary>
/// Plays a clip, and others on top of it. Sound keeps real time: it goes on while the game stands still.
/// Hiding or disabling the source ends all of it.
/// </summary>
public sealed class SoundSource : Component
{
    private PlayingSound? main;

    /// <summary>What the next <see cref="Play"/> plays.</summary>
    public SoundClip? Clip { get; set; }

    /// <summary>Any number is passed on. A change is heard at once, so that fades are a matter of changing it.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>Times <see cref="Volume"/>: turns the source down for a while, whatever its volume should be.</summary>
    public float Presence { get; set; } = 1;

    /// <summary>2 is twice as fast and an octave higher.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>-1 left, 1 right.</summary>
    public float Pan { get; set; }

    public bool Loop { get; set; }

    /// <summary>True right after <see cref="Play"/>, false when the clip is over.</summary>
    public bool IsPlaying => main is { IsOver: false };

    /// <summary>From the start, whatever was playing.</summary>
    public void Play()
    {
        Stop();
        if (CanSound(Clip))
            main = Game.Current.Sound.Start(this, Clip!, isMain: true);
    }

    public void Stop()
    {
        main?.Stop();
        main = null;
    }

    /// <summary>Sounds on top of what plays.</summary>
    public void PlayOnce(SoundClip? clip, float volume = 1)
    {
        if (CanSound(clip))
            Game.Current.Sound.Start(this, clip!, isMain: false).Scale = volume;
    }

    protected override void OnDisabled()
    {
        Game.Current.Sound.StopAllOf(this);
        main = null;
    }

    private bool CanSound(SoundClip? clip) => clip is { Length: > 0 } && Enabled && Object.Shown && this.Exists();
}
