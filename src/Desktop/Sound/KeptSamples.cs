namespace Sevens.Desktop;

/// <summary>
/// A short sound, decoded once and shared by all voices. Stored as 16-bit samples, so a match's commentary takes only a few
/// megabytes.
/// </summary>
internal sealed class KeptSamples(short[] samples, int channels, int sampleRate) : Samples
{
    private readonly long frames = samples.Length / channels;

    public override int Channels => channels;
    public override int SampleRate => sampleRate;

    public override bool EndsBefore(long frame) => frame >= frames;

    public override void Read(long from, Span<float> into, bool loops)
    {
        while (into.Length > 0)
        {
            int count;
            if (from < 0 || frames == 0 || (from >= frames && !loops))
            {
                count = from < 0 ? (int)Math.Min(-from * channels, into.Length) : into.Length;
                into[..count].Clear();
            }
            else
            {
                int at = (int)(from % frames) * channels;
                count = Math.Min(samples.Length - at, into.Length);
                for (int i = 0; i < count; i++)
                    into[i] = samples[at + i] / 32768f;
            }

            into = into[count..];
            from += count / channels;
        }
    }
}
