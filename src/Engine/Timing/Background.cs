namespace Sevens.Engine;

/// <summary>Runs work on a background thread and delivers its result at the start of a later frame.</summary>
public static class Background
{
    /// <param name="work">Runs on another thread, so it must not touch scene objects.</param>
    /// <param name="done">Receives the result on the main thread, never inside this call.</param>
    public static void Run<T>(Func<T> work, Action<T> done, Action<Exception>? failed = null) => Game.Current.MainThread.Run(work, done, failed);

    /// <summary>Runs the action at the start of a later frame, once so much real time has passed. It needs no scene object and outlives scenes.</summary>
    public static void After(float realSeconds, Action action) => Game.Current.MainThread.PostAt(Game.Current.Clock.RealNow + realSeconds, action);
}
