namespace Sevens.Engine;

/// <summary>What a coroutine yields to say when it resumes. Time, frame and condition waits take at least one frame.</summary>
public readonly struct Wait
{
    private Wait(WaitKind kind, float seconds = 0, object? target = null)
    {
        Kind = kind;
        Length = seconds;
        Target = target;
    }

    internal WaitKind Kind { get; }
    internal float Length { get; }
    internal object? Target { get; }

    public static Wait NextFrame => new(WaitKind.Frame);
    public static Wait PhysicsStep => new(WaitKind.PhysicsStep);
    public static Wait EndOfFrame => new(WaitKind.EndOfFrame);

    /// <summary>Waits in game time, which stops while the game is paused.</summary>
    public static Wait Seconds(float seconds) => new(WaitKind.Seconds, seconds);

    public static Wait RealSeconds(float seconds) => new(WaitKind.RealSeconds, seconds);

    public static Wait Until(Func<bool> test) => new(WaitKind.Until, 0, test);

    public static Wait For(Routine other) => new(WaitKind.Routine, 0, other);

    public static Wait For(Request request) => new(WaitKind.Request, 0, request);

    public static Wait For(SceneLoad load) => new(WaitKind.SceneLoad, 0, load);
}

internal enum WaitKind { Frame, PhysicsStep, EndOfFrame, Seconds, RealSeconds, Until, Routine, Request, SceneLoad }
