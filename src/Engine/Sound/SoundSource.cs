namespace Sevens.Engine;

/// <summary>
/// Plays one main clip and any number of one-shots. Sound runs in real time and continues while the game is paused. Hiding or
/// disabling the source stops all its sounds.
/// </summary>
public sealed class SoundSource : Component
{
    private PlayingSound? main;

    /// <summary>What the next <see cref="Play"/> plays.</summary>
    public SoundClip? Clip { get; set; }

    /// <summary>Linear gain, not clamped. Changes apply at once to playing sounds, so it can be used for fades.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>A second gain, multiplied with <see cref="Volume"/>, for temporary ducking.</summary>
    public float Presence { get; set; } = 1;

    /// <summary>2 is twice as fast and an octave higher.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>Stereo pan: -1 is left, 1 is right.</summary>
    public float Pan { get; set; }

    public bool Loop { get; set; }

    /// <summary>True right after <see cref="Play"/>, false when the clip is over.</summary>
    public bool IsPlaying => main is { IsOver: false };

    /// <summary>Stops the main clip and plays <see cref="Clip"/> from its start.</summary>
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

    /// <summary>Plays a one-shot without interrupting other sounds.</summary>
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
