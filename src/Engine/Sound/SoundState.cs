namespace Sevens.Engine;

/// <summary>All sounds that are playing. It is updated even without an audio device.</summary>
internal sealed class SoundState
{
    private long lastNumber;

    /// <summary>Sorted by their numbers, that is by start order.</summary>
    public List<PlayingSound> Playing { get; } = [];

    public float Volume { get; set; } = 1;

    public PlayingSound Start(SoundSource source, SoundClip clip, bool isMain)
    {
        var sound = new PlayingSound(++lastNumber, source, clip.Heard, isMain);
        Playing.Add(sound);
        return sound;
    }

    public void StopAllOf(SoundSource source)
    {
        foreach (var sound in Playing)
        {
            if (sound.ComesFrom(source))
                sound.Stop();
        }
    }

    public void BeginFrame(double realSeconds)
    {
        foreach (var sound in Playing)
            sound.Advance(realSeconds);
        Playing.RemoveAll(static sound => sound.IsOver);
    }
}
