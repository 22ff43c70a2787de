using System.Collections.Concurrent;
using NVorbis;

namespace Sevens.Desktop;

/// <summary>
/// Opens and decodes clips away from the sound thread, which must never wait: opening one takes 10 ms.
/// </summary>
internal sealed class SoundLibrary
{
    private const float LongestKept = 5;

    private readonly ConcurrentDictionary<SoundClip, Task<Samples>> kept = [];

    /// <summary>Ready a few milliseconds later, or at once when it was heard before.</summary>
    public Task<Samples> Open(SoundClip clip)
    {
        if (clip.Length > LongestKept)
            return Open(clip, static clip => new StreamedSamples(File.ReadAllBytes(clip.FileName)));
        return kept.GetOrAdd(clip, static clip => Open(clip, Decode));
    }

    /// <summary>Every clip is decoded anew when it is next heard. Any thread may call it.</summary>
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
                game.Arrivals.Post(() => Log.Error($"The sound \"{clip.Name}\" cannot be played: {exception.Message}"));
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
