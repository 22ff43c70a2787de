namespace Sevens.Engine;

/// <summary>All that sounds now, with or without loudspeakers.</summary>
internal sealed class SoundState
{
    private readonly List<PlayingSound> playing = [];

    /// <summary>What began in this frame.</summary>
    public List<PlayingSound> Started { get; } = [];

    public float Volume { get; set; } = 1;

    public PlayingSound Start(SoundSource source, SoundClip clip, bool isMain)
    {
        var sound = new PlayingSound(source, clip.Heard, isMain);
        playing.Add(sound);
        Started.Add(sound);
        return sound;
    }

    public void StopAllOf(SoundSource source)
    {
        foreach (var sound in playing)
        {
            if (sound.ComesFrom(source))
                sound.Stop();
        }
    }

    public void BeginFrame(double realSeconds)
    {
        foreach (var sound in playing)
            sound.Advance(realSeconds);
        playing.RemoveAll(static sound => sound.IsOver);
        Started.Clear();
    }
}
