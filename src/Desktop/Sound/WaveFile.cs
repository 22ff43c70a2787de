using System.Runtime.InteropServices;
using System.Text;

namespace Sevens.Desktop;

/// <summary>
/// Records the mixer's output as a WAV file. The header is only complete after <see cref="Dispose"/>.
/// A full disk ends the recording, not the game.
/// </summary>
internal sealed class WaveFile : IDisposable
{
    private const int HeaderLength = 44;

    private readonly BinaryWriter writer;
    private readonly short[] samples = new short[Mixer.BlockLength];
    private bool hasFailed;

    public WaveFile(string name)
    {
        // Unbuffered: what could not be written must not come up again when the header is completed.
        writer = new BinaryWriter(new FileStream(name, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0));
        Try(WriteHeader);
    }

    /// <param name="block">Of <see cref="Mixer.BlockLength"/> samples.</param>
    public void Write(ReadOnlySpan<float> block)
    {
        if (hasFailed)
            return;
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (short)MathF.Round(Math.Clamp(block[i], -1, 1) * short.MaxValue);
        Try(() => writer.Write(MemoryMarshal.AsBytes(samples.AsSpan())));
    }

    public void Dispose()
    {
        Try(() =>
        {
            writer.Seek(0, SeekOrigin.Begin);
            WriteHeader();
        });
        writer.Dispose();
    }

    private void Try(Action write)
    {
        try
        {
            write();
        }
        catch (IOException exception)
        {
            hasFailed = true;
            Game.Current.MainThread.Post(() => Log.Error($"The sound is recorded no further: {exception.Message}"));
        }
    }

    private void WriteHeader()
    {
        const short channels = 2, bytesPerSample = 2;
        uint length = (uint)Math.Clamp(writer.BaseStream.Length, HeaderLength, uint.MaxValue);
        writer.Write(Encoding.ASCII.GetBytes("RIFF"));
        writer.Write(length - 8);
        writer.Write(Encoding.ASCII.GetBytes("WAVEfmt "));
        writer.Write(16);
        writer.Write((short)1); // format: PCM
        writer.Write(channels);
        writer.Write(Mixer.SampleRate);
        writer.Write(Mixer.SampleRate * channels * bytesPerSample);
        writer.Write((short)(channels * bytesPerSample));
        writer.Write((short)(bytesPerSample * 8));
        writer.Write(Encoding.ASCII.GetBytes("data"));
        writer.Write(length - HeaderLength);
    }
}
