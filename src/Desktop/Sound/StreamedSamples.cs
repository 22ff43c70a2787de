using NVorbis;

namespace Sevens.Desktop;

/// <summary>
/// A long sound, decoded while it plays. Only one voice may read it, and only forwards; a small window keeps the frames needed
/// for interpolation.
/// </summary>
internal sealed class StreamedSamples(byte[] file) : Samples
{
    private VorbisReader reader = Open(file);
    private Task<VorbisReader>? nextRound;
    private float[] window = new float[8192];
    private long windowStart;
    private int filled;
    private long end = long.MaxValue;

    public override int Channels => reader.Channels;
    public override int SampleRate => reader.SampleRate;

    public override bool EndsBefore(long frame) => frame >= end;

    public override void Read(long from, Span<float> into, bool loops)
    {
        if (from < 0)
        {
            int before = (int)Math.Min(-from * Channels, into.Length);
            into[..before].Clear();
            into = into[before..];
            from = 0;
        }

        Forget(from);
        Decode(into.Length, loops);
        int known = Math.Min(filled, into.Length);
        window.AsSpan(0, known).CopyTo(into);
        into[known..].Clear();
    }

    public override void Close() => reader.Dispose();

    private void Forget(long from)
    {
        int old = (int)Math.Min((from - windowStart) * Channels, filled);
        window.AsSpan(old, filled - old).CopyTo(window);
        filled -= old;
        windowStart += old / Channels;
    }

    private void Decode(int wanted, bool loops)
    {
        if (window.Length < wanted)
            Array.Resize(ref window, wanted);
        if (loops)
            nextRound ??= Task.Run(() => Open(file));
        while (filled < wanted && end == long.MaxValue)
        {
            int read = reader.ReadSamples(window, filled, wanted - filled);
            filled += read;
            if (read > 0)
                continue;
            if (loops && reader.SamplePosition > 0)
                BeginNextRound();
            else
                end = windowStart + filled / Channels;
        }
    }

    // Loops by switching to a second reader opened in advance, because seeking to the start drops the first samples of some files.
    private void BeginNextRound()
    {
        reader.Dispose();
        reader = nextRound!.Result;
        nextRound = Task.Run(() => Open(file));
    }

    private static VorbisReader Open(byte[] file) => new(new MemoryStream(file), closeOnDispose: true);
}
