namespace Sevens.Desktop;

/// <summary>
/// Mixes up to 64 voices into 10 ms blocks of interleaved stereo. It needs no audio device: each <see cref="Mix"/> produces the
/// next block.
/// </summary>
internal sealed class Mixer(Func<SoundClip, Task<Samples>> open)
{
    public const int SampleRate = 44100;
    public const int BlockLength = SampleRate / 100 * 2;

    private readonly Voice[] voices = Enumerable.Range(0, 64).Select(_ => new Voice()).ToArray();
    private readonly Limiter limiter = new(BlockLength);

    /// <summary>Starts a sound. If all voices are busy it steals the quietest, unless the new sound is quieter still.</summary>
    public void Start(object sound, SoundClip clip, VoiceSettings settings)
    {
        var voice = voices[0];
        foreach (var other in voices)
        {
            if (other.Sound == null)
            {
                voice = other;
                break;
            }

            if (other.Settings.Loudness < voice.Settings.Loudness)
                voice = other;
        }

        if (voice.Sound != null)
        {
            if (voice.Settings.Loudness > settings.Loudness)
                return;
            voice.End();
        }

        voice.Start(sound, open(clip), settings);
    }

    public void Change(object sound, VoiceSettings settings)
    {
        if (VoiceOf(sound) is { } voice)
            voice.Settings = settings;
    }

    public void Stop(object sound) => VoiceOf(sound)?.Stop();

    public void Mix(Span<float> block)
    {
        block.Clear();
        foreach (var voice in voices)
        {
            if (voice.Sound != null)
                Add(voice, block);
        }

        limiter.Pass(block);
    }

    // A corrupt file ends only its own voice.
    private static void Add(Voice voice, Span<float> block)
    {
        try
        {
            voice.AddTo(block);
        }
        catch (Exception exception)
        {
            voice.End();
            Game.Current.MainThread.Post(() => Log.Error($"A sound broke off: {exception.Message}"));
        }
    }

    private Voice? VoiceOf(object sound)
    {
        foreach (var voice in voices)
        {
            if (voice.Sound == sound)
                return voice;
        }

        return null; // already ended, or never got a voice
    }
}
