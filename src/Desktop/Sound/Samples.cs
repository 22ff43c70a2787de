namespace Sevens.Desktop;

/// <summary>A clip's decoded PCM data. A frame is one sample per channel. Use it only on the audio thread.</summary>
internal abstract class Samples
{
    public abstract int Channels { get; }
    public abstract int SampleRate { get; }

    /// <summary>Fills the span starting at a frame, with silence outside the clip. A looping sound wraps around.</summary>
    public abstract void Read(long from, Span<float> into, bool loops);

    /// <summary>Whether a non-looping sound has ended by this frame.</summary>
    public abstract bool EndsBefore(long frame);

    /// <summary>Called when the voice that used it ends.</summary>
    public virtual void Close() { }
}
