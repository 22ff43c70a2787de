using System.Text;

namespace Sevens.Desktop;

/// <summary>Records the mixer's output as a WAV file. The header is only complete after <see cref="Dispose"/>.</summary>
internal sealed class WaveFile : IDisposable
{
    private const int HeaderLength = 44;

    private readonly BinaryWriter writer;

    public WaveFile(string name)
    {
        writer = new BinaryWriter(File.Create(name));
        WriteHeader();
    }

    public void Write(ReadOnlySpan<float> block)
    {
        foreach (float sample in block)
            writer.Write((short)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue));
    }

    public void Dispose()
    {
        writer.Seek(0, SeekOrigin.Begin);
        WriteHeader();
        writer.Dispose();
    }

    private void WriteHeader()
    {
        const short channels = 2, bytesPerSample = 2;
        int length = Math.Max(HeaderLength, (int)writer.BaseStream.Length);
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
