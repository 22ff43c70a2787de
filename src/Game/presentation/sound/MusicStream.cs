namespace Sevens.Presentation;

/// <summary>
/// The player of a music service beside the game: while it plays, the game's own music is silent. Without a service, as here,
/// it stays stopped whatever it is told. One that exists derives from this class and becomes <see cref="Current"/>.
/// </summary>
public class MusicStream
{
    private static readonly GameSlot<MusicStream> current = new(static () => new MusicStream());

    public static MusicStream Current { get => current.Value; set => current.Value = value; }

    public event Action? Started;

    /// <summary>Also when it is paused.</summary>
    public event Action? Stopped;

    public virtual bool IsPlaying => false;
    public virtual float Volume { get; set; } = 1;

    public virtual void Play() { }

    public virtual void Pause() { }

    protected void TellStarted() => Started?.Invoke();

    protected void TellStopped() => Stopped?.Invoke();
}
