using System.Collections.Concurrent;
using NVorbis;

namespace Sevens.Desktop;

/// <summary>
/// Opens clips on background threads (about 10 ms each), because the audio thread must never block. Short clips are decoded and
/// cached; long ones are streamed.
/// </summary>
internal sealed class SoundLibrary
{
    private const float LongestKept = 5;

    private readonly ConcurrentDictionary<SoundClip, Task<Samples>> kept = [];

    /// <summary>Completes within milliseconds, or at once if the clip is cached.</summary>
    public Task<Samples> Open(SoundClip clip)
    {
        if (clip.Length > LongestKept)
            return Open(clip, static clip => new StreamedSamples(File.ReadAllBytes(clip.FileName)));
        return kept.GetOrAdd(clip, static clip => Open(clip, Decode));
    }

    /// <summary>Clears the cache. Thread-safe.</summary>
    public void Forget() => kept.Clear();

    private static Task<Samples> Open(SoundClip clip, Func<SoundClip, Samples> open)
    {
        var game = Game.Current;
        return Task.Run(() =>
        {
            try
            {
                return open(clip);
            }
            catch (Exception exception)
            {
                game.MainThread.Post(() => Log.Error($"The sound \"{clip.Name}\" cannot be played: {exception.Message}"));
                return new KeptSamples([], 1, Mixer.SampleRate);
            }
        });
    }

    private static KeptSamples Decode(SoundClip clip)
    {
        using var reader = new VorbisReader(clip.FileName);
        var decoded = new float[reader.TotalSamples * reader.Channels];
        int count = 0, read;
        while ((read = reader.ReadSamples(decoded, count, decoded.Length - count)) > 0)
            count += read;
        var samples = new short[count];
        for (int i = 0; i < count; i++)
            samples[i] = (short)Math.Clamp(MathF.Round(decoded[i] * 32768), short.MinValue, short.MaxValue);
        return new KeptSamples(samples, reader.Channels, reader.SampleRate);
    }
}
