namespace Sevens.Presentation;

/// <summary>
/// Interface to an external music service; the game's own music stops while it plays. This base class is the null
/// implementation. A real service subclasses it and is assigned to <see cref="Current"/>.
/// </summary>
public class MusicStream
{
    private static readonly GameSlot<MusicStream> current = new(static () => new MusicStream());

    public static MusicStream Current { get => current.Value; set => current.Value = value; }

    public event Action? Started;

    /// <summary>Also raised when it is paused.</summary>
    public event Action? Stopped;

    public virtual bool IsPlaying => false;
    public virtual float Volume { get; set; } = 1;

    public virtual void Play() { }

    public virtual void Pause() { }

    protected void TellStarted() => Started?.Invoke();

    protected void TellStopped() => Stopped?.Invoke();
}
