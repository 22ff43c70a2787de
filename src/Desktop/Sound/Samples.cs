namespace Sevens.Desktop;

/// <summary>The decoded sound of a clip, read frame by frame; a frame holds one number for each channel. Belongs to the sound thread.</summary>
internal abstract class Samples
{
    public abstract int Channels { get; }
    public abstract int SampleRate { get; }

    /// <summary>Fills the span with the frames from there on, silence where there are none. Of a sound that loops, frames go on for ever.</summary>
    public abstract void Read(long from, Span<float> into, bool loops);

    /// <summary>Whether a sound that plays once is over at this frame.</summary>
    public abstract bool EndsBefore(long frame);

    /// <summary>The voice that used it has ended.</summary>
    public virtual void Close() { }
}
